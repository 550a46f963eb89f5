import { assign, Node, Tween, View } from "#engine";
import { RoundMoveComp } from "../../core/comps/RoundMoveComp";
import { MySoundManager } from "../../manager/MySoundManager";

export const NO_CAMP = -1;
const CAMPS = [1, 2, 3, 4, 5];
/**
 * `GODS` is the camp of the gods. It can only be chosen together with the next camp, the demons. `PAIR_HALF` is the
 * angle between the icon of either camp and the middle of both, in degrees.
 */
const [GODS, PAIR_HALF] = [4, 12.52];
const POINTER_START = 89.828;
/** The speeds of the rings, in degrees per second. */
const TURNS = { img1: 3.6, img3: -1.8, img4: -6, img5: 6, img6: -1.2 };

/**
 * The wheel on which the player chooses a camp for fate draws. The icons of the camps circle until one is chosen. Then
 * the pointer turns to it.
 */
export class FateWheelCom extends View({
	imgSelect: RoundMoveComp,
	iconSelectMagic: Node,
	curMagic4: Node,
	curMagic5: Node,
}) {
	camp = NO_CAMP;
	#rings: [Node, number][] = [];

	override onLoad() {
		this.#rings = Object.entries(TURNS).map(([name, speed]) => [this.node.get(name), speed]);
	}

	override update(seconds: number) {
		for (const [ring, speed] of this.#rings) ring.angle = (ring.angle + speed * seconds) % 360;
		this.imgSelect.node.angle = this.imgSelect.currentAngle - 90;
	}

	reset() {
		this.#mark(NO_CAMP);
		this.imgSelect.currentAngle = POINTER_START;
	}

	showXZMagic() {
		assign(this.node, { scale: 1.6, opacity: 0 });
		Tween.to(this.node, { scale: 1, opacity: 255 }, 260, "backOut", null, 200, true);
	}

	onBtnXZSelect(_touch: unknown, data: string) {
		const touched = Number(data);
		const camp = Math.min(touched, GODS);
		const angle = this.#icon(camp).currentAngle + (camp === GODS ? PAIR_HALF : 0);
		const from = this.imgSelect.currentAngle;
		const shortestWay = ((((angle - from) % 360) + 540) % 360) - 180;
		MySoundManager.playUISound("ding");
		this.#mark(camp);
		Tween.to(this.imgSelect, { currentAngle: from + shortestWay }, 420, "backOut");
	}

	#icon(camp: number) {
		return this.node.get(`icon${camp}`, RoundMoveComp);
	}

	#mark(camp: number) {
		this.camp = camp;
		Tween.clearAll(this.imgSelect);
		for (const one of CAMPS) this.#icon(one).isMove = camp === NO_CAMP;
		this.iconSelectMagic.active = camp !== NO_CAMP && camp < GODS;
		this.curMagic4.active = this.curMagic5.active = camp === GODS;
		if (camp === NO_CAMP) return;
		this.iconSelectMagic.position = this.#icon(camp).node.position;
		this.curMagic4.position = this.#icon(GODS).node.position;
		this.curMagic5.position = this.#icon(GODS + 1).node.position;
	}
}
