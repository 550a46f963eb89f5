import { Component, Mask, Tween } from "#engine";

/** Uncovers its node clockwise, like the display of a cooldown. */
export class CDMaskComp extends Component {
	#rotation = 360;
	#coolingTime = 0;

	/** The visible part of the node, in degrees clockwise from the top. */
	get rotation() {
		return this.#rotation;
	}
	set rotation(degrees: number) {
		this.#rotation = degrees;
		const mask = this.getComponent(Mask) ?? this.node.addComponent(Mask, { shape: "sector" });
		// Give the node its own draw list, because the mask changes in every frame of the animation.
		this.node.ownDrawList = true;
		mask.sweep = degrees / 360;
		mask.enabled = degrees < 360;
	}

	/** In milliseconds. Setting it uncovers the rest of the node in this time. */
	get coolingTime() {
		return this.#coolingTime;
	}
	set coolingTime(milliseconds: number) {
		this.#coolingTime = milliseconds;
		Tween.to<CDMaskComp>(this, { rotation: 360 }, milliseconds, "linearNone", null, 0, true);
	}
}
