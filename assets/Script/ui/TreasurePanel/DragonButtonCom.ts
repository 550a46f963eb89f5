import { Node, View } from "#engine";
import { Hero } from "../../role/Hero";
import { BagData, type Price } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";

/** A button that shows what it costs, with a red dot if the player has all of that. */
export class DragonButtonCom extends View({ costs: [PriceCom], imgRedDot: Node }) {
	#cost: readonly Price[] = [];

	get isHeld() {
		return !BagData.lacking(this.#cost);
	}

	/** Hides the button if `cost` is undefined. */
	show(cost?: readonly Price[]) {
		this.#cost = cost ?? [];
		this.node.active = !!cost;
		for (const [i, label] of this.costs.entries()) {
			label.price = cost?.at(i);
			label.node.active = !!label.price;
		}
		this.#drawDot();
	}

	override onEnable() {
		for (const { changed } of [Hero, BagData]) this.watch(changed, this.#drawDot);
	}

	readonly #drawDot = () => {
		this.imgRedDot.active = this.isHeld;
	};
}
