import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

const rich = ["level 60", "diamonds 12680", "item 117 30", "item 118 26", "item 124 5", "hearts 240"];
const showcase: Step[] = [{ until: "HeroShowPanel" }];

export const scenes: Scenes = {
	normal: { way: ["zjm_btn_zhaohuan"], shows: ["DrawMainPanel", "免费召唤"] },
	advanced: { gm: [...rich, "free 8049"], way: [{ open: 3703 }], shows: ["概率UP", "~后免费"] },
	friendship: { way: [{ open: 1302 }], shows: "2~5星英雄" },
	lacking: { from: "friendship", way: ["btnCall10"], shows: "ToobtainWayPanel" },
	topUp: {
		gm: ["diamonds 1500", "item 118 4"],
		way: [{ open: 1303 }, "btnCall10"],
		shows: "~个高级卷轴",
		leave: ["否"],
	},
	score: { from: "advanced", way: [() => PanelManager.show("DrawScoreMainPanel")], shows: "0/1000" },

	tenDraw: { from: "advanced", way: ["btnCall10"], rest: 5400, shows: "HeroBookItem9", busy: true },
	cards: {
		from: "advanced",
		way: [{ gm: "luck 3" }, "btnCall10", { until: "btnbackNode" }],
		shows: "congratulation",
		busy: true,
	},
	ofCard: { from: "advanced", way: ["btnCall10", ...showcase], rest: 2500, shows: "showModelBox", busy: true },
	threeStars: { from: "advanced", way: [{ gm: "luck 3" }, "btnCall1", ...showcase], shows: ["showLHBox", "再召1次"] },
	fiveStars: {
		from: "advanced",
		way: [{ gm: "luck 5" }, "btnCall1", ...showcase],
		rest: 2500,
		shows: ["showModelBox", "再召10次"],
	},
	share: { from: "fiveStars", way: ["btnfenxiang", "btnWorld"], shows: "公会频道" },

	fate: { gm: rich, way: [{ open: 1304 }], shows: "xianzhiBox" },
	fateChosen: { from: "fate", way: [600, "icon5"], shows: ["curMagic4", "curMagic5"] },
	fateDrawn: { from: "fateChosen", way: ["btnCall1", { until: "RewardCommonPanel" }], shows: "天命结晶" },
	fatePool: { from: "fate", way: ["drawPreview/#0"], shows: ["DrawRewardPreviewPanel", "绯夜"] },

	conversionEmpty: { gm: [...rich, "hero 105009 90 6"], way: [{ open: 1305 }], shows: "选择英雄" },
	conversion: {
		from: "conversionEmpty",
		way: ["btnOffer", "HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn", "btnOffer"],
		shows: ["换一个", "btnTake/500"],
	},
	converted: { from: "conversion", way: ["btnTake", "btnConfirm"], shows: "置换成功" },
};
