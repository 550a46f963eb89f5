import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { skipBattle } from "../battle/battleEnd";

const grown = ["level 60", "heroes 20"];

export const scenes: Scenes = {
	empty: { gm: ["level 30"], way: ["zhanbao"], shows: ["WarReportPanel", "暂无战报"] },
	list: {
		gm: [...grown, "reports"],
		way: [{ open: 1018 }],
		shows: ["点赞数:3/3", "list/#0/like/hongdian"],
		busy: [{ drag: "WarReportPanel/list", by: [0, 300] }],
	},
	ranks: { from: "list", way: ["天梯", "11-20名"], shows: "list/#2/第11名" },
	marked: {
		from: "list",
		way: ["list/#1/点赞", ...closeReward, "list/#1/收藏"],
		shows: ["点赞数:2/3", "list/#1/已点赞", "list/#1/已收藏"],
	},
	collected: { from: "marked", way: ["个人收藏"], shows: ["WarReportCollectPanel", "收藏数：1/20"] },
	dropped: { from: "collected", way: ["WarReportCollectPanel/已收藏"], shows: "WarReportCollectPanel/暂无战报" },
	personal: { from: "list", way: ["个人记录"], shows: "WarReportPersonalPanel/回合" },
	noPersonal: { from: "empty", way: ["个人记录"], shows: "WarReportPersonalPanel/暂无战报" },
	share: { from: "list", way: ["list/#0/分享"], shows: "WarReportSharePanel" },
	data: { from: "list", way: ["list/#0/数据"], shows: "BattleTongjiPane" },
	replayed: {
		from: "list",
		way: ["切磋", "list/#1/回放", { until: "BattleRtPanel" }, 3000, skipBattle, { until: "WarReportPanel" }, 1500],
		shows: "WarReportPanel/list/#0/切磋",
	},
};
