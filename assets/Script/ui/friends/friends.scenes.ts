import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	alone: { gm: ["level 10"], way: ["haoyou"], shows: ["FriendPanel", "暂无好友", "0/30"] },
	list: {
		gm: ["level 10", "friends 14"],
		way: ["haoyou"],
		shows: "14/30",
		busy: [{ drag: "FriendPanel/list", by: [0, 200] }],
	},
	chat: { from: "list", way: ["FriendPanel/list/#1/givingBtn", "FriendPanel/list/#0/chatBtn"], shows: "ChatPanel" },
	deleting: { from: "list", way: ["footers/deleteBtn"], shows: "取消删除" },
	deleted: { from: "deleting", way: ["list/#0/deleteBtn", "是"], shows: "13/30" },
	gifts: { from: "list", way: ["领取礼物", "list/#0/回礼", "list/#0/notReplyBtn"], shows: "2/10" },
	collected: { from: "gifts", way: ["一键领取"], shows: ["10/10", "获得80友情点"] },
	requests: { from: "list", way: ["申请列表"], shows: "list/#2/接受" },
	accepted: { from: "requests", way: ["list/#0/拒绝", "一键接受", "我的好友"], shows: "16/30" },
	blacklist: { from: "list", way: [{ open: 2605 }], shows: "list/#0/移除" },
	fromCard: {
		from: "list",
		way: ["FriendPanel/list/#0/head", "btn_Blacklist", "btn_Blacklist"],
		shows: "FriendPanel/list/#1/移除",
	},
	forgiven: { from: "blacklist", way: ["一键移除", "是"], shows: "黑名单是空的" },
	add: { from: "alone", way: ["添加好友", "AddFriendPanel/list/#1/加为好友", { until: "已是好友" }], shows: "1/30" },
	nobody: { from: "add", way: [{ type: "无此人", into: "nameEditBox" }, "findBtn"], shows: "暂时附近没有玩家" },
};
