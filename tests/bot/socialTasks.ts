// The bot's tasks with other players, and on the player's own card.
import { System } from "../../assets/Script/configs/SystemDefine";
import { Hero } from "../../assets/Script/role/Hero";
import { social } from "../../catalogue";
import { agree, backTo, tap, tapIf, write } from "./actions";
import type { BotTasks } from "./BotTask";
import { favourites } from "./heroTasks";
import { toCard, toHero, toTown, trip } from "./navigation";
import { shows } from "./observe";
import { fight, followDots } from "./routines";

/**
 * An interval in days like the others, but so long that a shorter run has no second turn for the
 * task.
 */
const ONCE = 100;
/**
 * `trip` returns a function, so this can be called directly, as in `friends`, or serve as the
 * first step of another trip.
 */
const toFriends = trip(toTown, "haoyou", "我的好友");

/**
 * Sends hearts, then handles requests, then collects gifts. The buttons for all friends are tapped
 * with `tapIf`, because there may be nothing to send, accept or collect.
 */
async function friends() {
	await toFriends();
	// Only an empty list leads to new requests, to at most three suggested players. `backTo` is
	// needed because the steps below work on the friend panel and not on the window for adding
	// friends.
	if (shows("FriendPanel/0/30") || shows("暂无好友")) {
		await tap("添加好友");
		for (const place of [0, 1, 2]) await tapIf(`AddFriendPanel/list/#${place}/加为好友`);
		await backTo("申请列表");
	}
	await tapIf("一键赠送");
	await tap("申请列表");
	await tapIf("一键接受");
	await tap("领取礼物");
	await tapIf("一键领取");
}

/** Uses the buttons for single friends. This task comes before `friends`, which uses the buttons for all friends. */
async function friendByFriend() {
	await toFriends();
	await tapIf("FriendPanel/list/#0/givingBtn");
	await tap("领取礼物");
	await tapIf("FriendPanel/list/#0/回礼");
	await tap("申请列表");
	// Both paths name the first entry: one request is turned down, then whichever leads the list
	// is accepted. With a single request, nothing is left for 接受, which `tapIf` allows.
	await tapIf("FriendPanel/list/#0/拒绝");
	await tapIf("FriendPanel/list/#0/接受");
}

/**
 * The trips use "?" where the player may lack something. In `duel`, a missing friend ends the trip
 * before `agree` and `fight`. Functions are called as steps without arguments, so `fight` uses its
 * default end, the result screen. A step that returns nothing doesn't stop a trip; only false
 * does.
 */
export const socialTasks = {
	"friend by friend": {
		system: System.friends,
		days: 4,
		goal: ["CG_FRIEND_SENDHEART", "CG_FRIEND_GETHEART", "CG_FRIEND_AGREE"],
		run: friendByFriend,
	},
	"search for a friend": {
		system: System.friends,
		days: 15,
		goal: "CG_FRIEND_FIND",
		run: trip(toFriends, "添加好友", write("小锡兵"), "findBtn"),
	},
	"old chats": {
		system: System.friends,
		days: 15,
		goal: "CG_CHAT_FRIEND_RECORD_DEL",
		run: trip(toTown, "msg/btn", "toggle4", "headlist/#0/closeBtn?", agree),
	},
	complaint: {
		days: ONCE,
		// Uses the same level as `chat` below, so a change to one may concern the other.
		isDue: () => Hero.roleBase.lv >= 20,
		goal: "CG_PLAYER_JUBAO",
		run: trip(toTown, "排行", "RankListPanel/card1/banner", "RankPanel/list/#3/head?", "举报?", "恶意刷屏", "坚决举报"),
	},
	settings: {
		days: ONCE,
		goal: ["CG_SETTING_SYSTEM", "CG_SETTING_SOUND"],
		run: trip(toCard, "设置", "music/slider", "隐藏VIP等级", "隐藏VIP等级"),
	},
	friends: { system: System.friends, days: 1, goal: "CG_FRIEND_HEARTONETOUCH", run: friends },
	duel: {
		system: System.friends,
		days: 3,
		goal: "CG_COMBAT_BEGIN",
		run: trip(toFriends, "FriendPanel/list/#0/head?", "btn_QieCuo", agree, fight),
	},
	"private chat": {
		system: System.friends,
		days: 9,
		goal: "CG_CHAT",
		run: trip(toFriends, "FriendPanel/list/#0/chatBtn?", write("在吗"), "sendBtn"),
	},
	"farewell to a friend": {
		system: System.friends,
		days: 12,
		goal: "CG_FRIEND_DEL",
		run: trip(toFriends, "footers/deleteBtn?", "FriendPanel/list/#1/deleteBtn?", agree),
	},
	chat: {
		system: System.chat,
		days: 3,
		// A function and not a fixed value, because the level rises during the run and has to be
		// read afresh.
		isDue: () => Hero.roleBase.lv >= 20,
		goal: "CG_CHAT",
		run: trip(toTown, "msg/btn", write("大家好"), "sendBtn"),
	},
	"hero comments": {
		system: System.heroes,
		days: 3,
		goal: "CG_HERO_LIKE",
		// The favourite is looked up when the step runs and not when this table is built, because
		// the player's heroes change from day to day.
		run: () => trip(() => toHero(favourites()[0], 1), "imgPingLun", "imgIsLike")(),
	},
	rankings: { system: System.rankings, days: 2, goal: "CG_BILLBOARD_AIM_GET", run: trip(toTown, "排行", followDots) },
	"war reports": {
		system: System.reports,
		days: 2,
		goal: "CG_WAR_REPORT_ADMIRE",
		run: trip(toTown, "战报", "WarReportPanel/list/#0/点赞?", "WarReportPanel/list/#0/收藏?"),
	},
	"new name": { days: ONCE, goal: "CG_ROLE_CHANGE_NAME", run: trip(toCard, "btn_UserName", "dice", "确定") },
	signature: {
		days: ONCE,
		goal: "CG_ROLE_CHANGE_BASEINFO",
		run: trip(toCard, "btn_UserSignature", write("天天开心"), "确定"),
	},
	feedback: { days: ONCE, goal: "CG_BUG_REPORT", run: trip(toCard, "反馈", write("很好玩", "谢谢你们"), "确定") },
	"gift code": {
		days: ONCE,
		goal: "CG_CDK",
		run: trip(toCard, "设置", "礼包兑换", write(social.codes[0].code), "确定"),
	},
	wardrobe: { days: 7, goal: "CG_ROLE_HEAD_SET", run: trip(toCard, "btn_chage", "heads/#1?", "apply?") },
} satisfies BotTasks;
