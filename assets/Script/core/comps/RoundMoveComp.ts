import { Component } from "#engine";
import { MathUtils } from "../MathUtils";

/** Moves its node along a circle in its parent's space. Angles are in degrees, counter-clockwise from the right. */
export class RoundMoveComp extends Component {
	centerX = 0;
	centerY = 0;
	radius = 100;
	startAngle = 0;
	/** In degrees a second: how fast the node moves along the circle while `isMove` is true. */
	speed = 30;
	isMove = false;
	#angle?: number;

	get currentAngle() {
		return this.#angle ?? this.startAngle;
	}
	set currentAngle(angle: number) {
		this.#angle = angle;
		this.place(angle);
	}

	/**
	 * Places the node on its circle. Keeps the angle, because a screen may have set it before the engine calls `start`.
	 */
	override start() {
		this.place(this.currentAngle);
	}

	override update(seconds: number) {
		if (this.isMove && this.speed !== 0) this.currentAngle = (this.currentAngle + this.speed * seconds) % 360;
	}

	protected place(angle: number) {
		const radians = angle * MathUtils.angle_to_degree;
		this.node.setPosition(
			this.centerX + this.radius * Math.cos(radians),
			this.centerY + this.radius * Math.sin(radians),
		);
	}
}
