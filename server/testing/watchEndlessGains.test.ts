/*
 * Checks from two sides that goods can't be had for nothing without end. The first test bends
 * prices in the catalogue and expects the request that opens a loop to throw. The second sends
 * rewarding requests twice and expects the repeat to be refused and to leave the bag alone.
 */
import { expect, onTestFinished, test } from "vitest";
import type { RequestName } from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { Writer } from "../../assets/Script/net/wire/Writer";
import { items, shops } from "../../catalogue";
import { bagOf } from "../features/items/bag";
import { Item } from "../features/items/itemData";
import type { Connection } from "../Player";
import { TestWorld } from "./TestWorld";

test("each test world finds goods without a price, and goods that sell for more than they cost", async () => {
	const world = new TestWorld();
	const { player } = await world.join("ann", "gold 1000", "item 115 9");
	const [{ item, price }] = shops.quickBuy;
	const row = items.get(item);
	// Copies the price, because the test splices the array in place. The catalogue is shared with
	// other tests in this file, so both values are put back at the end.
	const [usualPrice, usualSale] = [[...price], row.sell];
	const send = (name: "CG_ITEM_BUY_DO" | "CG_BAG_ITEM_SELL", count: number) => () =>
		world.game.receive(player.connection as Connection, new Writer(64).frame(requests[name], [item, count]));
	onTestFinished(() => {
		price.splice(0, 2, ...usualPrice);
		row.sell = usualSale;
	});

	price.splice(0, 2, Item.gold, 0);
	expect(send("CG_ITEM_BUY_DO", 1)).toThrow(/CG_ITEM_BUY_DO .* without end/);
	// Buying at 10 and selling at 4 is a loss: three pieces cost 30 and bring 12.
	price.splice(1, 1, 10);
	row.sell = 4;
	for (const trade of [send("CG_ITEM_BUY_DO", 1), send("CG_BAG_ITEM_SELL", 3)]) expect(trade).not.toThrow();
	// Now three pieces cost 30 and bring 33. The purchase remembered from the loop above is paired
	// with this sale, so the sale throws and the message names both requests.
	row.sell = 11;
	expect(send("CG_BAG_ITEM_SELL", 3)).toThrow(/CG_ITEM_BUY_DO .* and CG_BAG_ITEM_SELL .* without end/);
});

test.each<[RequestName, unknown[], ...string[]]>([
	["CG_FUWEN_FENJIE", [80001, 1], "item 80001"],
	["CG_EQUIP_FEN_JIE_DO", [[1]], "item 20101"],
	["CG_MAIL_ALL_GET", [], "mail 2"],
	["CG_QQ_TEQUAN_VIP_XINSHOU_GET", [0, 1]],
	["CG_ABS_ACT_MANGHE_MR_GET", [1]],
	["CG_HERO_GROWUP_TASK_GET", [1]],
	["CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK", [2, 164], "count 13 30"],
	["CG_UNION_LIVENESS_REWARD_GET", [1], "guild", "count 34 2"],
])("%s %j pays only once", async (request, values, ...commands) => {
	const ann = await new TestWorld().join("ann", "level 60", ...commands);
	const send = async () => {
		const { toasts } = await ann.request(request, ...(values as never));
		return { toasts, bag: JSON.stringify(bagOf(ann.player.role)) };
	};
	const before = JSON.stringify(bagOf(ann.player.role));
	// The second request starts only after the first has been answered and its bag written down as
	// text, which later changes can't alter.
	const [first, second] = [await send(), await send()];
	expect(first.toasts).toEqual([]);
	expect(first.bag).not.toBe(before);
	expect(second.toasts).toHaveLength(1);
	expect(second.bag).toBe(first.bag);
});
