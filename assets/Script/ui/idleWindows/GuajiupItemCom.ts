import { Label, Sprite, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { itemIcon } from "../grid/GridData";
import type { Rise } from "./IdleOffers";
import { perHour, perMinute } from "./rateText";

export class GuajiupItemCom extends View({ icon: Sprite, caption: Label, oldRate: Label, newRate: Label }) {
	show({ item, before, after }: Rise) {
		const rate = item.id === ItemId.fruit ? perHour : perMinute;
		this.icon.path = itemIcon(item.icon);
		this.caption.string = item.name;
		this.oldRate.string = rate(before);
		this.newRate.string = rate(after);
	}
}
