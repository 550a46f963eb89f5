import { assign, Label, Node, RichText, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { ItemData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { itemIcon } from "../grid/GridData";
import { GridLogic } from "../grid/GridLogic";
import { Stepper } from "../kit/Stepper";
import { heldText, TipHeadCom } from "../Tips/TipHeadCom";
import type { Price } from "./BagData";
import { PriceCom } from "./PriceCom";

/** What a dialog with a number input buys, sells or uses. */
export interface Deal {
	goods: ItemData;
	most: number;
	/** The initial number; 1 unless given. */
	first?: number;
	/** The price for buying `goods` once. */
	cost?: Price;
	/** What the player gets for one item. */
	income?: Price;
	act(count: number): void;
}

export const times = (price: Price, count: number): Price => ({
	id: price.id,
	icon: price.icon,
	cnt: price.cnt * count,
});

/** An item with a number input, and the total price or income. */
export class CountCom extends View({
	head: TipHeadCom,
	gridBox: Node,
	t1: Label,
	txtDesc: RichText,
	stepper: Stepper,
	txtMost: Node,
	cost: PriceCom,
	income: Node,
	icon: Sprite,
	price: Label,
}) {
	#deal?: Deal;

	show(deal: Deal) {
		const { goods, most, first = 1 } = deal;
		const data = GridLogic.create(goods);
		this.#deal = deal;
		this.head.showItem(data, heldText(data));
		if (deal.cost && goods.cnt > 1) this.t1.string = LangManager.getLangArg("{1}×{2}", [goods.name, goods.cnt]);
		this.txtDesc.string = data.desc1;
		assign(this.stepper, { min: Math.min(1, most), max: most, value: first });
		this.showTotal();
	}

	takeAll() {
		this.stepper.value = this.stepper.max;
		this.showTotal();
	}

	showTotal() {
		const { cost, income } = this.#deal ?? {};
		const { value, max } = this.stepper;
		this.txtMost.active = !!cost && value === max;
		this.cost.node.active = !!cost;
		this.cost.price = cost && times(cost, value);
		this.income.active = !!income;
		if (!income) return;
		this.icon.path = itemIcon(income.id);
		this.price.string = NumberText.numberFix(income.cnt * value);
	}
}
