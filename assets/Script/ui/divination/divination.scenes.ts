/*
 * Describes test scenes of the divination screens: each one prepares the game with `gm` commands
 * or continues another scene through `from`, then follows `way` until the screen has what `shows`
 * names.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	table: { gm: ["level 26"], way: ["zjm_btn_xunbao"], shows: ["ZhanbuPre", "今日免费：3次"] },
	hand: {
		gm: ["level 60", "heroes 40", "cards"],
		way: [{ open: 1403 }, 1200, "hand/held2"],
		shows: ["可合成", "出售"],
	},
	dealing: { gm: ["level 60", "item 127 100"], way: [{ open: 1403 }, 1200, "btnDeal"], rest: 0, shows: "offer4" },
	won: { from: "hand", way: ["offer3", { until: "RewardCommonPanel" }], shows: "RewardCommonPanel" },
	wishes: { from: "hand", way: ["btnWishes", "heroes/list/#0", "heroes/list/#2"], shows: ["xinyiPre", "2/5"] },
};
