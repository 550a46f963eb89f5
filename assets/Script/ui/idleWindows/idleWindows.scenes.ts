import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { toIdleStage } from "../guajiPanel/idle.scenes";

const sweeps: Step[] = ["btnSweep", { until: "GuajiSaodangRewardPanel" }, "确定", 1200];

/** Allows longer frames in the benchmark, because the idle fight goes on behind the window. */
const overTheFight = { busy: true } as const;

export const scenes: Scenes = {
	income: { gm: ["idle 3"], way: [{ open: 1012 }], shows: ["GuajiTimeRewardPanel", "+0%"] },
	incomeFull: {
		...overTheFight,
		gm: ["level 60", "stage 120", "vip 5", "idle 720"],
		way: [...toIdleStage, "guajiTimebtn"],
		shows: ["GuajiTimeRewardPanel/已满", "12:00:00"],
	},
	claimed: { ...overTheFight, from: "incomeFull", way: ["btnClaim"], shows: "flying", rest: 500 },
	sweep: {
		...overTheFight,
		gm: ["level 30", "stage 60", "wallet"],
		way: [...toIdleStage, "saodang"],
		shows: ["btnSweep/免费", "5/5"],
	},
	swept: { ...overTheFight, from: "sweep", way: ["btnSweep"], shows: "GuajiSaodangRewardPanel/02:00:00" },
	sweptOut: {
		...overTheFight,
		from: "sweep",
		way: [
			{ gm: "buy 21" },
			{ tap: [20, 20] },
			{ open: 1011 },
			...Array.from({ length: 5 }, () => sweeps).flat(),
			"btnSweep",
		],
		shows: ["0/5", "已激活", "今日扫荡次数已用完"],
		rest: 500,
	},
	goalsAhead: { way: [{ open: 1009 }], shows: "list/#0/前往" },
	goals: { ...overTheFight, gm: ["stage 7"], way: [...toIdleStage, "tgBox"], shows: ["list/#1/领取", "list/#2/前往"] },
	reports: {
		...overTheFight,
		gm: ["level 20", "stage 20"],
		way: [...toIdleStage, "zhanbao"],
		shows: ["GuajizhanbaoPanel/最低", "回放"],
	},
	increase: {
		gm: ["stage 8"],
		way: ["btn4", { until: "GuajiupPanel" }],
		shows: "rise1/newRate",
		busy: true,
	},
};
