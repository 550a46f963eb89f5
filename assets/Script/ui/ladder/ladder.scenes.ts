import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { skipBattle } from "../battle/battleEnd";

const grown = ["level 60", "hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100"];
const admitted = [...grown, "ladder 1 150000", "league 2300"];

export const scenes: Scenes = {
	closed: { gm: grown, way: [{ open: 3402 }], shows: ["tiantiPanel", "~开启倒计时"], busy: true },
	noKings: { from: "closed", way: ["btn_king"], shows: "tiantiWangzhePanel/虚位以待", busy: true },
	noRecords: { from: "closed", way: ["btn_record"], shows: "暂无数据", busy: true },
	running: { gm: admitted, way: ["zjm_icon_tianti", 1500], shows: ["未上榜", "~距离结束"], busy: true },
	refreshed: { from: "running", way: ["刷新", 1600], shows: "foe3", busy: true },
	ended: { gm: [...grown, "ladder 3"], way: [{ open: 3402 }], shows: "tiantiPanel/已结束", busy: true },
	foe: { from: "running", way: ["foe1"], shows: "tiantiFightPanel/防守阵容", busy: true },
	won: {
		from: "foe",
		way: ["btn_fight", { until: "BattleRtPanel" }, 3000, skipBattle, { until: "BattleTianTiEndPanel" }, 1500],
		shows: "BattleTianTiEndPanel",
		busy: true,
		resumes: true,
	},
	paying: {
		from: "running",
		way: [1, 2, 3, 4].flatMap(() => ["一键挑战", ...closeReward]),
		shows: ["今日剩余挑战次数：10", "btn_yijian/20"],
		busy: true,
	},
	ranks: {
		from: "running",
		way: ["btn_rank"],
		shows: "tiantiRankPanel/未上榜",
		busy: [{ drag: "ranks", by: [0, 300] }],
	},
	rewards: { from: "ranks", way: ["tiantiRankPanel/奖励"], shows: "4-10", busy: true },
	records: { from: "running", way: ["btn_record", "大神风采"], shows: "tiantiRecordPanel/list/#0", busy: true },
	kings: { from: "running", way: ["btn_king", "king1/like", ...closeReward], shows: "king1/like/1", busy: true },
};
