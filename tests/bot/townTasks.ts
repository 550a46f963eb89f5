// The bot's tasks that collect and buy things in the town and on the idle screen.
import { System } from "../../assets/Script/configs/SystemDefine";
import { EquipData } from "../../assets/Script/ui/bag/EquipData";
import { BannerData } from "../../assets/Script/ui/mainpanel/BannerData";
import { ShopData } from "../../assets/Script/ui/shop/ShopData";
import { operations, shops } from "../../catalogue";
import { Item } from "../../server/features/items/itemData";
import { agree, backTo, tap, tapDot, tapIf, until, wait } from "./actions";
import type { BotTask, BotTasks } from "./BotTask";
import { toBag, toField, toTown, trip } from "./navigation";
import { hasDot, held, isAt, shows } from "./observe";
import { claimAll, followDots } from "./routines";

const WHEEL_TICKET = 120;
const DEW = 143;
const REBIRTH_STONE = 132;
/** How many of these items the bot keeps in reserve. To get them, it also pays diamonds. */
const SUPPLIES = new Map([
	[DEW, 5],
	[REBIRTH_STONE, 3],
]);
const SPARE_DIAMONDS = 300;
/** All shops except the exchanges. The exchanges are in another window. */
const market = shops.shops.filter(({ mainType }) => mainType > 0);

/** Returns a task that taps a red dot at an icon in the town, then follows the dots inside. */
const dotted = (icon: string, goal: BotTask["goal"]): BotTask => ({
	goal,
	run: trip(toTown, () => tapDot(`MainUIPanel/${icon}`), followDots),
});

async function bounties() {
	await toField();
	await tap("guajiPanel/悬赏");
	await claimAll();
	for (let sent = 0; sent < 6 && (await tapIf("RewordPanel/派遣", "一键上阵", "出发")); sent++)
		if (isAt("ActivetePanel")) return;
}

async function toBanner(at: number) {
	await toTown();
	const watch = async () => {
		await wait(2000, 2);
		// Go back to the town again, because a screen that the last task has requested may only have opened now.
		await toTown();
	};
	await until(`banner ${at}`, () => BannerData.bannerIndex === at, watch, 60);
	await wait();
	await tap("bannerPg");
}

/** Opens each event when its banner appears, and takes what is free or paid with the event's own items. */
async function banners() {
	for (const at of BannerData.bannerlist.keys()) {
		await toBanner(at);
		await tapIf("pray");
		if (held(operations.blindBox.item) > 0) await tapIf("立即下单");
		await followDots();
	}
}

/** Steps that buy or choose something in an event. Each of these lists only fits some events. */
const deals = [
	["goods/#0/priceTag?", "ShopBuyEquitPanel/btn3?"],
	["英雄礼盒?", "list/#0/box?"],
	["命运链接?", "选择英雄?", "HeroActcsSelectPanel/list/#1?", "确认选择?", "list/#0/领取?"],
	["私人定制?", "slot1?", "slot1/options/#1?", "slot2/options/#0?", "slot3/options/#1?", "保存选择?", "buy?"],
];
let nextBanner = 0;

/** Opens the next event at each call, and tries all `deals` there. */
async function browse() {
	await toBanner(nextBanner++ % BannerData.bannerlist.length);
	for (const deal of deals) await trip(...deal)();
}

async function sellThing() {
	await trip(toBag, "tab/道具")();
	for (let place = 0; place < 12 && (await tapIf(`vir_list/#${place}`)); place++) {
		if (await tapIf("ItemGridTip/出售", "SellGridPanel/btn3")) return;
		await backTo("tab/道具");
	}
}

/**
 * Returns the index of the item to buy: a missing one of `SUPPLIES`, or else the most expensive one that costs no
 * diamonds. An item may cost at most a fifth of the gold.
 */
function choice(type: number) {
	const wares = [...(ShopData.shelves.get(type)?.wares ?? []).entries()].filter(([, ware]) => {
		const { id, cnt } = ware.needItem;
		const reserve = { [Item.diamonds]: SPARE_DIAMONDS, [Item.gold]: 4 * cnt }[id] ?? 0;
		return ware.nowBuy < ware.maxCanBuy && held(id) >= cnt + reserve;
	});
	const isMissing = ({ itemData: { id } }: (typeof wares)[0][1]) => held(id) < (SUPPLIES.get(id) ?? 0);
	const byPrice = wares
		.filter(([, { needItem }]) => needItem.id !== Item.diamonds)
		.sort(([, a], [, b]) => b.needItem.cnt - a.needItem.cnt);
	return (wares.find(([, ware]) => isMissing(ware)) ?? byPrice.at(0))?.[0];
}

async function goShopping() {
	await toTown();
	await tap("shop");
	for (const { type, name, mainType } of market) {
		await tap(`MainItemPre${mainType}`, `ShopTypeContainer/${name}`);
		for (let bought = 0; bought < 3; bought++) {
			const place = choice(type);
			if (place === undefined) break;
			await tap(`goodsContent/#${place}/priceTag`, "ShopBuyEquitPanel/btn3");
		}
	}
}

export const townTasks = {
	"idle income": { goal: "CG_BATTLE_HANG_GET", run: trip(toField, "guajiTimebtn", "GuajiTimeRewardPanel/btnClaim?") },
	sweep: {
		system: System.sweep,
		days: 1,
		goal: "CG_BATTLE_MOPUP_FIGHT",
		async run() {
			await toField();
			await tap("saodang");
			for (let sweeps = 0; sweeps < 3 && held(Item.diamonds) > 100; sweeps++) await tap("btnSweep");
		},
	},
	"online gifts": {
		goal: "CG_ONLINE_GET_REWARD",
		run: trip(toField, async () => hasDot("lineReward"), "lineReward/btnNode", "OnlineRewordPanel/take"),
	},
	"other bounties": {
		system: System.bounties,
		days: 7,
		isDue: () => held(Item.diamonds) > SPARE_DIAMONDS,
		goal: "CG_BARTASK_REFRESH",
		run: trip(toField, "guajiPanel/悬赏", "RewordPanel/refresh?", agree),
	},
	bounties: { system: System.bounties, days: 1, goal: "CG_BARTASK_GET_DO", run: bounties },
	"one letter": {
		days: 3,
		goal: "CG_MAIL_GET",
		run: trip(toTown, "email", "receiveButton?"),
	},
	mail: dotted("email", "CG_MAIL_ALL_GET"),
	tasks: dotted("task", "CG_DAILYTASK_GET_REWARD"),
	welfare: dotted("zjm_icon_FuLi", "CG_LOGIN_SIGN_GET_REWARD"),
	opening: dotted("zjm_icon_kaifu", ["CG_PRESENT_OPEN_SERVER_GIFT_GET", "CG_GET_MENGXIN_TASK"]),
	activities: dotted("zjm_icon_huodong", ["CG_ABS_365CARD_DRAW", "CG_ABS_ZHAN_BU_LUA_PAN_GET"]),
	"weekly events": dotted("zjm_icon_xianshihuodong", "CG_ABS_XS_REACH_GET"),
	"work pass": dotted("zjm_icon_dagong", "CG_HERO_GROWUP_TASK_GET"),
	"daily gift": {
		days: 1,
		goal: "CG_DAILY_LIBAO_FREE_GET",
		run: trip(toTown, "zuanshi/btnAdd", "每日特惠", "imgLuckyBag"),
	},
	"welfare gifts": {
		days: 7,
		isDue: () => held(Item.diamonds) > SPARE_DIAMONDS,
		goal: "CG_WELFARE_GIFT_BUY",
		run: trip(toTown, "zjm_icon_FuLi", "tabs/福利礼包?", "WelfarePanel/list/#0/buy?", agree),
	},
	"king card": { days: 1, goal: "CG_ABS_365CARD_DRAW", run: trip(toTown, "zjm_icon_huodong", "365王卡?", "collect?") },
	banners: { days: 1, goal: ["CG_ABS_ACT_GET_HERO_LOG_TASK", "CG_OPEN_SERVER_REACH_GET"], run: banners },
	events: {
		isDue: () => BannerData.bannerlist.length > 0,
		goal: ["CG_ABS_ACT_DROP_SHOP_BUY", "CG_ABS_ACT_PREMIUM_GIFT_BUY", "CG_ABS_ND_CUSTOM_CHOSE_ITEM"],
		run: browse,
	},
	gold: {
		system: System.gold,
		goal: "CG_JINBI_EXCHANGE_DO",
		run: trip(toTown, async () => shows("tongqian/hongdian"), "tongqian/btnAdd", "免费"),
	},
	shopping: { system: System.shop, days: 2, goal: "CG_SHOP_BUY", run: goShopping },
	wheel: {
		system: System.wheel,
		days: 1,
		isDue: () => held(WHEEL_TICKET) > 0,
		goal: "CG_ZHUANPAN_GET_REWARD",
		run: trip(
			toTown,
			"zjm_btn_xunbao",
			"btnWheel?",
			"luckyTypeBtn",
			() => wait(4000),
			"luckyOnceBtn",
			() => until("the wheel's prize", () => isAt("RewardCommonPanel")),
		),
	},
	divination: {
		system: System.divination,
		days: 1,
		goal: "CG_ZHANBU_BUY_CARD",
		run: trip(
			toTown,
			"zjm_btn_xunbao",
			() => wait(1500),
			"btnDeal",
			() => wait(2000),
			"offer1?",
		),
	},
	wishes: {
		system: System.divination,
		days: 10,
		goal: "CG_ZHANBU_HEART_HERO",
		run: trip(
			toTown,
			"zjm_btn_xunbao",
			() => wait(1500),
			"btnWishes",
			"heroes/list/#0?",
			"heroes/list/#2?",
			"确定?",
			() => backTo("btnDeal"),
			"hand/held1?",
			"出售?",
			agree,
		),
	},
	"hurried bounty": {
		system: System.bounties,
		days: 7,
		isDue: () => held(Item.diamonds) > SPARE_DIAMONDS,
		goal: "CG_BARTASK_QUICK_FINISH",
		run: trip(toField, "guajiPanel/悬赏", "RewordPanel/加速?", agree),
	},
	"selling a thing": { days: 9, goal: "CG_BAG_ITEM_SELL", run: sellThing },
	selling: {
		days: 5,
		goal: "CG_BAG_EQUIP_SELL_QUALITY",
		isDue: () => EquipData.pieces.size > 20,
		run: trip(toBag, "tab/装备", "一键出售", "绿色装备", "BagSellEquipPanel/btnSell?"),
	},
} satisfies BotTasks;
