import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	rewards: { gm: ["clock 24", "banners 30"], way: ["bannerPg"], shows: ["本周已登录2天", "days/#1/领取"] },
	sale: {
		from: "rewards",
		way: ["限时秒杀", "deals/#1/buy", ...closeReward],
		shows: ["deals/#1/已售罄", "all/已售罄"],
	},
	rebate: {
		gm: ["count 38 900"],
		way: [{ open: 5020 }, "消费返利", "rows/#0/领取", ...closeReward],
		shows: ["rows/#0/已领取", "rows/#1/领取", "900/6000"],
	},
	gifts: {
		from: "rewards",
		way: ["合服礼盒", "gifts/#0/buy", ...closeReward],
		shows: ["gifts/#0/已售罄", "限购(1/1)"],
	},
	grail: { from: "rewards", way: ["许愿圣杯", "wishes/#0", "wishes/#1", "wishes/#4"], shows: "wishes/#4/tick" },
	wished: { from: "grail", way: ["许愿", "是"], shows: ["心愿已许下", "wishes/#1/tick"] },
};
