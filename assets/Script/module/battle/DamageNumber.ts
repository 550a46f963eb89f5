import { assign, Label, Node, Sprite, Tween } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { styles } from "../../ui/kit/styles";
import { toRealTime } from "./frightUtils";

const FOLDER = "image/imageNumber";
/** The path of the atlas with the digits for damage and healing. */
export const DIGITS = `${FOLDER}/imageNumber`;
const FADES = 250;
const RISE = 34;
const CRITICAL = { fontSize: 34, lineHeight: 44, color: "#ffe24a", outlineColor: "#8a1212", outlineWidth: 4 };

// biome-ignore format: a table
const looks = {
	gain: { type: "LvSe", size: 0.66, angle: 0 },
	critical: { type: "HongSe", size: 0.98, angle: 7 },
	buff: { type: "ZSe", size: 0.6, angle: 0 },
	loss: { type: "huise", size: 0.7, angle: 0 },
};

/**
 * The number over a unit that shows its damage or healing. It adds up successive changes of the same sign in one frame
 * of the battle, and is destroyed after it has faded out.
 */
export class DamageNumber extends Node {
	static readonly ImageNumberWidth = 40;

	/** How long it is visible before it fades out, in milliseconds of the battle's time. */
	stays = 1000;
	/** The total that the number shows. Negative is damage. */
	lastNumber = 0;
	/** The index of the battle's frame that `lastNumber` belongs to. */
	lastActive = 0;
	type = "";
	currentValue = "";
	readonly #row = this.addChild(new Node("digits"));
	readonly #digits: Sprite[] = [];
	#word?: Node;

	constructor() {
		super("DamageNumber");
	}

	/** Half of the number's width, in pixels. */
	get reach() {
		return this.#row.width / 2;
	}

	setValue(value: number, isCritical = false, fromBuff = false, frame = this.lastActive) {
		if (frame !== this.lastActive || value * this.lastNumber < 0) this.lastNumber = 0;
		this.lastActive = frame;
		this.lastNumber += value;
		const total = Math.floor(this.lastNumber);
		const look = total > 0 ? looks.gain : isCritical ? looks.critical : fromBuff ? looks.buff : looks.loss;
		this.type = look.type;
		this.currentValue = total > 0 ? `+${total}` : String(Math.abs(total));
		this.#write(look === looks.critical);

		const row = this.#row;
		row.resize(this.currentValue.length * DamageNumber.ImageNumberWidth * look.size, 0);
		assign(row, { scale: look.size * (total > 0 ? 0.4 : 1.8), angle: look.angle, y: 0, opacity: 255 });
		Tween.to(row, { scale: look.size }, 170, total > 0 ? "backOut" : "cubicOut", null, 0, true);
		Tween.to(row, { y: RISE }, toRealTime(this.stays) + FADES, "quadOut");
		Tween.to(row, { opacity: 0 }, FADES, null, () => this.destroy(), toRealTime(this.stays));
	}

	#write(isCritical: boolean) {
		const { currentValue: text, type } = this;
		while (this.#digits.length < text.length) this.#digits.push(this.#row.addChild(new Node()).addComponent(Sprite));
		for (const [at, digit] of this.#digits.entries()) {
			digit.path = text[at] ? `${FOLDER}/zd_artT_${type}${text[at]}` : "";
			digit.node.x = (at - (text.length - 1) / 2) * DamageNumber.ImageNumberWidth;
		}
		if (isCritical && !this.#word) {
			this.#word = this.#row.addChild(assign(new Node("critical"), { y: 54 }));
			this.#word.addComponent(Label, { string: LangManager.getLang("暴击") }).look = { ...styles.title, ...CRITICAL };
		}
		if (this.#word) this.#word.active = isCritical;
	}
}
