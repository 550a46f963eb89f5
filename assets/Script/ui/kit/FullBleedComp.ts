import { type Box, Component, Stage } from "#engine";

/**
 * Extends the background of a screen beyond the edges of the stage that it touches, under notches and round corners. A
 * node that is centred in both directions is scaled up instead.
 */
export class FullBleedComp extends Component {
	/** The node's box before this component changes it. */
	#box: Box = {};
	#scale = 1;

	override onLoad() {
		this.#box = { ...this.node.box };
		this.#scale = this.node.scaleX;
	}

	override onEnable() {
		this.listen(Stage, "resize", this.#fit);
		this.#fit();
	}

	readonly #fit = () => {
		const { top, right, bottom, left } = Stage.bleed;
		if (this.#box.x !== undefined && this.#box.y !== undefined) {
			const [across, down] = [Math.max(left, right) / Stage.width, Math.max(top, bottom) / Stage.height];
			this.node.scale = this.#scale * (1 + 2 * Math.max(across, down));
			return;
		}
		const box = { ...this.#along("left", "right", "x", "width"), ...this.#along("bottom", "top", "y", "height") };
		if (Object.entries(box).some(([key, value]) => value !== (this.node.box?.[key as keyof Box] ?? 0)))
			this.node.setBox(box);
	};

	#along(start: "left" | "bottom", end: "right" | "top", middle: "x" | "y", size: "width" | "height") {
		const box = this.#box;
		const fills = [start, end, middle, size].every((key) => box[key] === undefined);
		const beyond = ([start, end] as const).filter((side) => fills || box[side] === 0);
		const changes: Box = Object.fromEntries(beyond.map((side) => [side, -Stage.bleed[side]]));
		const stated = box[size];
		if (stated !== undefined) changes[size] = beyond.reduce((sum, side) => sum + Stage.bleed[side], stated);
		return changes;
	}
}
