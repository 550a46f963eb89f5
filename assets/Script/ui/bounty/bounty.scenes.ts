/*
 * Lists the scenes for the bounty screens, each with the steps that lead to it and what it shows.
 * Most build on `board`.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";
import { toIdleStage } from "../guajiPanel/idle.scenes";

/**
 * `slice(0, 2)` stops before the team departs. `slice(1)` repeats the steps after the first, so
 * that another row can be sent.
 */
const send = ["RewordPanel/list/#0/派遣", "一键上阵", "出发", { gone: "ActivetePanel" }];

export const scenes: Scenes = {
	board: {
		gm: ["level 30", "heroes 40"],
		way: [...toIdleStage, "guajiPanel/悬赏"],
		shows: "RewordPanel/list/#4/派遣",
	},
	crowded: {
		gm: ["level 30", "vip 4"],
		way: [...toIdleStage, "guajiPanel/悬赏", "RewordPanel/more"],
		shows: "RewordPanel/list/#6/派遣",
	},
	team: { from: "board", way: send.slice(0, 2), shows: "ActivetePanel/met" },
	prize: { from: "board", way: ["RewordPanel/list/#0/swap", "choices/#1/选择"], shows: "choices/#1/已选择" },
	underWay: {
		from: "board",
		way: [...send, { gm: "bounties" }, "RewordPanel/list/#1/派遣", ...send.slice(1)],
		shows: ["RewordPanel/领取", "RewordPanel/加速"],
	},
};
