import type { Scenes } from "../../../../tests/scenes/Scene";
import { skipBattle } from "../battle/battleEnd";

export const scenes: Scenes = {
	hall: { gm: ["level 60"], way: ["btncymz"], shows: ["~开启倒计时", "skNode", "未上榜"], busy: true },
	guilds: { from: "hall", way: ["公会榜"], shows: "~会长：", busy: true },
	traits: { from: "hall", way: ["citiao2"], shows: "珠介绍", busy: true },
	gifts: { from: "hall", way: ["btnGhReward"], shows: "公会有2人参战", busy: true },
	fought: {
		gm: ["level 60", "heroes 90", "clock 79"],
		way: [
			"btncymz",
			"btnBattle",
			{ until: "CombatMainPanel" },
			"CombatMainPanel/btnBattle",
			{ until: "BattleMap" },
			5000,
			skipBattle,
			{ until: "BattleWinType20Panel" },
			{ until: "MozhuPanel" },
			3000,
		],
		shows: ["~结束倒计时", "btnBossReward/hongdian"],
		busy: true,
	},
};
