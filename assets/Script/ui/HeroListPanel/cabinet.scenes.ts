import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { HeroListControl } from "./HeroListControl";

/** The drags are short enough for a list of 30 heroes, so that short and long lists scroll by the same distance. */
const scrolls: Step[] = [
	{ drag: "cabinet/list", by: [0, 400], ms: 1000 },
	{ drag: "cabinet/list", by: [0, -400], ms: 1000 },
];
function dressBest() {
	const [{ id, index }] = HeroListControl.onHeroSortByHeroDataArr();
	for (const piece of [1, 2, 3, 4]) Msg.CG_HERO_EQUIP_PUTON(id, index, piece);
	Msg.CG_FUWEN_PUTON(id, index, 1, 1);
}
const opensSlot = (slot: number) => [`slots/#${slot - 1}`, "btnConfirm"];
const fillsSlot = (slot: number) => [`slots/#${slot - 1}`, "HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn"];

export const scenes: Scenes = {
	first: { way: ["btn2"], shows: ["HeroListPanel", "出战"] },
	noneOfCamp: { from: "first", way: ["魔族"], shows: "还没有这个阵营的英雄" },
	full: {
		gm: ["level 60", "hero 105004 260 13", "hero 205010 140 7", "heroes 80", "supplies", "cabinet 300"],
		way: ["btn2"],
		shows: "300/400",
	},
	of30: { gm: ["cabinet 30"], way: ["btn2"], shows: "30/100", busy: scrolls },
	of300: { gm: ["cabinet 300"], way: ["btn2"], shows: "300/300", busy: scrolls },
	back: { from: "full", way: ["学院", "cabinet/list/#0", "btnBack"], shows: "绯夜" },
	morePlaces: { gm: ["diamonds 500"], way: ["btn2", "btnMorePlaces", "btnConfirm"], shows: "~/105" },

	book: { gm: ["hero 105004"], way: ["btn2", "图鉴"], shows: "~已收集" },
	page: { from: "book", way: ["cards/绯夜"], shows: ["HeroBookDetailPanel", "领取"] },
	pageAttrs: { from: "page", way: ["btnAttrs"], shows: "HeroAttrTips" },
	pageClaimed: { from: "page", way: ["btnGet"], shows: "RewardCommonPanel" },
	pageOfStranger: { from: "book", way: ["魔族", "cards/#0"], shows: "未获得" },
	detail: {
		gm: ["hero 205010 1 10"],
		way: [() => PanelManager.show("HeroDetailPanel", { dataHero: HeroListControl.dataArr.at(-1) })],
		shows: "Lv.200",
	},
	sharedBare: { way: [{ gm: "shared" }], shows: ["HeroShareDetailPanel", "什么都没有穿戴"] },
	shared: { from: "full", way: [dressBest, { gm: "shared" }], shows: "HeroShareDetailPanel/worn/Grid" },

	resonanceLocked: { from: "first", way: ["共鸣", 300], rest: 0, shows: "60级解锁" },
	resonanceEmpty: { gm: ["level 60"], way: [{ open: 1107 }], shows: "Lv.1" },
	resonanceAsks: {
		gm: ["level 60", "diamonds 5000", "hero 105004 96 6 2", "hero 205010 82 5 3", "heroes 1"],
		way: [{ open: 1107 }, "slots/#0"],
		shows: ["AlertHeroLevelSharedPanel", "免费"],
	},
	resonance: {
		from: "resonanceAsks",
		way: ["btnConfirm", ...[2, 3, 4].flatMap(opensSlot), ...[1, 2, 3].flatMap(fillsSlot), ...opensSlot(3)],
		shows: ["Lv.82", "slots/#1/82", "slots/#2/resting"],
	},
	resonanceTakeOut: { from: "resonance", way: ["slots/#0"], shows: "英雄将恢复为1级，共鸣位冷却24小时后才能再用" },
	resonanceWake: { from: "resonance", way: ["slots/#2"], shows: "AlertHeroLevelSharedPanel/50" },
};
