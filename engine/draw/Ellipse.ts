import { Graphics } from "pixi.js";
import { Visual } from "../scene/Visual";

const RADIUS = 64;

/** Fills the node's rectangle with an ellipse in its `color`. */
export class Ellipse extends Visual<Graphics> {
	override onEnable() {
		if (!this.view) this.show(new Graphics().circle(0, 0, RADIUS).fill(0xffffff));
		this.onResize();
	}

	override onResize() {
		const { width, height, middle } = this.node;
		this.view?.position.set(middle.x, -middle.y);
		this.view?.scale.set(width / (2 * RADIUS), height / (2 * RADIUS));
	}
}
