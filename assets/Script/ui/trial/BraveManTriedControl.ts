import { store } from "../../core/Store";
import type { DRILL_BOX, DRILL_DIFF, DrillFriendHeroInfo, HeroSimple, ItemData } from "../../net/NetData";

export const ChestState = { ahead: 0, waiting: 1, claimed: 2 };

/** The state of the brave trial: its stages and chests, and the heroes that fight in it. */
export const BraveManTriedControl = store(() => ({
	/** The next stage to beat. If all are beaten, this is above the number of the last one. */
	drillId: 0,
	diff: 0,
	box: [] as DRILL_BOX[],
	dayGet: [] as ItemData[],
	/** The highest difficulty at which the player has beaten all stages; 0 is none. */
	maxDiff: 0,
	modeList: [] as DRILL_DIFF[],
	/** Whether the player has just chosen a difficulty, until the screen with the choice closes. */
	openSelectPanel: false,
	/** The rewards for stages that were skipped when the player chose a difficulty. Unset once they have been shown. */
	sweep: undefined as { drillId: number; itemList: ItemData[]; double: boolean } | undefined,
	/** A refilled chest whose animation hasn't started yet. */
	comeback: undefined as { boxType: number; boxId: number } | undefined,

	/** The player's heroes that have fought, with the health that they have left. */
	heroHpList: [] as HeroSimple[],
	helpList: [] as DrillFriendHeroInfo[],
	/** The hired heroes that are still alive. The formation editor offers them. */
	helpHeroList: [] as DrillFriendHeroInfo[],
	ownChose: [] as DrillFriendHeroInfo[],
	supportHerolist: undefined as DrillFriendHeroInfo[] | undefined,
	/** The bag index of the hero that the player offers to his friends; 0 is none. */
	myHelpIndex: undefined as number | undefined,
	revival: { needNumber: 0, maxResurrectionNumber: 0, resurrectionNumber: 0 },

	get fallen(): HeroSimple[] {
		return [...this.heroHpList, ...this.helpList.map(({ heroSimple }) => heroSimple)].filter(({ hp }) => hp <= 0);
	},

	GC_DRILL_ID(drillId: number, diff: number, box: DRILL_BOX[], dayGet: ItemData[], maxDiff: number) {
		this.set({ drillId, diff, box, dayGet, maxDiff });
	},

	GC_DRILL_HERO(heroes: HeroSimple[], hired: DrillFriendHeroInfo[], first: number) {
		const helpList = first ? hired : this.helpList;
		const helpHeroList = helpList.filter(({ state }) => state === 0);
		this.set({ heroHpList: first ? heroes : [...this.heroHpList, ...heroes], helpList, helpHeroList });
	},

	GC_DRILL_BOX_GET(boxType: number, boxId: number) {
		for (const { id, cnt, ...item } of this.markChest(boxId, ChestState.claimed)?.reward ?? []) {
			const gained = this.dayGet.find((one) => one.id === id);
			if (gained) gained.cnt += cnt;
			else this.dayGet.push({ ...item, id, cnt });
		}
		if (boxType) this.comeback = { boxType, boxId };
	},

	markChest(id: number, state: number): DRILL_BOX | undefined {
		const chest = this.box.find(({ index }) => index === id);
		if (chest) chest.state = state;
		this.changed.emit();
		return chest;
	},

	set(values: object) {
		Object.assign(this, values);
		this.changed.emit();
	},
}));
