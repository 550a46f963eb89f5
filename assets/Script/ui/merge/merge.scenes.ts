import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	rewards: { gm: ["clock 24", "banners 30"], way: ["bannerPg"], shows: ["本周已登录2天", "day2/领取"] },
	sale: { from: "rewards", way: ["限时秒杀"], shows: "一键购买" },
	rebate: { from: "rewards", way: ["消费返利"], shows: "返利大奖：" },
	gifts: { from: "rewards", way: ["合服礼盒"], shows: "0.5折" },
	grail: { from: "rewards", way: ["许愿圣杯"], shows: "许愿" },
};
