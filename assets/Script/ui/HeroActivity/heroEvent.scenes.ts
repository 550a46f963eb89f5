import { closeReward, type Scenes, type Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

export const scenes: Scenes = {
	summon: {
		gm: ["level 20", "item 118 6", "diamonds 1500", "banners 24"],
		way: ["bannerPg"],
		shows: "featured/RoleLh",
	},
	chosen: { from: "summon", way: ["list/#2", "skip"], shows: "list/#2/tick" },
	help: { from: "summon", way: ["help"], shows: "HelpTipRulePanel" },
	goals: { gm: ["level 20"], way: [{ open: 3705 }], shows: "登录3天" },
	backFromGoal: {
		from: "goals",
		way: ["list/#1/前往", { until: "HeroListPanel" }, { gm: "count 5 7" }, () => PanelManager.close("HeroListPanel")],
		shows: "7/20",
	},
	boxReady: {
		gm: ["level 20", "count 5 20", "count 13 10", "count 3 10", "count 18 2"],
		way: [{ open: 3705 }, "list/#0/领取", ...closeReward, "list/#0/领取", ...closeReward],
		shows: "stop1/hongdian",
	},
	box: { from: "boxReady", way: ["stop1/box"], shows: "RewardCommonPanel" },
	gifts: { from: "summon", way: ["英雄礼盒"], shows: ["限购(6/6)", "5折"] },
	soldOut: {
		from: "gifts",
		way: [...Array.from({ length: 5 }, () => ["list/#1/box", ...closeReward] as Step[]).flat(), "list/#1/box"],
		shows: ["限购(0/5)", "已达到购买上限"],
		rest: 500,
	},
	paid: { from: "gifts", way: ["list/#2/box"], shows: ["RewardCommonPanel", "限购(2/3)"] },
	giftTip: { from: "gifts", way: ["list/#0/Grid"], shows: ["ItemGridTip", "限购(6/6)"] },
	link: { from: "summon", way: ["命运链接"], shows: "nobody" },
	choice: { from: "link", way: ["选择英雄", "HeroActcsSelectPanel/list/#1"], shows: "HeroActcsSelectPanel/tick" },
	linked: {
		from: "choice",
		way: ["确认选择", "list/#0/领取", ...closeReward, { gm: "clock 24" }],
		shows: ["本周已登录2天", "list/#0/已领取", "list/#1/领取"],
	},
	window: { gm: ["level 20", "item 118 12"], way: [{ open: 3608 }, "list/#3"], shows: "list/#3/tick" },
};
