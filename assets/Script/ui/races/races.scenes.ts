import { closeReward, type Scenes, type Step } from "../../../../tests/scenes/Scene";

const claimFirst: Step[] = ["first_list/#0/领取", ...closeReward];

export const scenes: Scenes = {
	opening: { gm: ["level 5", "banners 28"], way: ["bannerPg"], shows: ["高级召唤10次", "0/10"] },
	reached: { gm: ["level 20", "count 13 42"], way: [{ open: 7000 }], shows: ["first_list/#0/领取", "tab1/hongdian"] },
	claimed: {
		from: "reached",
		way: [...claimFirst, ...claimFirst, { gone: "tab1/hongdian" }],
		shows: "first_list/#0/高级召唤60次",
	},
	go: { from: "reached", way: ["first_list/#2/前往", { gone: "ZVkaifuPanel" }], shows: "DrawMainPanel" },
	today: {
		from: "reached",
		way: ["tab2"],
		shows: ["myRankNode/已招募 42 次", "每日0点结算奖励，邮件发送奖励"],
		busy: [{ drag: "second_list", by: [0, 300] }],
	},
	total: { from: "today", way: ["btn_all"], shows: "活动结束时结算奖励，邮件发送奖励" },
	bands: { from: "total", way: ["奖励详情"], shows: ["累计高级招募排名奖励", "4-10"] },
	single: {
		gm: ["level 20", "count 38 1800"],
		way: [{ open: 7000 }, { gm: "buy 12" }, ...closeReward, "tab3"],
		shows: "third_list/#0/领取",
	},
	spending: { gm: ["level 20", "count 38 1800"], way: [{ open: 7000 }, "tab4"], shows: "1800/3000" },
	unranked: { from: "opening", way: ["tab5"], shows: "myRankNode/未上榜" },
	nextDay: { from: "today", way: [{ gm: "clock 24" }], shows: "myRankNode/已招募 0 次" },
	crossRecharge: {
		gm: ["level 20", "count 39 2000"],
		way: ["zjm_icon_kuafuchongzhi"],
		shows: ["跨服累计充值榜", "rank_list/#0/2000 元"],
	},
	crossBands: { from: "crossRecharge", way: ["奖励详情"], shows: ["累计充值300元", "4-10"] },
	crossSummon: { gm: ["level 20"], way: ["zjm_icon_kuafuzhaohuan"], shows: ["跨服累计召唤榜", "myRankNode/未上榜"] },
};
