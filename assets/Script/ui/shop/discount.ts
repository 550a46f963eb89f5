import type { Label } from "#engine";
import { LangManager } from "../../manager/LangManager";

/** In tenths of the price: 7.5 is a quarter off. */
const isDiscount = (tenths: number) => tenths > 0 && tenths < 10;

/** A ware's discount in tenths of the price, 0 for none. Its record has tenths (8) or hundredths (80). */
export function discountOf({ zhekou }: { zhekou: number }) {
	const tenths = zhekou > 10 ? zhekou / 10 : zhekou;
	return isDiscount(tenths) ? tenths : 0;
}

/** Writes it on its badge, which shows only then. */
export function showDiscount(label: Label, tenths: number) {
	const { parent: badge } = label.node;
	if (badge) badge.active = isDiscount(tenths);
	label.string = LangManager.getLangArg("{1}折", [tenths]);
}
