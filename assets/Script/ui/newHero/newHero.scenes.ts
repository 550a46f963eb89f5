import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	prayer: { gm: ["level 20", "banners 27"], way: ["bannerPg"], shows: "lantern1/today", busy: true },
	prayed: { from: "prayer", way: ["pray", ...closeReward], shows: ["今日已祈福", "lantern1/tick"], busy: true },
	descent: { gm: ["level 20", "item 538 3"], way: [{ open: 5012 }], shows: "featured/RoleLh", busy: true },
	gifts: { gm: ["level 20", "buy 51", "buy 51", "buy 51"], way: [{ open: 5013 }], shows: ["限购(0/3)", "限购(3/3)"] },
	tasks: {
		gm: ["level 20", "count 13 30", "count 15 10", "count 18 4"],
		way: [{ open: 5014 }, "list/#0/提交", ...closeReward],
		shows: ["stop1/hongdian", "list/#0/提交"],
	},
	box: { from: "tasks", way: ["stop6/box"], shows: "ActiveRewardPreviewPanel" },
	boxOpened: { from: "tasks", way: ["stop1/box"], shows: "RewardCommonPanel" },
	chests: {
		gm: ["level 20", "diamonds 60", "clock 72"],
		way: [{ open: 5010 }, "惊喜宝箱", "star1/makeUp", ...closeReward],
		shows: ["爱情之星的考验", "star1/lit", "star2/makeUp"],
	},
};
