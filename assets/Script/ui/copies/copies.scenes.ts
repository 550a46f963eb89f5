import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	fresh: { gm: ["level 6"], way: ["btn5", "fuBenBtn"], shows: "挑战", busy: true },
	barred: { from: "fresh", way: ["btnNext"], shows: "~战力3900开启" },
	closed: { gm: ["level 6"], way: [{ open: 1706 }], shows: ["金币", "15级开启"] },
	next: { gm: ["level 60", "heroes 60", "copies 3"], way: [{ open: 1708 }], shows: "FuBenPanel", busy: true },
	spent: {
		gm: ["level 60", "copies 15", "clock 24"],
		way: [{ open: 1706 }, "stone9", "扫荡", ...closeReward, "扫荡", ...closeReward],
		shows: "price/50",
		busy: true,
	},
};
