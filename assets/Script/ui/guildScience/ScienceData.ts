import { store } from "../../core/Store";
import type { ItemData, UnionTechnology } from "../../net/NetData";

export const ScienceData = store(() => ({
	/** Keyed by job. */
	skills: new Map<number, UnionTechnology[]>(),
	reset: { diamonds: 0, refund: [] as ItemData[] },
}));
