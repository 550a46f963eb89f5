/*
 * Describes the festival's scenes for the tests: where each one starts, the steps that lead on
 * from there, and what then shows. `days` prepares the account with its `gm` lines, and the other
 * scenes build on it, directly or through one another.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	days: {
		gm: ["level 20", "diamonds 700", "count 3 5", "count 13 4", "banners 26"],
		way: ["bannerPg"],
		shows: "day1/领取",
	},
	carnival: { from: "days", way: ["举国欢庆"], shows: "drum/hongdian" },
	drum: { from: "carnival", way: ["每日击鼓"], shows: ["GuoqingTaskPrePanel", "list/#1/领取"] },
	firecrackers: { from: "carnival", way: ["点燃爆竹"], shows: ["GuoqingTaskPerPrePanel", "4/10"] },
	box: { from: "carnival", way: ["stop3/box"], shows: "收集爆竹 0/10" },
	custom: { from: "days", way: ["私人定制"], shows: "限购(2/2)" },
	order: {
		from: "custom",
		way: ["slot1", "slot1/options/#1", "slot2/options/#0", "slot3/options/#1"],
		shows: "slot3/options/#1/tick",
	},
	ordered: { from: "order", way: ["保存选择"], shows: "buy" },
};
