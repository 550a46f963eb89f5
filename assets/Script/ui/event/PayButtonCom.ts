import { Button, Label, Node, View } from "#engine";
import type { BuyItem } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { ShopDefine } from "../shop/ShopDefine";

/** Pays for an offer. Once that is bought or sold out, only its mark "sold" shows; without an offer nothing does. */
export class PayButtonCom extends View({ Background: Node, price: Label, sold: Node }) {
	#offer?: BuyItem;

	show(offer: BuyItem | undefined, isSold: boolean) {
		this.#offer = isSold ? undefined : offer;
		this.price.string = offer ? ShopDefine.getPrice(offer) : "";
		this.sold.active = isSold;
		this.Background.active = this.node.getOrAddComponent(Button).enabled = !!offer && !isSold;
	}

	override onEnable() {
		this.listen(this.node, "click", () => this.#offer && ChannelSdk.pay(this.#offer, 1));
	}
}
