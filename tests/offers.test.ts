// Tests offers for money, items and diamonds. Their records have several fields for the price, of which our server uses
// only some.
import { expect, test, vi } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import {
	BuyItem,
	ItemData,
	NdCustomNet,
	PremiumGift,
	RoleSystemNet,
	TequanShopNet,
} from "../assets/Script/net/NetData";
import type { RequestName } from "../assets/Script/net/wire/protocol";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { discountOf } from "../assets/Script/ui/shop/discount";
import { message } from "../server/message";
import { type MessageReplacements, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const money = BuyItem.of({ buyID: 33, cost: 45, region: "CN" });
const ticket = ItemData.of({ id: 115, icon: 115, cnt: 3 });

const giftsFor = (price: ItemData): MessageReplacements => ({
	GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, ...rest) => [
		message(
			"GC_ABS_ACT_PREMIUM_GIFT_QUERY",
			gifts.map((gift) => PremiumGift.of({ ...gift, buyMsg: [], needItem: [price] })),
			...rest,
		),
	],
});

test.each<
	[
		offer: string,
		replaceMessages: MessageReplacements,
		way: Step[],
		button: string,
		price: string,
		request?: RequestName,
	]
>([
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
		"NoblePackPre/buy",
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
	[
		"a special gift, for an item",
		giftsFor(ticket),
		[{ open: 3305 }],
		"TeHuiItemPre/buy",
		"3",
		"CG_ABS_ACT_PREMIUM_GIFT_BUY",
	],
	[
		"a merger's gift, for an item",
		giftsFor(ticket),
		[{ open: 5020 }, "合服礼盒"],
		"HefuLiheItemPre/buy",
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
])("an offer has the price that its record contains: %s", async (_, replaceMessages, way, button, price, request) => {
	const game = await startGame({ replaceMessages });
	const pay = vi.spyOn(ChannelSdk, "pay");
	await walk(game, [{ gm: "level 30" }, { gm: "item 115 9" }, 4000, ...way, { until: button }]);
	expect(game.texts(button)).toContain(price);
	await walk(game, [button]);
	expect([pay.mock.calls.length, request ? game.requests(request).length : 0]).toEqual(request ? [0, 1] : [1, 0]);
	pay.mockRestore();
});

test("a discount is sent in tenths or hundredths of the price, and can be missing", () => {
	expect([0, 8, 75, 100].map((zhekou) => discountOf({ zhekou }))).toEqual([0, 8, 7.5, 0]);
});

test("without a day of double rewards, none is announced", async () => {
	const game = await startGame({
		replaceMessages: {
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
