/*
 * Opens the hero picker directly in several modes, without going through the panels that normally
 * lead to it, and ignores what is picked.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { HeroSimple } from "../../net/NetData";
import { type PickMode, pickModes } from "./PickRules";

const PICKER = "HeroPalaceSelectMaterialsPanel";
/**
 * Returns a function, so that the panel opens when the scene reaches this step and not when the
 * module loads.
 */
const opens = (mode: PickMode) => () => PanelManager.openHeroSelectPanel(mode, () => {});
const trade = pickModes.replacement(HeroSimple.of({ id: 105004, camp: 1 }), {
	ids: [105005, 205004],
	star: 5,
	count: 3,
});

export const scenes: Scenes = {
	empty: { way: [opens(pickModes.rebirth())], shows: [PICKER, "没有符合条件的英雄", "0/1"] },
	one: { gm: ["heroes 40"], way: [opens(pickModes.bond(undefined, [])), "list/#1", "list/#2"], shows: "1/1" },
	several: {
		gm: ["hero 105005 1 5 4", "hero 205004 1 5 3"],
		way: [opens(trade), "list/#0", "list/#2"],
		shows: ["选择(2/3)", "获取英雄"],
	},
};
