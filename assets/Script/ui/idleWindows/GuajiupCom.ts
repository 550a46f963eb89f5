import { Skeleton, View } from "#engine";
import { fillPlaces } from "../../comCom/rows";
import { GuajiupItemCom } from "./GuajiupItemCom";
import { IdleOffers } from "./IdleOffers";

export class GuajiupCom extends View({ light: Skeleton, rows: [GuajiupItemCom] }) {
	override onEnable() {
		this.light.play("animation", false, "idle");
		fillPlaces(this.rows, IdleOffers.takeIncrease(), (row, rise) => row.show(rise));
	}
}
