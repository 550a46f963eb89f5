import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";

const opens = [() => PanelManager.openUserInfo(Hero.uuid), { until: "UserInfoPanel" }, "设置", "推荐码"];

export const scenes: Scenes = {
	empty: { gm: ["level 10"], way: opens, shows: ["已邀请0人", "暂无邀请用户，赶紧去邀请吧", "未达成"] },
	rewards: {
		gm: ["level 10", "invited 12"],
		way: [...opens, "我的奖励"],
		shows: ["已邀请12人", "codeContent/#0/领取", "tabs/tab5/hongdian"],
	},
	claimed: { from: "rewards", way: ["codeContent/#0/领取", 2000], shows: "RewardCommonPanel" },
	friends: { from: "rewards", way: ["已推荐好友"], shows: "friendContent/#0/power" },
};
