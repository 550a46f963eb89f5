import { clamp } from "../clamp";
import { Emitter } from "./events";
import { Node } from "./Node";

export interface Sides {
	top: number;
	right: number;
	bottom: number;
	left: number;
}

const NO_SIDES: Sides = { top: 0, right: 0, bottom: 0, left: 0 };

/** The size and place of the stage in a window. */
export interface Fit {
	width: number;
	/** CSS pixels for one design pixel. */
	scale: number;
	/** Whether the stage is turned by 90° clockwise, because the window is higher than wide. */
	turned: boolean;
	/** In CSS pixels: the distance of the stage's upper left corner from the window's left edge. */
	x: number;
	/** In CSS pixels: the distance of the stage's upper left corner from the window's top edge. */
	y: number;
	bleed: Sides;
}

/**
 * The area in which the game is drawn, in design pixels. Its height is fixed, and its width follows the shape of the
 * window within limits. Emits "resize" when the width or `bleed` changes.
 */
class DesignStage extends Emitter {
	readonly height = 720;
	readonly minWidth = 1280;
	readonly maxWidth = 1577;
	/** The root node of the scene. Its anchor is in the middle of the stage. */
	readonly scene = Node.scene("Canvas");
	/**
	 * An HTML element over the stage for text inputs, in which one CSS pixel is one design pixel. Undefined without a
	 * page.
	 */
	overlay?: HTMLElement;
	/** Whether the page shows the stage turned by 90°. `openPage` sets it. */
	turned = false;
	#bleed = NO_SIDES;

	constructor() {
		super();
		this.width = this.minWidth;
	}

	get width() {
		return this.scene.width;
	}
	set width(width: number) {
		if (width === this.width) return;
		this.scene.setContentSize(width, this.height);
		this.scene.setPosition(width / 2, this.height / 2);
		this.emit("resize");
	}

	/**
	 * In design pixels: the margins around the stage that notches and round corners may cover. Only backgrounds should
	 * extend into them.
	 */
	get bleed() {
		return this.#bleed;
	}
	set bleed(sides: Sides) {
		if (Object.entries(sides).every(([side, width]) => width === this.#bleed[side as keyof Sides])) return;
		this.#bleed = sides;
		this.emit("resize");
	}

	/**
	 * Calculates the stage's place in a window. The parameters are in CSS pixels. `unsafe` is how much notches and
	 * round corners may cover on each side.
	 */
	fit(windowWidth: number, windowHeight: number, unsafe = NO_SIDES): Fit {
		const turned = windowHeight > windowWidth;
		const [across, down] = [windowWidth - unsafe.left - unsafe.right, windowHeight - unsafe.top - unsafe.bottom];
		const [long, short] = turned ? [down, across] : [across, down];
		const width = Math.round(clamp((long / short) * this.height, this.minWidth, this.maxWidth));
		const scale = Math.min(long / width, short / this.height);
		const { top, right, bottom, left } = unsafe;
		const sides = turned ? [right, bottom, left, top] : [top, right, bottom, left];
		const [above, after, below, before] = sides.map((side) => Math.round(side / scale));
		return {
			width,
			scale,
			turned,
			x: left + (across + (turned ? this.height : -width) * scale) / 2,
			y: top + (down - (turned ? width : this.height) * scale) / 2,
			bleed: { top: above, right: after, bottom: below, left: before },
		};
	}

	/**
	 * Finds a node by its path from the scene's root. The path may begin with the root's name: "Canvas/bulletlayer".
	 */
	find(path: string) {
		return path === this.scene.name ? this.scene : this.scene.find(path.replace(`${this.scene.name}/`, ""));
	}
}

export const Stage = new DesignStage();
