import { Skeleton, View } from "#engine";
import { GuajiupItemCom } from "./GuajiupItemCom";
import { IdleOffers } from "./IdleOffers";

export class GuajiupCom extends View({ light: Skeleton, rows: [GuajiupItemCom] }) {
	override onEnable() {
		this.light.play("animation", false, "idle");
		for (const [at, rise] of IdleOffers.takeIncrease()?.entries() ?? []) this.rows[at].show(rise);
	}
}
