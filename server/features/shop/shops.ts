/*
 * Keeps a shelf of goods per player and shop, and handles queries, refreshes and purchases. No
 * timer restocks a shop: `shelfOf` compares the shelf's end with the current time whenever a page
 * or a purchase needs it, and calls `restock` if the shelf is out of date. The last queried shop
 * is remembered for the session, so that `newDay` can send its page again. Rules change state
 * before their last check, and rely on a refusal undoing the whole request.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { GOODS, ItemData, ShopInfo } from "../../../assets/Script/net/NetData";
import { LimitType, REFRESHABLE, RESTOCKED_WHEN_SOLD_OUT } from "../../../assets/Script/ui/shop/RefreshDefine";
import { shops, table } from "../../../catalogue";
import { dayStart, HOUR, WEEK, weekly } from "../../calendar";
import { count as countDeed } from "../../common/counters";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { pickWeighted } from "../../random";
import { roleState, sessionState } from "../../world/state";
import { gain, spend } from "../items/goods";
import { itemData } from "../items/itemData";
import { demandOpen } from "../town/systems";

type Shop = (typeof shops.shops)[number];

/**
 * One shop as one player sees it. A restock replaces the whole object, which also sets the
 * purchase counts back to zero.
 */
interface Shelf {
	goods: number[];
	/**
	 * Purchases since the last restock, by ware id. A ware that has no entry counts as 0.
	 */
	bought: Record<number, number | undefined>;
	/** The time at which the shop gets new goods; 0 stands for never. */
	until: number;
}

const wares = table("ware", shops.goods);
const shelvesOf = roleState("shops", () => ({ shelves: {} as Record<number, Shelf | undefined> }));
/**
 * Type 0 means that the player hasn't opened a shop in this session.
 */
const sessionOf = sessionState("shop", () => ({ type: 0 }));
const freeRefreshes = limit("free shop refreshes", today);
const paidRefreshes = limit("paid shop refreshes", today, "今日刷新次数已用完");

const isExchange = (shop: Shop) => shop.mainType === 0;
const isWeekly = (shop: Shop) => shop.hours * HOUR === WEEK;

function shopOf(type: number) {
	const shop = shops.shops.find((row) => row.type === type);
	demand(shop, "商店不存在");
	return shop;
}

/** When the shop gets new goods. The times don't depend on the player, so that a weekly limit ends with the week. */
function nextDelivery(shop: Shop, now: number) {
	if (shop.hours === 0) return 0;
	if (isWeekly(shop)) return weekly(1, 0)(now, 0);
	const hour = new Date(now * 1000).getHours();
	// Restocking hours are counted from midnight in the server's time zone. If `hours` is 6, then
	// 13 o'clock gives 13 - 1 + 6 = 18, and 20 o'clock gives 20 - 2 + 6 = 24, the end of the day.
	return dayStart(now, 0, hour - (hour % shop.hours) + shop.hours);
}

/**
 * Draws by weight without putting wares back, so no ware appears twice; the shelf stays shorter if
 * the wares run out before the slots. With 0 slots the loop doesn't run and the shop shows all its
 * wares.
 */
function restock({ role, world, now }: Player, shop: Shop) {
	let left = wares.all.filter((ware) => ware.shop === shop.type);
	const goods = shop.slots > 0 ? [] : left.map(({ id }) => id);
	while (goods.length < shop.slots && left.length > 0) {
		const drawn = pickWeighted(left, ({ weight = 1 }) => weight, world.random);
		goods.push(drawn.id);
		left = left.filter((ware) => ware !== drawn);
	}
	const shelf: Shelf = { goods, bought: {}, until: nextDelivery(shop, now) };
	shelvesOf(role).shelves[shop.type] = shelf;
	return shelf;
}

function shelfOf(player: Player, shop: Shop) {
	const shelf = shelvesOf(player.role).shelves[shop.type];
	// A stored shelf may name a ware that the catalogue doesn't have. Such a shelf is replaced as
	// a whole, because the page and the purchase look up its wares by id.
	const stands = shelf && (shelf.until === 0 || player.now < shelf.until) && shelf.goods.every(wares.find);
	return stands ? shelf : restock(player, shop);
}

const infoOf = ({ type, mainType, refreshType, name }: Shop) =>
	ShopInfo.of({ shopType: type, mainType, icon: type, refreshType, name });

function shopPage(player: Player, shop: Shop) {
	const shelf = shelfOf(player, shop);
	const limitType = shop.hours === 0 ? LimitType.never : isWeekly(shop) ? LimitType.weekly : LimitType.withTheGoods;
	const goods = shelf.goods.map(wares.get).map(({ id, item, price, limit, discount = 0 }, order) => {
		const sold = itemData(item[0], item[1]);
		return GOODS.of({
			itemData: sold,
			itemIndex: id,
			needItem: itemData(price[0], price[1]),
			nowBuy: shelf.bought[id] ?? 0,
			maxCanBuy: limit,
			zhekou: discount,
			order,
			rare: sold.rare,
			limitType,
		});
	});
	const [price] = shop.price;
	// Without a restocking time `until` is 0, the difference is negative and the page says 0
	// seconds. Otherwise a part of a second is rounded up, so that the countdown doesn't end
	// before the goods change.
	return message(
		"GC_SHOP_QUERY",
		shops.shops.filter(({ mainType }) => mainType === shop.mainType).map(infoOf),
		infoOf(shop),
		goods,
		price ? itemData(price[0], price[1]) : new ItemData(),
		Math.max(0, Math.ceil(shelf.until - player.now)),
		shop.free - freeRefreshes.used(player, shop.type),
		shop.free,
		paidRefreshes.used(player, shop.type),
		shop.paid,
	);
}

export const shopsFeature: Feature = {
	newDay(player) {
		const { type } = sessionOf(player);
		if (type > 0) player.send(shopPage(player, shopOf(type)));
	},
	rules: {
		CG_SHOP_QUERY(player, type) {
			player.send(shopPage(player, shopOf(type)));
			// Stored after `shopOf` has accepted the type, so `newDay` doesn't meet an unknown
			// shop.
			sessionOf(player).type = type;
		},
		CG_SHOP_REFRESH(player, type) {
			const shop = shopOf(type);
			demandOpen(player, System.shop);
			demand(REFRESHABLE.includes(shop.refreshType), "这家商店不能刷新");
			if (freeRefreshes.used(player, type) < shop.free) freeRefreshes.take(player, shop.free, type);
			else {
				// A paid limit of 0 means no limit. The refresh is counted before it is paid for,
				// and a failed payment takes the count back.
				paidRefreshes.take(player, shop.paid || Infinity, type);
				spend(player, shop.price);
			}
			restock(player, shop);
			player.send(shopPage(player, shop));
		},
		CG_SHOP_BUY(player, type, index, id, count) {
			const shop = shopOf(type);
			demandOpen(player, isExchange(shop) ? System.fateSummon : System.shop);
			// The count multiplies both price and goods, so a negative one would turn the purchase
			// round.
			demand(count > 0, "数量无效");
			const { goods, bought } = shelfOf(player, shop);
			// `shelfOf` may have restocked just now, so the client's page can be out of date.
			// Index and item id must both fit the present shelf.
			demand(goods.includes(index) && wares.get(index).item[0] === id, "商品已经换新，请重新选择");
			const { item, price, limit } = wares.get(index);
			// Written before the limit is checked: with a limit of 5 and 3 bought, 3 more give 6,
			// and the refusal restores the 3.
			bought[index] = (bought[index] ?? 0) + count;
			demand(bought[index] <= limit, "超过限购数量");
			spend(player, [[price[0], price[1] * count]]);
			gain(player, [[id, item[1] * count]]);
			countDeed(player, "buy", count);
			// This purchase is already counted here, so buying the last piece restocks the shop at
			// once.
			const isSoldOut = goods.every((ware) => (bought[ware] ?? 0) >= wares.get(ware).limit);
			if (isSoldOut && !isExchange(shop) && RESTOCKED_WHEN_SOLD_OUT.includes(shop.refreshType)) restock(player, shop);
			player.send(message("GC_SHOP_BUY", type, itemData(id, item[1] * count)));
		},
	},
};
