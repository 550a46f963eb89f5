import type { Label } from "#engine";
import { LangManager } from "../../manager/LangManager";

/** Whether the price is reduced. `tenths` is the reduced price in tenths of the normal one, so 7.5 means 25 % off. */
const isDiscount = (tenths: number) => tenths > 0 && tenths < 10;

/**
 * Returns the reduced price in tenths of the normal one, or 0 without a discount. Servers send tenths (8) or hundredths
 * (80).
 */
export function discountOf({ zhekou }: { zhekou: number }) {
	const tenths = zhekou > 10 ? zhekou / 10 : zhekou;
	return isDiscount(tenths) ? tenths : 0;
}

/** Writes the discount on its badge, and hides the badge if there is none. */
export function showDiscount(label: Label, tenths: number) {
	const { parent: badge } = label.node;
	if (badge) badge.active = isDiscount(tenths);
	label.string = LangManager.getLangArg("{1}折", [tenths]);
}
