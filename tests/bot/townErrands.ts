// What is there to collect, in the town, on the idle stage and in the guild.
import { GuildManage } from "../../assets/Script/ui/guild/GuildManage";
import { BannerData } from "../../assets/Script/ui/mainpanel/BannerData";
import { CountdownData } from "../../assets/Script/ui/mainpanel/CountdownData";
import { Item } from "../../server/features/items/itemData";
import type { Errand, Errands } from "./Errand";
import { toField } from "./fightErrands";
import {
	backTo,
	claimAll,
	fight,
	followDots,
	hasDot,
	isAt,
	shows,
	tap,
	tapDot,
	tapIf,
	toTown,
	turnTo,
	until,
	wait,
} from "./hand";
import { held } from "./heroErrands";

/**
 * Item ids for `held`. They keep the bot from trying the wheel without a ticket and from ordering
 * a box without a key.
 */
const [WHEEL_TICKET, BLIND_BOX_KEY] = [120, 540];

/** An icon of the town, and whatever its dots lead to. */
const dotted = (icon: string, proof: Errand["proof"]): Errand => ({
	proof,
	async run() {
		await toTown();
		// Without a dot on the icon, the errand ends after the trip to the town.
		if (await tapDot(`MainUIPanel/${icon}`)) await followDots();
	},
});

/**
 * Returns a function for `run`, so nothing is tapped while the table below is built. `then` can
 * rely on the tap on `node` having come first.
 */
export const inTown = (node: string, then: () => Promise<unknown>) => async () => {
	await toTown();
	await tap(node);
	await then();
};

export const inGuild = (node: string, then: () => Promise<unknown>) => async () => {
	// Outside the guild, the way leads through the town to tab 6. Inside it, the bot only goes
	// back until `donation` can be reached, which leaves any guild window that a former errand
	// opened.
	if (!isAt("GuildMainPanel")) await toTown();
	if (isAt("GuildMainPanel")) await backTo("GuildMainPanel/donation");
	else await turnTo(6);
	await tap(`GuildMainPanel/${node}`);
	await then();
};

async function bounties() {
	await toField();
	await tap("guajiPanel/悬赏");
	await claimAll();
	// Sends at most six teams and stops at the first round in which the taps don't succeed. If
	// `ActivetePanel` comes up after a round, the errand ends at once instead of trying the next
	// bounty.
	for (let sent = 0; sent < 6 && (await tapIf("RewordPanel/派遣", "一键上阵", "出发")); sent++)
		if (isAt("ActivetePanel")) return;
}

async function friends() {
	// Expects the friend panel to be open already, since the `friends` errand opens it through
	// `inTown`. Only an empty list leads to requests, and `backTo` then returns to the panel that
	// the later steps need.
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

/** Each event as its banner comes by, with what it offers for nothing or for its own keys. */
async function banners() {
	// Each round starts from the town again, because the round before it ends on the screens of an
	// event.
	for (const at of BannerData.bannerlist.keys()) {
		await toTown();
		// Nothing here turns the banners, so the bot waits for the right one. If banner 2 is on
		// show and `at` is 1, it waits until the index comes round to 1. Tapping earlier would
		// open another event.
		await until(
			`banner ${at}`,
			() => BannerData.bannerIndex === at,
			() => wait(2000, 2),
			60,
		);
		await wait();
		await tap("bannerPg");
		await tapIf("pray");
		// The order is placed only with a key in the bag; `followDots` then takes what is marked
		// with a dot, key or not.
		if (held(BLIND_BOX_KEY) > 0) await tapIf("立即下单");
		await followDots();
	}
}

async function joinGuild() {
	await toTown();
	await turnTo(6);
	// The disappearance of `GuildListPanel` is the sign that a guild took the player in. If the
	// third one does, the loop ends before place 3. A place without a button is skipped, and after
	// eight places the bot gives up for now.
	for (let place = 0; place < 8 && isAt("GuildListPanel"); place++) await tapIf(`GuildListPanel/list/#${place}/~加入`);
}

/**
 * Entries with an inline `run` start on the idle stage or, like `gold`, look at the screen before
 * they tap. The others use the helpers and functions above.
 */
export const townErrands = {
	"idle income": {
		proof: "CG_BATTLE_HANG_GET",
		async run() {
			await toField();
			await tap("guajiTimebtn");
			await tapIf("GuajiTimeRewardPanel/btnClaim");
		},
	},
	sweep: {
		system: 1103,
		days: 1,
		proof: "CG_BATTLE_MOPUP_FIGHT",
		async run() {
			await toField();
			await tap("saodang");
			// The diamonds are counted again before each sweep, so the loop stops early once they
			// fall to 100. With exactly 100 at the start, there is no sweep.
			for (let sweeps = 0; sweeps < 3 && held(Item.diamonds) > 100; sweeps++) await tap("btnSweep");
		},
	},
	"online gifts": {
		proof: "CG_ONLINE_GET_REWARD",
		async run() {
			await toField();
			// The gift is taken with plain taps, so the dot has to show first that one is ready.
			if (hasDot("lineReward")) await tap("lineReward/btnNode", "OnlineRewordPanel/take");
		},
	},
	bounties: { system: 1104, days: 1, proof: "CG_BARTASK_GET_DO", run: bounties },
	mail: dotted("email", "CG_MAIL_ALL_GET"),
	tasks: dotted("task", "CG_DAILYTASK_GET_REWARD"),
	welfare: dotted("zjm_icon_FuLi", "CG_LOGIN_SIGN_GET_REWARD"),
	opening: dotted("zjm_icon_kaifu", ["CG_PRESENT_OPEN_SERVER_GIFT_GET", "CG_SEVENDAYGIFT_GET", "CG_GET_MENGXIN_TASK"]),
	activities: dotted("zjm_icon_huodong", ["CG_ABS_ACT_JIFEN_DRAW_BUY", "CG_ABS_ZHAN_BU_LUA_PAN_GET"]),
	"weekly events": dotted("zjm_icon_xianshihuodong", "CG_ABS_XS_REACH_GET"),
	"work pass": dotted("zjm_icon_dagong", "CG_HERO_GROWUP_TASK_GET"),
	"daily gift": {
		days: 1,
		proof: "CG_DAILY_LIBAO_FREE_GET",
		run: inTown("zuanshi/btnAdd", () => tap("每日特惠", "imgLuckyBag")),
	},
	banners: { days: 1, proof: ["CG_ABS_ACT_GET_HERO_LOG_TASK", "CG_OPEN_SERVER_REACH_GET"], run: banners },
	gold: {
		system: 103,
		proof: "CG_JINBI_EXCHANGE_DO",
		async run() {
			await toTown();
			// The dot is the condition for the 免费 button; without it the errand does nothing.
			if (shows("tongqian/hongdian")) await tap("tongqian/btnAdd", "免费");
		},
	},
	friends: { system: 205, days: 1, proof: "CG_FRIEND_HEARTONETOUCH", run: inTown("haoyou", friends) },
	shop: {
		system: 901,
		days: 1,
		proof: "CG_SHOP_BUY",
		run: inTown("shop", async () => {
			await tap("goodsContent/#0/priceTag");
			await tapIf("ShopBuyEquitPanel/btn3");
		}),
	},
	wheel: {
		system: 502,
		days: 1,
		// Since a ticket is certain here, `run` can tap the wheel without checking for one.
		isDue: () => held(WHEEL_TICKET) > 0,
		proof: "CG_ZHUANPAN_GET_REWARD",
		run: inTown("zjm_btn_xunbao", async () => {
			// The prize comes some time after the tap, so the errand lasts until its window is
			// there. Otherwise the next errand would begin while the wheel still turns.
			await tap("btnWheel", "luckyOnceBtn");
			await until("the wheel's prize", () => isAt("RewardCommonPanel"));
		}),
	},
	divination: {
		system: 502,
		days: 1,
		proof: "CG_ZHANBU_BUY_CARD",
		run: inTown("zjm_btn_xunbao", async () => {
			await wait(1500);
			await tap("btnDeal");
			await wait(2000);
			await tapIf("offer1");
		}),
	},
	guild: { system: 1001, isDue: () => !GuildManage.unionMsg, proof: "CG_UNION_APPLY_JOIN", run: joinGuild },
	donation: {
		system: 1003,
		days: 1,
		proof: "CG_UNION_DONATE_DO",
		run: inGuild("donation", async () => {
			// The button may be missing, but rewards can still be waiting behind dots, so
			// `followDots` runs in either case.
			await tapIf("捐献");
			await followDots();
		}),
	},
	"guild boss": {
		system: 1002,
		days: 1,
		proof: "CG_COMBAT_BEGIN",
		run: inGuild("boss", async () => {
			await tap("GuildBossPanel/btn2");
			await fight();
		}),
	},
	"guild war": {
		system: 1006,
		// The countdown text itself is the answer: an empty or missing text counts as not due.
		isDue: () => CountdownData.texts.ghz,
		proof: "CG_COMBAT_BEGIN",
		run: inGuild("war", async () => {
			await tap("进攻");
			// `fight` waits for a battle, so it is called only if an opponent could be challenged.
			if (await tapIf("GuildWarzhanjingongyilan/list/#0/挑战", "挑战")) await fight();
		}),
	},
	"guild tasks": { system: 1004, days: 1, proof: "CG_UNION_LIVENESS_REWARD_GET", run: inGuild("tasks", followDots) },
	"guild science": {
		system: 1001,
		days: 1,
		proof: "CG_UNION_TECHNOLOGY_LV_UP",
		run: inGuild("science", () => tapIf("skill1/升级")),
	},
	"red packets": {
		system: 1001,
		days: 1,
		proof: "CG_UNION_GET_RED_BAG",
		run: inGuild("packets", () => tapIf("packets/抢")),
	},
} satisfies Errands;
