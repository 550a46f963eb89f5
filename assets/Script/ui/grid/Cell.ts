import { assign, Input, type Label, Node, type PointerInput, type Sprite, Tween } from "#engine";
import { Tap } from "../../core/Tap";
import { MySoundManager } from "../../manager/MySoundManager";

export const CELL_SIZE = 110;
const PRESSED_SCALE = 0.93;

/** The base class of the cells for items, heroes and skills: their size, their view and how they react to touches. */
export abstract class Cell extends Node {
	readonly #ownName: string;
	#springBack?: Tween;

	constructor(
		name: string,
		readonly ui: Node,
	) {
		super(name);
		this.#ownName = name;
		this.setContentSize(CELL_SIZE, CELL_SIZE);
		this.addChild(ui);
		this.addTouchEvent();
	}

	protected abstract onTap(touch: PointerInput): void;

	addTouchEvent() {
		for (const [type, listener] of this.#listeners) this.on(type, listener, this);
	}

	/** Removes the cell's own touch listeners, but not those that other code has added. */
	removeTouchEvent() {
		for (const [type, listener] of this.#listeners) this.off(type, listener, this);
	}

	/** Sends the cell a tap. */
	onTouchIcon() {
		Input.tap(this);
	}

	clear() {
		this.removeFromParent();
	}

	/** Called when the cell is taken from its pool. Resets it, so that it can be used again. */
	resetFromPool() {
		Tap.unlock(this);
		this.removeFromParent(true);
		this.name = this.#ownName;
		for (const child of [...this.children]) if (child !== this.ui) child.destroy();
		this.offAll();
		this.ui.offAll();
		this.addTouchEvent();
		Object.assign(this, { x: 0, y: 0, scale: 1, angle: 0, opacity: 255, zIndex: 0, active: true, grey: false });
		assign(this.ui, { scale: 1, opacity: 255, active: true, grey: false });
		this.box = undefined;
		this.setContentSize(CELL_SIZE, CELL_SIZE);
	}

	get #listeners() {
		return [
			["touchstart", this.#press],
			["touchcancel", this.#letGo],
			["touchend", this.#tap],
		] as const;
	}

	#press() {
		this.#springBack?.stop();
		this.ui.scale = PRESSED_SCALE;
	}

	#letGo() {
		if (this.ui.scale !== 1) this.#springBack = Tween.to(this.ui, { scale: 1 }, 160, "backOut");
	}

	#tap(touch: PointerInput) {
		const wasPressed = this.ui.scale !== 1;
		this.#letGo();
		touch.stopPropagation();
		Tap.run(this, () => {
			if (wasPressed) MySoundManager.playUISound("click");
			this.onTap(touch);
		});
	}
}

/** Shows the picture with this path. If the path is "", it hides the node. */
export function showPicture(sprite: Sprite, path: string) {
	sprite.path = path;
	sprite.node.active = path !== "";
}

export function showStars(icons: readonly Sprite[], count: number, path: string) {
	for (const [i, icon] of icons.entries()) showPicture(icon, i < count ? path : "");
}

/** Shows the progress as a bar and as a text, such as "3/10". If `need` is 0, the bar is empty. */
export function showProgress(fill: Sprite, label: Label, have: number, need: number) {
	fill.fillRange = need > 0 ? Math.max(0, have / need) : 0;
	label.string = `${have}/${need}`;
}
