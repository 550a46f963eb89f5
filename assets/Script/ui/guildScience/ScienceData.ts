import { store } from "../../core/Store";
import type { ItemData, UnionTechnology } from "../../net/NetData";

export const ScienceData = store(() => ({
	/** The skills, keyed by the job of the heroes whom they strengthen. */
	skills: new Map<number, UnionTechnology[]>(),
	reset: { diamonds: 0, refund: [] as ItemData[] },
}));
