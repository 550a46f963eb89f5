import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { skipBattle } from "../battle/battleEnd";

const officer = ["level 60", "heroes 20", "guild 2"];
const open: Step[] = [{ open: 1603 }];
const fight = ["btn2", { until: "CombatMainPanel" }, 1000, "btnBattle", { until: "BattleRtPanel" }, 3000, skipBattle];

export const scenes: Scenes = {
	first: { gm: officer, way: open, shows: "GuildBossPanel/zt1/第1章", busy: true },
	sixth: { gm: [...officer, "boss 6 40"], way: open, shows: "剩余次数：5", busy: [{ drag: "srcv", by: [0, 120] }] },
	// Drags the list of chapters beyond the one that was unlocked last. The list must return to that chapter.
	second: {
		gm: [...officer, "boss 2"],
		way: [...open, { drag: "srcv", by: [0, 280] }, 900],
		shows: "zt1/第2章",
		busy: true,
	},
	welfare: { gm: [...officer, "clock 48"], way: open, shows: "GuildBossPanel/welfare", busy: true },
	killed: { gm: [...officer, "boss 10"], way: [...open, "head9"], shows: ["已击杀", "zt1/第9章"], busy: true },
	buffed: { from: "first", way: ["激活", "是", "haojiao", "是"], shows: ["~后失效", "~后可再次集结"], busy: true },
	fought: {
		from: "first",
		way: [...fight, { until: "BattleWinCommonPanel" }, 1500],
		shows: "txtHurt",
		busy: true,
		resumes: true,
	},
	swept: {
		from: "fought",
		way: [{ until: "GuildBossPanel" }, 1000, "扫荡", "是", 1500],
		shows: "BattleWinCommonPanel",
		busy: true,
	},
	help: { from: "first", way: ["wenBtn"], shows: "~集结：" },
	ranks: { from: "first", way: ["paihangBox", "list/#0/nodeZan"], shows: "list/#0/nodeZan/1", busy: true },
	rewards: { from: "first", way: ["GuildBossPanel/reward"], shows: "每次战斗奖励", busy: true },
};
