/*
 * Shows a shop's name and icon and passes taps on as a "showShop" call.
 */
import { callHandler, Label, Sprite, Toggle, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { ShopInfo } from "../../net/NetData";

/** A tab that leads to a shop. */
export class ShopItemCom extends View({ label: Label, icon: Sprite }) {
	shopType = 0;

	/**
	 * The handler reads shopType at the time of the tap, so it may be set after isChosen.
	 */
	set isChosen(isChosen: boolean) {
		this.node.getOrAddComponent(Toggle).isChecked = isChosen;
		onClick(this.node, () => callHandler(this.node, "showShop", this.shopType));
	}

	show({ shopType, name, icon, isChosen }: ShopInfo & { isChosen: boolean }) {
		Object.assign(this, { shopType, isChosen });
		this.label.string = name;
		this.icon.path = `image/com/shop/sign${icon}`;
	}
}
