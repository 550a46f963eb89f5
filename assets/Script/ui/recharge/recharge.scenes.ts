import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

export const scenes: Scenes = {
	packs: { way: [{ open: 3100 }], shows: ["6480钻石", "赠6480", "双倍"] },
	packBought: { from: "packs", way: ["packs/#2", ...closeReward], shows: "packs/#2/赠30" },
	quickTabs: {
		from: "packs",
		way: ["尊贵VIP", 20, "打赏返利", 20, "每日礼包", 20, "每日特惠", 20, "每月礼包"],
		shows: "每月大礼包",
	},
	backToWhereItWasOpened: {
		gm: ["level 60", "heroes 20"],
		way: [
			{ open: 3402 },
			"money_zhuanshi/btnAdd",
			"每日特惠",
			"fanhuiBtn",
			{ until: "~开启倒计时" },
			() => PanelManager.close("tiantiPanel"),
			{ open: 3100 },
			{ until: "6480钻石" },
			"fanhuiBtn",
			"zjm_icon_dagong",
		],
		shows: "hitworkPre",
	},
	vip: { way: [{ open: 3102 }], shows: ["VIP1特权", "0/60"] },
	vipTop: {
		gm: ["vip 12", "diamonds 5000"],
		way: [{ open: 3102 }, "previous", "buyBtn", "是", ...closeReward],
		shows: ["VIP11特权", "已售罄", "250000/MAX"],
	},
	noCard: { from: "vip", way: ["monthCard"], shows: "MonthCardRewardPanel/待激活" },
	cardExtra: {
		way: [{ gm: "buy 21" }, ...closeReward, { open: 3102 }, "monthCard", "领取", ...closeReward],
		shows: "MonthCardRewardPanel/已领取",
	},
	rebate: { from: "packBought", way: ["打赏返利"], shows: "已充值30元" },
	rebateLeadsToPacks: { from: "packs", way: ["打赏返利", "list/#0/前往"], shows: "6480钻石" },
	daily: {
		from: "packs",
		way: ["每日礼包", "list/#1/box", ...closeReward],
		shows: ["list/#0/圣石大礼包", "list/#0/已售罄"],
	},
	weekly: { from: "packs", way: ["每周礼包"], shows: "限购(2/2)" },
	deals: { from: "packs", way: ["每日特惠"], shows: ["免费领取", "原价:18元", "现价:15元"], busy: [500] },
	dealsTaken: {
		from: "deals",
		way: ["imgLuckyBag", ...closeReward, "一键购买", ...closeReward],
		shows: ["今日已领取", "list/#1/已售罄"],
	},
};
