import { closeReward, type Scenes, type Step } from "../../../../tests/scenes/Scene";

const toTower: Step[] = [{ open: 1703 }, { until: "点击挑战" }];
const climber = ["level 60", "heroes 60"];

/** From the town into the fight for the next floor. */
export const toTowerFight: Step[] = [...toTower, "点击挑战", "btnFight", "btnBattle", { until: "BattleMap" }];

export const scenes: Scenes = {
	foot: { gm: ["level 9"], way: toTower, shows: ["DemonTowerPanel/首通", "体力已满"], busy: true },
	climbed: { gm: [...climber, "tower 48"], way: toTower, shows: "已通关", busy: true },
	scrolled: {
		from: "climbed",
		way: [{ drag: [640, 620], by: [0, -560], ms: 100 }, 1500],
		shows: "返回当前层",
		busy: [
			{ drag: [640, 620], by: [0, -560], ms: 100 },
			{ drag: [640, 100], by: [0, 560], ms: 100 },
		],
	},
	top: { gm: [...climber, "tower 300"], way: [{ open: 1703 }], shows: "300/300" },
	floor: { from: "climbed", way: ["点击挑战"], shows: "通关后可进行扫荡", busy: true },
	swept: {
		from: "climbed",
		way: ["list/#253/door", "btnSweep", ...closeReward],
		shows: "~还可扫荡1次",
		busy: true,
	},
	records: { from: "floor", way: ["btnRecords"], shows: "DemonTowerWarReportPanel/最低", busy: true },
	rewards: { from: "climbed", way: ["btnReward"], shows: "DemonTowerRewardPanel/领取", busy: true },
	king: { from: "rewards", way: ["冲塔王者"], shows: "解锁冲塔王者", busy: true },
};
