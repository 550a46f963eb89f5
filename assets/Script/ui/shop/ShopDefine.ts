/*
 * Joins a currency sign chosen by region and a cost rounded to two decimals.
 */
import { LangManager } from "../../manager/LangManager";

/** Formats prices in real money. */
export const ShopDefine = {
	getPriceHead: (region: string) => (region === "CN" ? "￥" : LangManager.PriceChar),
	// 4.999 becomes 5, without padding zeros.
	getPriceNumber: ({ cost }: { cost: number }) => Math.round(cost * 100) / 100,
	getPrice: (offer: { cost: number; region: string }): string =>
		`${ShopDefine.getPriceHead(offer.region)}${ShopDefine.getPriceNumber(offer)}`,
};
