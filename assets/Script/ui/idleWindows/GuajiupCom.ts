import { View } from "#engine";
import { GuajiupItemCom } from "./GuajiupItemCom";
import { IdleOffers } from "./IdleOffers";

export class GuajiupCom extends View({ rows: [GuajiupItemCom] }) {
	override onEnable() {
		for (const [at, rise] of IdleOffers.takeIncrease()?.entries() ?? []) this.rows[at].show(rise);
	}
}
