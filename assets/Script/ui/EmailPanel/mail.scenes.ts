import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	welcome: { way: ["email"], shows: ["EmailPanel", "letter/欢迎来到盒中王国"] },
	full: {
		gm: ["mail 60 10", "mail 2 0"],
		way: ["email", "youjianScrollView/#2"],
		shows: "receiveButton",
		busy: [{ drag: "youjianScrollView", by: [0, 300] }],
	},
	claimed: { gm: ["mail 4 5"], way: ["email", "receiveButton", ...closeReward], shows: "gridScrollView/已领取" },
	tidied: { from: "claimed", way: ["删除已读"], shows: "letter/欢迎来到盒中王国" },
	empty: { from: "claimed", way: ["一键领取", ...closeReward, "deleteButton", "删除已读"], shows: "暂无新邮件噢！" },
	notice: { from: "welcome", way: ["gonggaoBtn"], shows: "~本地服务器" },
};
