import type { Scenes } from "../../../../tests/scenes/Scene";
import { plays } from "../battle/battle.scenes";
import { skipBattle } from "../battle/battleEnd";

const team = ["level 60", "heroes 60"];
const rim = { way: [{ open: 1709 as const }], shows: "JWShenYuanPanel", busy: true as const };
const above = { from: "record", busy: true as const };
const leaves = ["退出", { gone: "BattleMap" }];

export const scenes: Scenes = {
	first: { ...rim, gm: team },
	/**
	 * The command `friends` adds friends of a similar level. Run it at level 40, because some of their heroes are then
	 * weak enough to be borrowed.
	 */
	record: { ...rim, gm: ["level 40", "friends 12", ...team, "abyss 46"] },
	support: { ...above, way: ["btnZhu"], shows: "JWSYSupportPanel/list/#0" },
	lent: { ...above, from: "support", way: ["JWSYSupportPanel/list/#0/choose", "closeBtn"], shows: "更换一位好友助阵" },
	firstRewards: { ...above, way: ["btnRewardDetail"], shows: "首次通关第10关" },
	dailyRewards: { ...above, way: ["btnRewardDetail", "日常奖励"], shows: "今日累计通过5关" },
	rankRewards: { ...above, way: ["btnRewardDetail", "JWSYRewardListPanel/排行奖励"], shows: "4-10" },
	ranks: { ...above, way: ["rankBox"], shows: "JWSYRankPanel/list/#0" },
	blessings: {
		gm: team,
		way: [...plays("abyss 50 0"), skipBattle, { until: "JWSYBuffPanel" }],
		shows: "选择一个增益效果继续挑战",
		leave: ["JWSYBuffPanel/攻击", 1000, ...leaves],
		busy: true,
	},
	floorReward: {
		gm: team,
		way: [...plays("abyss 50 0"), "btnReward"],
		shows: "第10关首通奖励",
		leave: ["closeBtn", ...leaves],
		busy: true,
	},
};
