import type { Scenes, Step } from "../../../../tests/scenes/Scene";

export const closesReward: Step[] = [
	{ until: "RewardCommonPanel" },
	2000,
	{ tap: [20, 20] },
	{ gone: "RewardCommonPanel" },
];

export const scenes: Scenes = {
	fresh: { gm: ["level 6"], way: ["btn5", "fuBenBtn"], shows: "~战力2000开启", busy: true },
	next: { gm: ["level 60", "heroes 60", "copies 3"], way: [{ open: 1708 }], shows: "FuBenPanel", busy: true },
	spent: {
		gm: ["level 60", "copies 15", "clock 24"],
		way: [{ open: 1706 }, "stone9", "扫荡", ...closesReward, "扫荡", ...closesReward],
		shows: "price/50",
		busy: true,
	},
};
