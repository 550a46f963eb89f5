import { clamp } from "../clamp";
import { Emitter } from "./events";
import { Node } from "./Node";

/** How the stage lies in a window. */
export interface Fit {
	width: number;
	/** CSS pixels for one design pixel. */
	scale: number;
	/** In an upright window the stage is turned a quarter clockwise. */
	turned: boolean;
}

/** The design space: its height is fixed, its width follows the window. Emits "resize". */
class DesignStage extends Emitter {
	readonly height = 720;
	readonly minWidth = 1280;
	readonly maxWidth = 1577;
	/** The root of all nodes; its anchor is the middle of the stage. */
	readonly scene = Node.scene("Canvas");
	/** An element over the canvas whose CSS pixels are design pixels, for text inputs. None without a page. */
	overlay?: HTMLElement;
	/** As the page last fitted it. */
	turned = false;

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

	fit(windowWidth: number, windowHeight: number): Fit {
		const turned = windowHeight > windowWidth;
		const [long, short] = turned ? [windowHeight, windowWidth] : [windowWidth, windowHeight];
		const width = Math.round(clamp((long / short) * this.height, this.minWidth, this.maxWidth));
		return { width, scale: Math.min(long / width, short / this.height), turned };
	}

	/** A path from the scene's root, with or without its name: "Canvas/bulletlayer". */
	find(path: string) {
		return path === this.scene.name ? this.scene : this.scene.find(path.replace(`${this.scene.name}/`, ""));
	}
}

export const Stage = new DesignStage();
