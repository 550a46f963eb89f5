import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	signIn: { gm: ["level 32"], way: ["zjm_icon_FuLi"], shows: "WelfarePanel/立即签到" },
	signed: {
		from: "signIn",
		way: ["立即签到", ...closeReward],
		shows: ["今日已签到", "已签到 1/30 天"],
	},
	levels: { from: "signIn", way: ["tabs/等级礼包"], shows: "WelfarePanel/list/#0/领取" },
	gifts: { from: "signIn", way: ["tabs/福利礼包"], shows: "WelfarePanel/进阶礼包" },
	fund: { from: "signIn", way: ["tabs/成长基金"], shows: "WelfarePanel/待激活" },
	code: { way: [{ open: 3504 }], shows: "WelfarePanel/兑换" },
};
