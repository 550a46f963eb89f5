import { store } from "../../core/Store";
import type { DragonHurtRewardNet, DragonRankItemNet, DragonRankNet, ItemData } from "../../net/NetData";

export interface LairState {
	topRank: DragonRankNet[];
	/** The player's own row in the ranking, and the one above it. */
	myRank: DragonRankNet[];
	dayHurt: number;
	/** The damage that the next reward requires. 0 if no reward is left today. */
	nextHurt: number;
	/** The items of the next reward. */
	items: ItemData[];
	/** 1 if the next reward is tripled, otherwise 0. */
	nextSanbei: number;
	dayReward: ItemData[];
}

interface Answers {
	ranks: DragonRankNet[];
	prizes: DragonRankItemNet[];
	tiers: DragonHurtRewardNet[];
	dayHurt: number;
}

/** The ice dragon's lair. */
export const LairData = store(() => ({
	state: undefined as LairState | undefined,
	/** The names of the boss's three affixes, which are special traits. */
	cTiao: [] as string[],
	/** The data of the pop-ups `BlHurtRankPanel` and `BlHurtRewardPanel`. */
	answers: { ranks: [], prizes: [], tiers: [], dayHurt: 0 } as Answers,

	setData(state: LairState, cTiao: string[]) {
		Object.assign(this, { state, cTiao }).changed.emit();
	},

	set(answers: Partial<Answers>) {
		Object.assign(this.answers, answers);
		this.changed.emit();
	},
}));
