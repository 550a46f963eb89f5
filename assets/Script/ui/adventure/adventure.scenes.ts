import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	beginner: { gm: ["level 10"], way: ["btn5"], shows: "MaoxianMapBottonPanel", busy: true },
	lower: {
		gm: ["level 60", "clock 24"],
		way: ["btn5"],
		shows: "福利日：双倍奖励",
		busy: [{ drag: "sea", by: [200, 0] }],
	},
	upper: { gm: ["level 60"], way: ["btn5", "tab1"], shows: "MaoxianMapTopPanel", busy: true },
};
