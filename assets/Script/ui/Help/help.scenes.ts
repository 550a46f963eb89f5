import type { Scenes } from "../../../../tests/scenes/Scene";
import { HelpManeger } from "../../manager/HelpManeger";

export const scenes: Scenes = {
	tip: { way: [() => HelpManeger.showHelp(8, { x: 1200, y: 660 })], shows: "HelpTipCommonPanel" },
	rules: { way: [() => HelpManeger.showHelp(2)], shows: "HelpTipRulePanel" },
	commands: {
		way: [{ gm: "gm" }],
		shows: "HelpTipRulePanel",
		busy: [
			{ drag: [640, 250], by: [0, 200] },
			{ drag: [640, 450], by: [0, -200] },
		],
	},
};
