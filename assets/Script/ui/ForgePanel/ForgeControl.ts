import { ItemId } from "../../configs/ItemId";
import { CHAOS_RUNE, REFINED_RUNE } from "../../configs/sharedNumbers";
import { Changed } from "../../core/Changed";
import { PagedAnswer } from "../../core/PagedAnswer";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import {
	type Attr,
	type Equip,
	type EquipHechengData,
	type FuWen,
	type FuwenSkillInfo,
	type ItemData,
	type OneKeyHeChengList,
	type RefineDesc,
	RefineFuwenList,
} from "../../net/NetData";

/** A rune and where it is: in the bag, if `pos` is -1, or worn by a hero in the slot `pos`. */
export type PlacedRune = RefineFuwenList;

export const inBag = (fuwen: ItemData): PlacedRune => RefineFuwenList.of({ fuwen, pos: -1 });

/** Returns the values by which requests identify a rune. Worn runes all have the index 0. */
export const addressOf = ({ fuwen, pos, heroID, heroIndex }: PlacedRune) =>
	[fuwen.id, fuwen.fuwen.at(0)?.index ?? 0, pos, heroID, heroIndex] as const;

export const runeKey = (rune: PlacedRune) => addressOf(rune).join();

/** The result of forging: "strike" is a success, "fizzle" a failure. The hammer has an animation of each name. */
export type ForgeResult = "strike" | "fizzle";

/** Emitted when the forge has made, refined or salvaged something, or when a merge of runes has failed. */
export const forgeAttempted = new Changed();

interface Merge {
	chance: number;
	gold: number;
	product: ItemData;
	promise: string;
	hint: string;
	lowest: Attr[];
	highest: Attr[];
}

/** Returns the amounts of the items that the first stage of refining needs. Used until the server has sent them. */
export const firstNeeds = (): Record<number, number> => ({
	[ItemId.runeSpirit]: 30,
	[ItemId.refiningStone]: 100,
});

const answers = () => ({
	recipes: undefined as { slot: number; equipList: EquipHechengData[]; oneKey: OneKeyHeChengList } | undefined,
	slotDots: [] as number[],
	salvage: [] as ItemData[],
	/** A piece with new attributes that haven't been saved, and the price of the next roll. */
	reset: undefined as { rolled?: Equip; price: ItemData[] } | undefined,
	merge: undefined as Merge | undefined,
	smelt: 0,
	smeltNeed: 0,
	/** How much the last failed merge of runes has added to `smelt`. */
	smeltGained: 0,
	smeltPrize: undefined as ItemData | undefined,
	recast: undefined as { now: FuWen; rolled?: FuWen; price: ItemData[] } | undefined,
	recastRune: undefined as ItemData | undefined,
	skillInfo: undefined as FuwenSkillInfo[] | undefined,
	previewData: undefined as ItemData | undefined,
});

/** The data of the forge's pages and dialogs. */
export const ForgeControl = store(() => ({
	...answers(),
	/** The equipment slot that was requested last. Answers for other slots are dropped. */
	selectEquipType: 0,
	lastResult: "strike" as ForgeResult,
	fuwenRefineList: undefined as PlacedRune[] | undefined,
	refinePages: new PagedAnswer<PlacedRune>(),
	refining: undefined as PlacedRune | undefined,
	refineNeeds: firstNeeds(),
	refineStages: [] as string[],

	set(values: Partial<ReturnType<typeof answers>>) {
		Object.assign(this, values);
		this.changed.emit();
	},

	setResult(result: ForgeResult) {
		this.lastResult = result;
		forgeAttempted.emit();
	},

	CG_EQUIP_HECHENG_QUERY(slot: number) {
		this.selectEquipType = slot;
		this.set({ recipes: this.recipes?.slot === slot ? this.recipes : undefined });
		Msg.CG_EQUIP_HECHENG_QUERY(slot);
	},

	GC_FUWEN_ALL_LIST(page: PlacedRune[], last: number) {
		this.fuwenRefineList = this.refinePages.add(page, { last }) ?? this.fuwenRefineList;
		this.changed.emit();
	},

	/** Puts a rune into the refining dialog. Without a rune, it empties the dialog. */
	selectRune(rune?: PlacedRune) {
		this.refining = rune;
		if (rune) Msg.CG_FUWEN_REFINE_QUERY(...addressOf(rune));
		else Msg.CG_FUWEN_REFINE_PREVIEW_QUERY();
		this.changed.emit();
	},

	GC_FUWEN_REFINE_QUERY(previewData: ItemData, needs: ItemData[], stages: RefineDesc[]) {
		for (const { id, cnt } of needs) this.refineNeeds[id] = cnt;
		this.refineStages = stages.map(({ desc }) => desc);
		this.set({ previewData });
	},

	GC_FUWEN_REFINE_DO(fuwen: ItemData) {
		if (fuwen.id === CHAOS_RUNE && this.refining) this.selectRune(RefineFuwenList.of({ ...this.refining, fuwen }));
		if (fuwen.id !== REFINED_RUNE) return;
		this.refineNeeds = firstNeeds();
		this.selectRune();
	},
}));
