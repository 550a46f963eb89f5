import { Button, Label, Sprite, type TextLook, View } from "#engine";
import { TouchHistory } from "../../core/TouchHistory";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { itemIcon } from "../grid/GridData";
import { ButtonFace } from "../kit/ButtonFace";
import { colors, styles } from "../kit/styles";
import { ShopDefine } from "../shop/ShopDefine";
import { BagData, type Price } from "./BagData";

/**
 * The look of an amount that the player can't pay. It has an outline, since red text is hard to read on a gold button.
 */
const UNAFFORDABLE = { color: colors.bad, outlineColor: styles.number.outlineColor, outlineWidth: 2 };

/** The icon and the amount of a price. The amount is red if the player can't pay it. */
export class PriceCom extends View({ icon: Sprite, num: Label }) {
	/** Whether the amount that the player has is shown, too, as in 12/30. */
	showsHeld = false;
	#price?: Price;
	#plain?: Pick<TextLook, keyof typeof UNAFFORDABLE>;

	/** Whether the button shows a price, so that a tap on it costs something. */
	static isOn(button: Button) {
		return button.node.getComponentsInChildren(PriceCom).some((com) => com.#isCharged && com.#button === button);
	}

	get price() {
		return this.#price;
	}
	/** The price to show. Undefined hides the icon and the amount. */
	set price(price: Price | undefined) {
		const wasCharged = this.#isCharged;
		this.#price = price;
		// Treat the button as a new one, because it was free until now: a second tap must not pay by accident.
		if (!wasCharged && this.#isCharged) TouchHistory.contentChanged(this.#button?.node ?? this.node);
		this.icon.node.active = this.num.node.active = !!price;
		const { parent } = this.num.node;
		// Some buttons have a background behind the price, in a node named "price". Show and hide it together with the
		// price.
		if (parent !== this.node && parent?.name === "price") parent.active = !!price;
		this.#draw();
	}

	override onEnable() {
		for (const { changed } of [Hero, BagData]) this.watch(changed, this.#draw);
	}

	get #button() {
		return this.node.getComponentInParents(Button);
	}

	get #isCharged() {
		return !!this.#price?.offer || !!this.#price?.cnt;
	}

	readonly #draw = () => {
		if (!this.#price) return;
		const { id, cnt, icon, offer } = this.#price;
		const amounts = this.showsHeld ? [BagData.getAmount(id), cnt] : [cnt];
		const hasIcon = cnt > 0 && !offer;
		this.icon.node.active = hasIcon;
		if (hasIcon) this.icon.path = itemIcon(icon || id);
		if (offer) this.num.string = ShopDefine.getPrice(offer);
		else this.num.string = cnt > 0 ? amounts.map(NumberText.numberFix).join("/") : LangManager.getLang("免费");
		this.#redden(!!BagData.lacking([this.#price]));
	};

	#redden(isShort: boolean) {
		if (isShort === !!this.#plain) return;
		const { color, outlineColor, outlineWidth } = this.num.look;
		this.num.look = this.#plain ?? UNAFFORDABLE;
		this.#plain = isShort ? { color, outlineColor, outlineWidth } : undefined;
		// Redraw the button, because it may have been disabled or enabled since `#plain` was saved.
		if (this.running) this.getComponent(ButtonFace)?.draw();
	}
}
