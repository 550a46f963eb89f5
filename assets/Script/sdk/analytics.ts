/*
 * Turns a login or a charge into records for AppsFlyer and Facebook, added in pairs. `record`
 * takes the message name first and returns a function that adds the type and the data. Nothing is
 * sent here, and an event that matches no condition gives an empty list.
 */
import { Editions } from "../configs/Editions";
import { Global } from "../Global";

const record =
	(msg: string) =>
	(type: string, data: object = {}) => ({ identify: Editions.frameTag, msg, type, data });
const appsFlyer = record("trackAppsflyerEvent");
const facebook = record("trackFbAppEvent");

/**
 * Returns the analytics records for a purchase or for certain logins. They are sent to the page that embeds the game.
 */
export function analyticsRecords(kind: string, first: number, second: number, id: string) {
	const content = {
		fb_content_type: "type1",
		fb_content: [{ id }],
		fb_content_id: id,
		fb_currency: Global.GLOBAL_REGION,
	};
	const records = [];
	if (kind === "login" && first === 2) {
		records.push(appsFlyer("af_add_payment_info"), facebook("fb_mobile_add_payment_info", { fb_success: 1 }));
	}
	if (kind === "login" && first === 7) {
		records.push(appsFlyer("af_add_to_cart"), facebook("fb_mobile_add_to_cart", content));
	}
	// The limit applies to `second`, while `first` is the revenue below. With 101 there are four
	// records, with 100 only two. This pair has to come before the purchase, an order that a test
	// checks.
	if (kind === "charge" && second > 100) {
		records.push(appsFlyer("af_rate"), facebook("fb_mobile_add_to_wishlist", content));
	}
	if (kind === "charge") {
		const sale = { af_revenue: first, af_currency: "USD", af_content_type: "category_a", af_content_id: id };
		const goods = { amount: first, fb_currency: "USD", fb_content_type: "product", fb_content: [{ id, quantity: 1 }] };
		records.push(appsFlyer("af_purchase", sale), facebook("fb_mobile_purchase", goods));
	}
	return records;
}
