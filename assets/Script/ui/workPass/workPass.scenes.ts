import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	fresh: {
		gm: ["level 20"],
		way: ["zjm_icon_dagong"],
		shows: ["hitworkPre/Lv.0", "登录1天"],
		busy: [{ drag: "list_yulan", by: [-400, 0] }],
	},
	risen: {
		gm: ["level 20", "item 539 310", "diamonds 900"],
		way: [{ open: 3610 }, "tasks/#0/领取", ...closeReward, "list_yulan/#0/claim", ...closeReward, "每周任务"],
		shows: ["hitworkPre/Lv.8", "list_yulan/#0/tick"],
		busy: true,
	},
	points: { from: "risen", way: ["addPoints", "最大", "itembuyPre/btn3"], shows: "hitworkPre/Lv.10", busy: true },
	contract: { from: "risen", way: ["签约金牌"], shows: "buyworkpre/成为金牌员工", busy: true },
	signed: { from: "contract", way: ["pay", ...closeReward], shows: ["金牌员工", "hitworkPre/Lv.13"], busy: true },
};
