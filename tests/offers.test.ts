// What is for sale, also on servers whose records fill in other fields than ours.
import { expect, test, vi } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import {
	BuyItem,
	ItemData,
	MonthCardData,
	NdCustomNet,
	PremiumGift,
	RoleSystemNet,
	TequanShopNet,
	VipPowerNet,
} from "../assets/Script/net/NetData";
import type { RequestName } from "../assets/Script/net/wire/protocol";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { discountOf } from "../assets/Script/ui/shop/discount";
import { message } from "../server/message";
import { type Stranger, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const money = BuyItem.of({ buyID: 33, cost: 45, region: "CN" });
const ticket = ItemData.of({ id: 115, icon: 115, cnt: 3 });

const free = PremiumGift.of({ id: 99, item: [ticket], maxCnt: 1 });

const giftsFor = (price: ItemData): Stranger => ({
	GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, ...rest) => [
		message(
			"GC_ABS_ACT_PREMIUM_GIFT_QUERY",
			gifts.map((gift) => PremiumGift.of({ ...gift, buyMsg: [], needItem: [price] })),
			...rest,
		),
	],
});

test.each<[offer: string, stranger: Stranger, way: Step[], button: string, price: string, request?: RequestName]>([
	[
		"a noble's pack, for money",
		{
			GC_TEQUANSHOP_QUERY: (packs) => [
				message(
					"GC_TEQUANSHOP_QUERY",
					packs.map((pack) => TequanShopNet.of({ ...pack, needZuanshi: 0, buyItem: [money] })),
				),
			],
		},
		[{ open: 3304 }],
		"pack1/buy",
		"￥45",
	],
	[
		"the festival's own choice, for money",
		{
			GC_ABS_ND_CUSTOM_QUERY: ([{ first, second, third, ...gift }]) => {
				const chosen = { one: first.slice(0, 1), two: second.slice(0, 1), three: third.slice(0, 1) };
				return [
					message("GC_ABS_ND_CUSTOM_QUERY", [NdCustomNet.of({ ...gift, ...chosen, price: 0, buyItem: [money] })]),
				];
			},
		},
		[{ open: 5000 }, "私人定制"],
		"GuoqingdingzhiPre/buy",
		"￥45",
	],
	["a special gift, for an item", giftsFor(ticket), [{ open: 3305 }], "gift1/buy", "3", "CG_ABS_ACT_PREMIUM_GIFT_BUY"],
	[
		"a merger's gift, for an item",
		giftsFor(ticket),
		[{ open: 5020 }, "合服礼盒"],
		"gift1/buy",
		"3",
		"CG_ABS_ACT_PREMIUM_GIFT_BUY",
	],
	[
		"a hero's gift, for many diamonds",
		giftsFor(ItemData.of({ id: 102, icon: 102, cnt: 300 })),
		[{ gm: "diamonds 900" }, { open: 3706 }],
		"buyType2",
		"300",
		"CG_ABS_ACT_PREMIUM_GIFT_BUY",
	],
])("an offer costs what its record fills in: %s", async (_, stranger, way, button, price, request) => {
	const game = await startGame({ stranger });
	const pay = vi.spyOn(ChannelSdk, "pay");
	await walk(game, [{ gm: "level 30" }, { gm: "item 115 9" }, 4000, ...way, { until: button }]);
	expect(game.texts(button)).toContain(price);
	await walk(game, [button]);
	expect([pay.mock.calls.length, request ? game.requests(request).length : 0]).toEqual(request ? [0, 1] : [1, 0]);
	pay.mockRestore();
});

test("a ware's discount comes in tenths or hundredths of its price, and none has no badge", () => {
	expect([0, 8, 75, 100].map((zhekou) => discountOf({ zhekou }))).toEqual([0, 8, 7.5, 0]);
});

test("a VIP gift of the own level is asked about, whatever its state", async () => {
	const game = await startGame({
		stranger: {
			GC_VIP_POWER_QUERY: (power, states) => [
				message("GC_VIP_POWER_QUERY", VipPowerNet.of({ ...power, libaoState: 0, libaoPriceOld: 0 }), states),
			],
		},
	});
	await walk(game, [{ gm: "vip 2" }, { gm: "diamonds 9000" }, { open: 3102 }, "buyBtn", { until: "~钻石购买？" }]);
	expect([game.requests("CG_VIP_LIBAO_BUY"), game.find("former")]).toEqual([[], undefined]);
	await walk(game, ["否", "next", { until: "VIP3特权" }, "buyBtn", { until: "VIP3才能购买" }]);
});

test("a month card that runs pays its diamonds and is not sold again, also in state 0", async () => {
	const game = await startGame({
		stranger: {
			GC_MONTH_CARD_QUERY: (cards, ...rest) => [
				message(
					"GC_MONTH_CARD_QUERY",
					cards.map((card) => MonthCardData.of({ ...card, get: 0, state: 0 })),
					...rest,
				),
			],
		},
	});
	await walk(game, [{ gm: "buy 21" }, 1500, { tap: [100, 100] }, { open: 3303 }]);
	await walk(game, [{ until: "card1/30天" }, "card1/领取钻石"]);
	expect([game.requests("CG_MONTH_CARD_GET"), game.find("card2/领取钻石")]).toEqual([[[1]], undefined]);
});

test("the store's gifts go to the page that has asked, and after a late payment to the one that has them", async () => {
	const game = await startGame({
		stranger: {
			GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, start, end, _panel, ...rest) => [
				message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", [...gifts, free], start, end, 3103, ...rest),
			],
		},
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3100 }, "每日礼包", { until: "限购(1/1)" }]);
	const daily = game.texts("RechargePanel/list");
	await walk(game, ["每周礼包", { until: "限购(2/2)" }, { gm: "buy 33" }, { until: "限购(1/2)" }]);
	await walk(game, [1500, { tap: [20, 20] }, "每日礼包", { gm: "buy 33" }, 1500]);
	expect(game.texts("RechargePanel/list")).toEqual(daily);
});

test("without any day of double rewards none is announced", async () => {
	const game = await startGame({
		stranger: {
			GC_ROLESYSTEM_QUERY: (systems) => [
				message(
					"GC_ROLESYSTEM_QUERY",
					systems.map((system) => RoleSystemNet.of({ ...system, doubleDay: 0 })),
				),
			],
		},
	});
	await walk(game, [{ gm: "level 16" }, PanelManager.openWelfareDayPanel, 1000]);
	expect(PanelManager.isOpened("WelfareDayPanel")).toBe(false);
	await walk(game, ["task", "活动日历", { until: "公会战" }]);
	expect(game.texts("TaskPanel")).not.toContain("×2");
});
