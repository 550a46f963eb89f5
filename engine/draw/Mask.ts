import { Graphics } from "pixi.js";
import { Component } from "../scene/Component";

export type MaskShape = "rectangle" | "ellipse" | "sector";

/**
 * Hides whatever its node and the nodes below draw outside the mask's shape. Touches there don't reach these nodes.
 * Each mask costs several extra draw calls.
 */
export class Mask extends Component {
	#shape: MaskShape = "rectangle";
	#sweep = 1;
	readonly #outline = new Graphics();

	get shape() {
		return this.#shape;
	}
	set shape(shape: MaskShape) {
		this.#shape = shape;
		this.#trace();
	}

	/**
	 * For the shape "sector": the visible share of the full circle, clockwise from the top. A negative share goes
	 * counter-clockwise.
	 */
	get sweep() {
		return this.#sweep;
	}
	set sweep(sweep: number) {
		this.#sweep = sweep;
		this.#trace();
	}

	override onEnable() {
		const { node } = this;
		node.container.mask = node.container.addChildAt(this.#outline, 0);
		node.clipsTo = (x, y) => this.#holds(x, y);
		this.#trace();
	}

	override onDisable() {
		this.node.container.mask = null;
		this.node.clipsTo = undefined;
		this.#outline.removeFromParent();
	}

	override onDestroy() {
		this.#outline.destroy();
	}

	/** Scales the outline instead of drawing it again, which would be slower. */
	override onResize() {
		const { width, height, middle } = this.node;
		this.#outline.position.set(middle.x, -middle.y);
		this.#outline.scale.set(width / 200, height / 200);
	}

	#trace() {
		const outline = this.#outline.clear();
		const top = -Math.PI / 2;
		if (this.#shape === "rectangle") outline.rect(-100, -100, 200, 200);
		else if (this.#shape === "ellipse") outline.circle(0, 0, 100);
		else outline.moveTo(0, 0).arc(0, 0, 150, top, top + this.#sweep * 2 * Math.PI, this.#sweep < 0);
		outline.fill(0xffffff);
		this.onResize();
	}

	#holds(x: number, y: number) {
		const { position, scale } = this.#outline;
		return this.#outline.containsPoint({ x: (x - position.x) / scale.x, y: (-y - position.y) / scale.y });
	}
}
