import { offers } from "../../catalogue";
import { daysBetween } from "../calendar";
import type { Terms } from "../Feature";
import { reward } from "../features/items/goods";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { roleState } from "../world/state";
import { count } from "./counters";
import { addCount, countIn, ever } from "./periods";

/** When each offer was last bought. */
const boughtAt = roleState("offers", () => ({}) as Record<number, number | undefined>);

/**
 * Several features may define terms for one offer. All their `check` and `start` functions run; of any other field, the
 * last one counts.
 */
const partsOf = ({ world }: Player, id: number) => world.features.flatMap((feature) => feature.offers?.[id] ?? []);
const termsOf = (player: Player, id: number): Terms => Object.assign({}, ...partsOf(player, id));

export const timesBought = (player: Player, id: number, period = ever) => countIn(player, `offer/${id}`, period);

/**
 * Returns 1 on the day of the last purchase, 2 on the next day and so on, even after the offer has ended. 0 if it was
 * never bought.
 */
export function dayOfPurchase(player: Player, id: number) {
	const since = boughtAt.peek(player)[id];
	return since === undefined ? 0 : Math.max(0, daysBetween(since, player.now) + 1);
}

/** Returns the day of a running offer: 1 on the day of the purchase, 0 if the offer isn't running. */
export function offerDay(player: Player, id: number) {
	const day = dayOfPurchase(player, id);
	return day > 0 && day <= (termsOf(player, id).days ?? 0) ? day : 0;
}

/** How often the offer can still be bought. */
export function offersLeft(player: Player, id: number) {
	const { limit = Infinity, period = ever } = termsOf(player, id);
	if (offerDay(player, id) > 0 || !period.isRunning(player)) return 0;
	return Math.max(0, limit - timesBought(player, id, period));
}

/** Returns the offer if the player can buy it now, or refuses. */
export function offerOnSale(player: Player, id: number) {
	const offer = offers.find(id);
	demand(offer, "商品不存在");
	demand(offerDay(player, id) === 0, "已经购买，正在生效中");
	demand(offersLeft(player, id) > 0, "已达到购买上限");
	for (const terms of partsOf(player, id)) terms.check?.(player);
	return offer;
}

/** Delivers an offer that was paid for. Refuses if the player can't buy it now. */
export function buy(player: Player, id: number) {
	const { give, yuan } = offerOnSale(player, id);
	reward(player, termsOf(player, id).goods?.(player) ?? give);
	addCount(player, `offer/${id}`, 1);
	count(player, "recharge", yuan);
	boughtAt(player.role)[id] = player.now;
	for (const terms of partsOf(player, id)) terms.start?.(player);
}

const KEPT_ORDERS = 1000;
const ordersOf = roleState("orders", () => ({ delivered: [] as string[] }));

/** For a payment service, which may repeat an order if it got no answer. Delivers each order once. */
export function deliverOrder(player: Player, id: number, order: string) {
	const orders = ordersOf(player.role);
	if (orders.delivered.includes(order)) return;
	buy(player, id);
	orders.delivered = [order, ...orders.delivered].slice(0, KEPT_ORDERS);
}
