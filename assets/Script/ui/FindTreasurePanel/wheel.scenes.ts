import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	empty: { gm: ["level 17"], way: [{ open: 1401 }], shows: ["免费刷新", "0/1000", "recordContent/#9"] },
	lucky: {
		gm: ["level 60", "diamonds 2680", "item 120 140", "item 121 46", "lucky 450"],
		way: [{ open: 1401 }],
		shows: ["450/1000", "luckyNode"],
	},
	spinning: {
		from: "lucky",
		way: ["luckyManyBtn"],
		rest: 3400,
		shows: "multiple",
		busy: true,
		leave: [{ until: "RewardCommonPanel" }, "取消"],
		allows: /lies over/,
	},
	result: { from: "lucky", way: ["luckyManyBtn", { until: "RewardCommonPanel" }], shows: "再来15次" },
	records: {
		from: "result",
		way: ["再来15次", 1500, "再来15次", 1500, "取消", "progressPrizeNode/#0/button", { tap: [640, 30] }],
		shows: "~小锡兵获得",
	},
	advanced: { from: "lucky", way: ["introduceTypeBtn"], rest: 2200, shows: "寻星10次" },
	odds: { from: "lucky", way: ["tipBtn"], shows: ["FindTreasureTipPanel", "3.00%"] },
};
