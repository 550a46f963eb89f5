/*
 * Describes states of the bag and its dialogs as a table of scenes, each with the items to start
 * with, the taps that lead there and what must then be visible. A scene with `from` builds on
 * another one by its key, as soldAll does on sellAll, equipment and full, so renaming or changing
 * a scene affects those that follow from it.
 */
import { items } from "../../../../catalogue";
import type { Scenes, Step } from "../../../../tests/scenes/Scene";

const given = (rows: readonly { id: number }[]) => rows.map(({ id }) => `item ${id}`);
const pieces = items.all.filter(({ kind }) => kind === "equip" || kind === "rune");
/**
 * The filter runs before the cut, so the list holds thirty matching items, or fewer if the
 * catalogue has fewer.
 */
const thirty = items.all.filter(({ kind }) => kind === "box" || kind === "scroll" || kind === "material").slice(0, 30);
/**
 * The two drags cancel each other out.
 */
const scrolls: Step[] = [
	{ drag: "vir_list", by: [0, 300], ms: 800 },
	{ drag: "vir_list", by: [0, -300], ms: 800 },
];
/** Opens the bag, taps the first item of a tab, and then a button in the pop-up that describes the item. */
const viaTip = (tab: string, button: string) => ["btn3", `tab/${tab}`, "vir_list/#0", `ItemGridTip/${button}`];

/**
 * Several numbers depend on each other. In `sell`, the count starts at 5 and two taps on "jian"
 * make it 3, so `sold` expects 2 to be left. In `compose`, 45 fragments make 2 pieces, and
 * `composed` expects 5 left over, while the 9 in `tooFew` don't make a single one.
 */
export const scenes: Scenes = {
	empty: { way: [{ open: 1006 }], shows: "这里还空着" },
	present: { gm: ["item 201 3", "item 214"], way: ["btn3"], shows: ["vir_list/#0/hd", "vir_list/#3/hd"] },
	of30: { gm: given(thirty), way: ["btn3"], shows: "BagPanel" },
	full: { gm: ["wallet", ...given(pieces)], way: ["btn3"], shows: "cm_icon_HongDian", busy: scrolls },
	equipment: { from: "full", way: ["tab/装备"], shows: "equip_number" },
	fragments: { from: "full", way: ["tab/碎片"], shows: "~125" },
	sellAll: { from: "equipment", way: ["一键出售", "绿色装备"], shows: ["BagSellEquipPanel", "8件"] },
	soldAll: { from: "sellAll", way: ["BagSellEquipPanel/btnSell"], shows: "RewardCommonPanel" },
	toUse: { gm: ["item 118"], way: viaTip("道具", "前往"), shows: "DrawMainPanel" },
	toRunes: { gm: ["item 134"], way: [...viaTip("道具", "来源"), "前往"], shows: "这里还空着" },
	sell: { gm: ["item 156 5"], way: [...viaTip("道具", "出售"), "jian", "jian"], shows: "SellGridPanel/960" },
	sold: { from: "sell", way: ["SellGridPanel/btn3", 300], rest: 0, shows: ["出售成功", "vir_list/#0/2"] },
	compose: { gm: ["item 1000003 45"], way: viaTip("碎片", "合成"), shows: "HechengPanel/2" },
	composed: {
		from: "compose",
		way: ["HechengPanel/btn3", { gone: "cm_icon_HongDian" }],
		shows: ["RewardCommonPanel", "txtHeld/~5"],
	},
	tooFew: {
		gm: ["item 1000003 9"],
		way: [...viaTip("碎片", "合成"), "HechengPanel/btn3", 300],
		rest: 0,
		shows: "请输入正确的数量",
	},
	odds: { gm: ["item 1000005 9"], way: viaTip("碎片", "详情"), shows: "可能获得" },
	use: { gm: ["item 214 3"], way: [...viaTip("道具", "使用"), "jia"], shows: "UseItemPanel/2" },
	choice: { from: "use", way: ["UseItemPanel/btn3", "GridBoxPanel/list/#1"], shows: "~×2" },
	chosen: { from: "choice", way: ["btnTake"], shows: "RewardCommonPanel" },
	ticket: { gm: ["diamonds 95"], way: [{ gm: "ticket" }, "最大"], shows: ["只能买这么多了", "itembuyPre/90"] },
	ticketsBought: { from: "ticket", way: ["itembuyPre/btn3"], shows: "RewardCommonPanel" },
};
