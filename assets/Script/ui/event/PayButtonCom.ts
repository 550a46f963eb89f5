import { Button, Node, View } from "#engine";
import { BuyItem } from "../../net/NetData";
import type { Price } from "../bag/BagData";
import { buyFor, inMoney } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ButtonFace } from "../kit/ButtonFace";

/**
 * Buys an offer. The button is gold for real money. Once the offer is bought or sold out, only the mark "sold" is
 * visible.
 */
export class PayButtonCom extends View({ Background: Node, sold: Node }) {
	#buy?: () => void;

	/** `request` buys an offer that doesn't cost real money. */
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
