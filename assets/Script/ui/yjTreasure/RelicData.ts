import { Slab } from "../../configs/RelicDefine";
import { store } from "../../core/Store";
import {
	type Attr,
	type DabiaoNet,
	type ItemData,
	type YjBoardNet,
	type YjGridDataNet,
	type YjGridNet,
	type YjHeroNet,
	YjkillMonsterNet,
	type YjQuestionNet,
	type YjShoperItemNet,
} from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

/** The data of the pop-ups. A field is undefined until the server has sent its data. */
interface Pages {
	box?: ItemData[];
	riddles?: { slab: number; questions: YjQuestionNet[]; prize: ItemData[] };
	soul?: { words: string; answers?: string[]; gift?: ItemData[] };
	cast?: { pips: number; gold?: ItemData };
	wares?: YjShoperItemNet[];
	bargain?: { ware: YjShoperItemNet; next: Countdown };
	goals?: DabiaoNet[];
	blessings?: Attr[];
	ranks?: { top: YjBoardNet[]; own: YjBoardNet };
	/** The rewards of the last run, until they have been shown. */
	haul?: ItemData[];
}

const noPages = (): Pages => ({
	box: undefined,
	riddles: undefined,
	soul: undefined,
	cast: undefined,
	wares: undefined,
	bargain: undefined,
	goals: undefined,
	blessings: undefined,
	ranks: undefined,
	haul: undefined,
});

const noRun = () => ({
	reset: Countdown.in(0),
	floor: 1,
	/** The team of the run. Empty until the player has chosen one. */
	team: [] as YjHeroNet[],
	fightsLeft: 0,
	/** The slabs of the board. Closed ones are undefined. */
	slabs: [] as (YjGridDataNet | undefined)[],
	kills: YjkillMonsterNet.of({}),
	/** The number of potions, keyed by kind. */
	potions: {} as Record<number, number | undefined>,
	dice: 0,
	hasNewWares: false,
});

/** The kind of a turned slab whose `type` can't be right. It looks empty, but a tap on it is sent to the server. */
const UNKNOWN = -1;

/**
 * Returns the kind of a turned slab: a `Slab` or `UNKNOWN`. Other servers may number the kinds differently. But only
 * guards have monsters, no empty slab has items, and no turned slab has kind 0.
 */
function kindOf({ type, item, monster }: YjGridDataNet) {
	if (monster.length > 0) return Slab.guard;
	const isWrong = type === Slab.guard || (type === Slab.empty && item.length > 0);
	return type && !isWrong ? type : UNKNOWN;
}

/** The player's run through the relics: boards of slabs that hide guards and treasures. */
export const RelicData = store(() => ({
	...noRun(),
	...noPages(),

	set(fields: Partial<ReturnType<typeof noRun> & Pages>): void {
		Object.assign(this, fields);
		this.changed.emit();
	},

	get kinds(): (number | undefined)[] {
		return this.slabs.map((slab) => slab?.type);
	},

	setSlabs(slabs: YjGridNet[]): void {
		for (const { index, gridData } of slabs) {
			for (const slab of gridData) slab.type = kindOf(slab);
			this.slabs[index] = gridData[0];
		}
		this.changed.emit();
	},

	turn(slabs: YjGridNet[]): void {
		this.hasNewWares ||= slabs.some(({ gridData }) => gridData[0]?.type === Slab.trader);
		this.setSlabs(slabs);
	},

	setPotions(kind: number, held: number): void {
		this.set({ potions: { ...this.potions, [kind]: held } });
	},

	toggleBench(place: number): void {
		const hero = this.team.at(place - 1);
		if (hero) hero.isFight = Number(!hero.isFight);
		this.changed.emit();
	},

	solve(slab: number, id: number, right: number): void {
		const riddle = this.riddles?.slab === slab && this.riddles.questions.find(({ questionID }) => questionID === id);
		if (riddle) riddle.rightSelect = right;
		this.changed.emit();
	},

	markSold(id: number): void {
		for (const ware of this.wares ?? []) if (ware.allShopID === id) ware.isBuy = 1;
		this.changed.emit();
	},
}));
