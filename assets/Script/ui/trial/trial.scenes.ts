import type { GameDriver } from "../../../../tests/game";
import { closeReward, type Scenes, type Step } from "../../../../tests/scenes/Scene";
import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";

const team = ["level 60", "heroes 60"];
const opens: Step[] = [{ open: 1710 }, { until: "BraveManTriedPanel" }];
const ladder = { way: opens, shows: "BraveManTriedPanel", busy: true as const };

/** Fights against the last stage at the highest difficulty. The team loses. */
async function loses(game: GameDriver) {
	await game.command("trial 15 3");
	Msg.CG_COMBAT_BEGIN("15", CombatType.trial);
	Msg.CG_COMBAT_CLIENT_FINISH(CombatType.trial);
}

/** Makes the server refill each chest after it was opened for the first time. */
const comesBack = ({ server }: GameDriver) => Object.assign(server, { random: () => 0.96 });

export const scenes: Scenes = {
	guide: { gm: team, way: [{ open: 1710 }], shows: "BraveManTriedGuidePanel" },
	choice: { gm: [...team, "trial 9", "clock 24"], way: [{ open: 1710 }], shows: "BraveManTriedSelectPanel" },
	swept: {
		gm: team,
		way: [{ gm: "trial 9" }, { gm: "clock 24" }, { open: 1710 }, "normal/choose"],
		shows: "~已自动扫荡至第4关",
	},
	normal: { ...ladder, gm: [...team, "trial 1"] },
	elite: { ...ladder, gm: [...team, "trial 8 2"] },
	nightmare: { ...ladder, gm: [...team, "trial 16 3"], shows: "今日试炼已全部通关" },
	stage: { from: "elite", way: ["jianTou"], shows: ["BraveManTriedPassInfoPanel", "第8关"], busy: true },
	chestAhead: { from: "elite", way: ["pass11"], shows: "宝箱奖励预览", busy: true },
	comeback: {
		from: "elite",
		way: [comesBack, "reasureChest/#0", ...closeReward],
		rest: 1000,
		shows: "juanguNode",
		busy: true,
	},
	noSupport: { from: "normal", way: ["assistantBtn"], shows: "暂无支援英雄", busy: true },
	support: {
		gm: [...team, "friends 2", "level 24", "friends 2", "trial 1"],
		way: [...opens, "assistantBtn"],
		shows: "雇佣",
		busy: true,
	},
	ownSupport: { from: "support", way: ["我 的 支 援"], shows: "派遣", busy: true },
	noFallen: { from: "normal", way: ["resurrectionBtn"], shows: "没有阵亡的英雄", busy: true },
	revival: {
		gm: team,
		way: [
			loses,
			{ until: "BattleWinType7Panel" },
			2500,
			() => PanelManager.close("BattleWinType7Panel"),
			"resurrectionBtn",
		],
		shows: "HeroResurrectionPanel/list/#0",
		busy: true,
	},
};
