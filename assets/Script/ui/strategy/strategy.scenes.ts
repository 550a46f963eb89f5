import type { Scenes } from "../../../../tests/scenes/Scene";
import { plays } from "../battle/battle.scenes";
import { skipBattle } from "../battle/battleEnd";

const grown = ["level 60", "heroes 20"];

export const scenes: Scenes = {
	lineUps: { gm: grown, way: [{ open: 2401 }, "先下手为强"], shows: "速度快，专打后排。" },
	growth: { gm: grown, way: [{ open: 2402 }, "growth/team/content/#2"], shows: ["我的阵容", "武将等级"] },
	equipment: { from: "growth", way: ["aspects/#3/前往"], shows: ["HeroMainPanel", "zhuangbeiBox"] },
	newcomer: { way: [{ open: 2402 }], shows: "UserInfoGameGongLuePanel" },
	afterDefeat: {
		gm: grown,
		way: [
			...plays("battle 1 0"),
			skipBattle,
			{ until: "BattleEndPanel" },
			2200,
			"sl_btn_peiyang",
			{ until: "武将等级" },
		],
		shows: "UserInfoGameGongLuePanel",
		resumes: true,
	},
	resources: { gm: grown, way: [{ open: 2403 }, "advice/#0/heading"], shows: "advice/#0/前往" },
	questions: { from: "lineUps", way: ["常见问题", "怎样变强最快？"], shows: "~先升级和换装" },
};
