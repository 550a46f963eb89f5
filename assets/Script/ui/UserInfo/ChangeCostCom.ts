import { Node, View } from "#engine";
import type { Price } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";

/** Shows what it costs to change the player's name or birthday. Shows nothing until the price is known. */
export class ChangeCostCom extends View({ free: Node, amount: PriceCom }) {
	show(price?: Price) {
		this.free.active = price?.cnt === 0;
		this.amount.node.active = !!price?.cnt;
		this.amount.price = price;
	}
}
