/*
 * Scenes for the equipment and star tabs of the hero screen: `gm` sets up the account, `way` is
 * the path of taps and calls, and `shows` is what must then be visible. A scene with `from`
 * continues where another ended, so changing an early one affects those built on it.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

/**
 * Opens the first hero that isn't in a formation. The scene's `gm` commands have added it, because a new player's own
 * heroes are all in the formation.
 */
function open() {
	const [hero] = HeroListControl.dataArr.filter((own) => !HeroListControl.getIsBattle(own));
	PanelManager.openHeroMain(hero);
}
const pieces = [20114, 20111, 20108, 20104, 20207, 20310, 20405].map((id) => `item ${id}`);
const runes = [80001, 80003, 80006].map((id) => `item ${id}`);

/**
 * `materials` picks four heroes by hand for the third slot and leaves the second at (0/1).
 * `picking` fills that one, and only then can `raised` tap `btnUpStar` with success, since `offer`
 * sends nothing while a slot is short.
 */
export const scenes: Scenes = {
	bare: { gm: ["hero 105004"], way: [open, "tab2"], shows: ["一键穿戴", "100级解锁"] },
	noPieces: { from: "bare", way: ["equipBox1"], shows: "仓库里没有这个部位的装备" },
	noRunes: { gm: ["hero 105004 100"], way: [open, "tab2", "fuwenIcon1"], shows: "获取符文" },
	undressed: {
		gm: ["hero 105004 100 7", ...pieces, ...runes, "item 80005"],
		way: [open, "tab2"],
		shows: "一键穿戴",
	},
	dressed: {
		from: "undressed",
		way: ["一键穿戴", "fuwenIcon1", "list/#0/穿戴"],
		shows: "一键脱装",
	},
	pieces: { from: "dressed", way: ["equipBox1", "替换"], shows: ["HeroEquipChangePanel", "8星英雄可穿戴"] },
	runes: { from: "dressed", way: ["fuwenIcon2"], shows: "SelectFuwenPanel" },
	noMaterials: { gm: ["hero 104001"], way: [open, "tab3"], shows: ["英魂", "(0/1)"] },
	materials: {
		gm: [
			"hero 105004 100 9",
			"hero 105004 30 5 2",
			"hero 105005 1 6",
			"hero 205004 1 5 2",
			"hero 900005 1 5 3",
			"item 112 5000",
		],
		way: [open, "tab3", "heroBox3/holder", "list/#0", "list/#1", "list/#2", "list/#3", "selectBtn"],
		shows: ["(2/2)", "(0/1)", "(4/4)"],
	},
	picking: { from: "materials", way: ["heroBox2/holder", "list/#0"], shows: "选择(1/1)" },
	raised: { from: "picking", way: ["selectBtn", "btnUpStar"], shows: ["HeroUpgradeStarPanel", "返还"] },
};
