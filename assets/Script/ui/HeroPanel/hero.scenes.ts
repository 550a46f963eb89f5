/*
 * Scenes for the hero screen's training, rune skill and sharing views, with helpers that open a
 * certain hero. The helpers with a parameter return a function, so that the step runs when the
 * scene reaches it and not when the table is built. Scenes linked by `from` form chains:
 * `training`, `raised`, `offer`, `breakthrough`, `newSkill` and `reset` each start from the state
 * that the one before left.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroRequests } from "./HeroControl";

/** Opens the hero at this place in the list of the player's heroes, counted from 0. */
export const openHero = (place: number) => () =>
	PanelManager.openHeroMain(HeroListControl.onHeroSortByHeroDataArr()[place], 0);

/** Opens the newest hero, without neighbours to swipe to. */
export const openNewest = () => PanelManager.openHeroMain(HeroListControl.dataArr[HeroListControl.dataArr.length - 1]);

const rich = ["level 60", "heroes 12", "supplies"];
const withRunes = ["level 60", "hero 205005 200 10", "supplies"];
/**
 * The second argument is the rune's index in the bag: slot 1 gets index 6 and slot 2 gets index 5.
 * The bag must hold runes at these indexes.
 */
const wearRune = (slot: number) => () => HeroRequests.CG_FUWEN_PUTON(slot, 7 - slot);

/**
 * In `tenthLevel` the hero under test is added last, so that `openNewest` finds it. It starts at
 * level 5, and one tap on `btnUpLv` takes it to "Lv.10".
 */
export const scenes: Scenes = {
	first: { gm: ["level 60", "heroes 12"], way: [openHero(0)], shows: ["HeroMainPanel", "btnNext"] },
	training: {
		gm: rich,
		way: [openHero(1)],
		shows: "升5级",
		busy: ["btnNext", 400, "btnPre", 400],
	},
	raised: { from: "training", way: ["btnUpLv"], rest: 300, shows: "17/20" },
	tenthLevel: {
		gm: ["level 60", "hero 105004 100", "hero 405008 5", "supplies"],
		way: [openNewest, "btnUpLv"],
		rest: 300,
		shows: "Lv.10",
	},
	offer: { from: "raised", way: ["btnUpLv", "btnJinJie"], shows: "HeroUpLvPanel" },
	breakthrough: { from: "offer", way: ["btnConfirm"], shows: "HeroBreakthroughPanel" },
	newSkill: {
		from: "breakthrough",
		way: [{ until: "HeroBreakthroughPanel/点击空白处关闭" }, { tap: [20, 360] }],
		shows: "HeroGetNewSkillsPanel",
	},
	reset: { from: "newSkill", way: [{ tap: [20, 360] }, "btnReset"], shows: "HeroResetPanel/Grid" },
	attributes: { from: "training", way: ["btn_xianQing"], shows: "HeroAttrTips" },
	puppet: { gm: ["hero 900009"], way: [openNewest], shows: "~星傀可以替代" },
	highest: { gm: withRunes, way: [openNewest], shows: "等级已达上限！！！" },
	noSpirit: { from: "training", way: ["tab4"], shows: "~佩戴带有战意" },
	spirit: { from: "highest", way: [wearRune(1), wearRune(2), "tab4"], shows: "skillname" },
	view: { from: "training", way: ["btnChaKan"], shows: "xuanzuan" },
	turned: { from: "view", way: ["xuanzuan"], shows: "xuanzuan" },
	share: { from: "training", way: ["imgSuo", "imgFenXiang"], shows: "世界频道" },
	sharedLine: { from: "share", way: ["btnWorld", "btn1"], shows: "~大家看看我这…" },
};
