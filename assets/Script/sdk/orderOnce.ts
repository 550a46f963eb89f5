import { Tap } from "../core/Tap";

/** The orders that are being placed, by the id of their goods. */
const orders = new Map<number, Promise<unknown>>();

/** Places an order, unless one for the same goods is pending. */
export function orderOnce(id: number, place: () => Promise<unknown>) {
	const order = orders.get(id) ?? place().finally(() => orders.delete(id));
	orders.set(id, order);
	Tap.trackPromise(order);
}
