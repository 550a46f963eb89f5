import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

/** Scrolls down, because the last tabs are below the visible part of the strip. */
const lower = { drag: "scrollView", by: [0, 400] as [number, number] };

export const scenes: Scenes = {
	descent: { way: ["zjm_icon_kaifu"], shows: ["featured/RoleLh", "0/30"] },
	sevenDays: {
		gm: ["days 2"],
		way: [{ open: 3602 }, "day1/点击领取", ...closeReward],
		shows: ["day1/已领取", "day3/点击领取"],
	},
	dayPreview: { way: [{ open: 3602 }, "day7/预览"], shows: "开服有礼奖励预览" },
	newcomer: { gm: ["level 10"], way: ["zjm_icon_kaifu", "萌新福利"], shows: "list/#0/领取" },
	firstRecharge: { gm: ["level 30"], way: ["zjm_icon_huodong"], shows: ["前往充值", "已充值0元"] },
	firstClaimed: { gm: ["charge 1"], way: [{ open: 3302 }, "getBtn"], shows: ["RewardCommonPanel", "明天再来"] },
	trialFight: { way: [{ open: 3302 }, "btnPlay", { until: "BattleMap" }, 2500], shows: "BattleRtPanel", busy: [1000] },
	monthCards: { gm: ["buy 21"], way: [{ open: 3303 }], shows: ["card1/领取钻石", "card2/终身"] },
	noble: { gm: ["level 30", "diamonds 600"], way: [{ open: 3304 }], shows: "公爵之证" },
	packPreview: { from: "noble", way: ["packs/#1/details"], shows: "ActivityGridPreviewPanel/购买" },
	fund: { gm: ["level 30", "buy 24", "days 2"], way: ["zjm_icon_huodong", "超值基金"], shows: "list/#2/领取" },
	unlimited: { from: "firstRecharge", way: ["无限召唤"], shows: "第15天" },
	weekCard: { from: "firstRecharge", way: ["铂金周卡", "day3/btn"], shows: ["~限购倒计时", "第3天奖励预览"] },
	weekCardBought: {
		from: "weekCard",
		way: ["btnBuy", ...closeReward, { gm: "days 2" }],
		shows: ["已购买", "day2/已发送"],
	},
	kingCard: { from: "firstRecharge", way: ["365王卡"], shows: "0/365" },
	kingCardCollected: { from: "kingCard", way: ["collect", 2000], shows: ["1/365", "face"] },
	kingCardPreview: { from: "kingCard", way: ["王卡预览"], shows: "王卡奖励预览" },
	augury: { gm: ["level 30"], way: [{ open: 3308 }], shows: "开始" },
	auguryWon: { from: "augury", way: ["spin", ...closeReward], shows: "won/Grid" },
	rebate: { gm: ["level 30", "charge 2"], way: ["zjm_icon_huodong", lower, 1500, "充值返利"], shows: "已充值30元" },
	exchange: { gm: ["level 30", "score 700"], way: [{ open: 3307 }], shows: "700/1200", busy: [1000] },
	gifts: { gm: ["level 30"], way: [{ open: 3305 }], shows: "限购(3/3)" },
	giftDetail: { from: "gifts", way: ["gifts/#1/toy"], shows: "TeHuiDetailPanel" },
};
