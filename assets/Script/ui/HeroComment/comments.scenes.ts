import type { Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

const open = [() => PanelManager.open(1103, { hero: HeroListControl.dataArr.find(({ id }) => id === 105007) }), "评论"];

export const scenes: Scenes = {
	empty: { gm: ["hero 105007 40"], way: open, shows: ["评论数：0", "empty"] },
	full: {
		gm: ["hero 105007 40", "comments 105007"],
		way: [...open, "imgIsLike", "commentContent/#0/imgZan", "commentContent/#2/imgCai"],
		shows: ["评论数：8", "沙发"],
	},
	posted: {
		from: "full",
		way: [{ type: " A&#<b>B ", into: "txtContent" }, "sendBtn"],
		shows: "commentContent/A&#<b>B",
	},
	hasty: {
		from: "posted",
		way: [2000, { type: "再来一条", into: "txtContent", submit: true }],
		shows: "评论冷却60秒",
		rest: 500,
	},
	votedTwice: { from: "full", way: ["commentContent/#0/imgCai"], shows: "您已经评论过", rest: 500 },
};
