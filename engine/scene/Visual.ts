import { Color, type Container } from "pixi.js";
import { setLook } from "../pixi/look";
import { Component } from "./Component";
import type { Node } from "./Node";

/** "#rrggbb", "#rrggbbaa" or 0xrrggbb. */
export type Tint = string | number;

export const GREY = 0b10;
const FLASH_SHIFT = 2;
const FLASH_STEPS = 15;

/**
 * Returns the bits of `look` with this white flash, or unchanged if they contain a stronger one. `flash` goes from 0 to
 * 1.
 */
export function withFlash(look: number, flash: number) {
	const steps = Math.round(Math.min(1, flash) * FLASH_STEPS);
	return steps > look >> FLASH_SHIFT ? (look & GREY) | (steps << FLASH_SHIFT) : look;
}

/** A component that draws: it keeps one PixiJS object behind the children of its node. */
export abstract class Visual<Drawn extends Container = Container> extends Component {
	#view?: Drawn;
	#color: Tint = "#ffffff";

	protected get view() {
		return this.#view;
	}

	/** Shows this PixiJS object and destroys the one that was shown before. */
	protected show(view: Drawn | undefined) {
		this.#view?.destroy({ children: true });
		this.#view = view;
		if (!view) return;
		view.visible = this.enabled;
		const { container, children, components } = this.node;
		const later = components.slice(components.indexOf(this) + 1).filter((other) => other instanceof Visual);
		const inFront = later.filter((other) => other.#view).length + children.length;
		container.addChildAt(view, container.children.length - inFront);
		this.applyColor();
		if (this.node.look) this.applyLook();
	}

	get color() {
		return this.#color;
	}
	set color(color: Tint) {
		if (color === this.#color) return;
		this.#color = color;
		this.applyColor();
	}

	override get enabled() {
		return super.enabled;
	}
	override set enabled(enabled: boolean) {
		super.enabled = enabled;
		if (this.#view) this.#view.visible = enabled;
	}

	/**
	 * Whether the picture of a `Sprite` or the skeleton of a `Skeleton` still has to load. A placeholder for a failed
	 * one counts as loaded.
	 */
	get loading() {
		return false;
	}

	/**
	 * Loads the picture of a `Sprite`, the skeleton of a `Skeleton` or the letters of a text, even while the component
	 * is hidden.
	 */
	async fetch(): Promise<unknown> {
		return undefined;
	}

	protected applyColor() {
		if (!this.#view) return;
		this.#view.tint = this.#color;
		this.#view.alpha = Color.shared.setValue(this.#color).alpha;
	}

	/** Applies the node's grey look and white flash to the view. Call it after adding objects to the view. */
	applyLook() {
		if (this.#view) setLook(this.#view, this.node.look);
	}

	override onDestroy() {
		this.show(undefined);
	}
}

/**
 * Loads the pictures of sprites, the skeletons and the letters of texts at or below this node. Never rejects: what has
 * failed is requested again when it is shown.
 */
export const fetchArt = (node: Node) =>
	Promise.allSettled(node.getComponentsInChildren(Visual).map((visual) => visual.fetch()));

/** Whether all active sprites and skeletons at or below this node have loaded or failed. */
export function isLoaded(node: Node) {
	return node.getComponentsInChildren(Visual).every((visual) => !visual.running || !visual.loading);
}
