import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { toIdleStage } from "../guajiPanel/idle.scenes";

const opens = [...toIdleStage, "minmapbg", { until: "WorldMapPanel" }];
const outwards: Step = { drag: [1100, 600], by: [-900, -500] };

export const scenes: Scenes = {
	first: { way: opens, shows: "node1/fight", rest: 2000 },
	midway: {
		gm: ["level 60", "stage 150"],
		way: opens,
		shows: ["WorldMapPanel/fight", "node1/tick"],
		rest: 2000,
		busy: [{ drag: [640, 360], by: [400, 200] }],
	},
	farthest: { from: "first", way: [2000, outwards, outwards], shows: "node15/lock" },
	walk: {
		gm: ["stage 12"],
		way: ["btn4", { until: "WorldMapPanel/Role" }],
		shows: "WorldMapPanel/Role",
		rest: 2200,
	},
	arrived: { from: "walk", way: [{ gone: "WorldMapPanel/Role" }], shows: "node2/fight" },
	nextChapter: {
		from: "arrived",
		way: ["img_biaotidi", { gone: "WorldMapPanel" }],
		shows: ["guajiPanel/伞菇森林", "GuajiupPanel"],
		busy: true,
	},
	chapter: { from: "arrived", way: ["node1/nameBg"], shows: "WorldTgMapPanel/已通关" },
	current: { from: "arrived", way: ["node2/nameBg"], shows: "WorldTgMapPanel/前往" },
	players: { from: "arrived", way: ["node2/mask1"], shows: ["GuajiZhangjiePanel/list/#0", "当前层玩家"] },
};
