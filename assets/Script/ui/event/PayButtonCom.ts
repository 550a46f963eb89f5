import { Button, Node, View } from "#engine";
import { BuyItem } from "../../net/NetData";
import type { Price } from "../bag/BagData";
import { buyFor, inMoney } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ButtonFace } from "../kit/ButtonFace";

/** Buys an offer; gold is for real money. Once that is bought or sold out, only its mark "sold" shows; without an offer nothing does. */
export class PayButtonCom extends View({ Background: Node, sold: Node }) {
	#buy?: () => void;

	/** `request` is for a price that is not real money. */
	show(cost: BuyItem | Price | undefined, isSold: boolean, request = () => {}) {
		const price = cost instanceof BuyItem ? inMoney(cost) : cost;
		const isOnSale = !!price && !isSold;
		this.#buy = isOnSale ? () => buyFor(price, request) : undefined;
		this.node.getOrAddComponent(PriceCom).price = price;
		this.node.getOrAddComponent(ButtonFace).color = price?.offer ? "gold" : "blue";
		this.sold.active = isSold;
		this.Background.active = this.node.getOrAddComponent(Button).enabled = isOnSale;
	}

	override onEnable() {
		this.listen(this.node, "click", () => this.#buy?.());
	}
}
