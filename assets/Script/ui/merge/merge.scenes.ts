import type { Scenes } from "../../../../tests/scenes/Scene";

const dismiss = [1500, { tap: [100, 100] as [number, number] }];

export const scenes: Scenes = {
	rewards: { gm: ["clock 24", "banners 30"], way: ["bannerPg"], shows: ["本周已登录2天", "day2/领取"] },
	sale: { from: "rewards", way: ["限时秒杀", "deal2/buy", ...dismiss], shows: ["deal2/已售罄", "all/已售罄"] },
	rebate: {
		gm: ["count 38 900"],
		way: [{ open: 5020 }, "消费返利", "row1/领取", ...dismiss],
		shows: ["row1/已领取", "row2/领取", "900/6000"],
	},
	gifts: { from: "rewards", way: ["合服礼盒", "gift1/buy", ...dismiss], shows: ["gift1/已售罄", "限购(1/1)"] },
	grail: { from: "rewards", way: ["许愿圣杯", "wish1", "wish2", "wish5"], shows: "wish5/tick" },
	wished: { from: "grail", way: ["许愿", "是"], shows: ["心愿已许下", "wish2/tick"] },
};
