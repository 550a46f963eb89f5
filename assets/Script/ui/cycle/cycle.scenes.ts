import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	summons: { gm: ["level 20", "count 13 12"], way: ["zjm_icon_xianshihuodong"], shows: "list/#0/领取" },
	claimed: { from: "summons", way: ["list/#0/领取", ...closeReward], shows: "list/#4/已领取" },
	spending: { from: "summons", way: ["累计消费"], shows: "本周已消耗0钻石" },
	days: { from: "summons", way: ["登录有礼"], shows: "第1天" },
	recharge: { gm: ["level 20", "count 39 128", "banners 29"], way: ["bannerPg"], shows: "本周已充值128元" },
	single: { from: "recharge", way: ["单笔充值"], shows: "单笔充值6元" },
	fate: { from: "recharge", way: ["天命召唤"], shows: "天命召唤3次" },
};
