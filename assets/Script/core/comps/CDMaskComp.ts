import { Component, Mask, Tween } from "#engine";

/** Uncovers its node as the hand of a clock would. */
export class CDMaskComp extends Component {
	#rotation = 360;
	#coolingTime = 0;

	/** The degrees that show, clockwise from the top. */
	get rotation() {
		return this.#rotation;
	}
	set rotation(degrees: number) {
		this.#rotation = degrees;
		const mask = this.getComponent(Mask) ?? this.node.addComponent(Mask, { shape: "sector" });
		// The mask's outline changes in every frame of a sweep.
		this.node.ownDrawList = true;
		mask.sweep = degrees / 360;
		mask.enabled = degrees < 360;
	}

	/** Writing it sweeps from the present rotation to the full circle in that many milliseconds. */
	get coolingTime() {
		return this.#coolingTime;
	}
	set coolingTime(milliseconds: number) {
		this.#coolingTime = milliseconds;
		Tween.to<CDMaskComp>(this, { rotation: 360 }, milliseconds, "linearNone", null, 0, true);
	}
}
