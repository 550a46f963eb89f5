import { callHandler } from "../prefab/View";
import { Component } from "../scene/Component";
import type { PointerInput } from "../scene/events";
import { Timer } from "../time/Timer";

const SINK = 4;
const PRESSED_TINT = 0xeeeeee;
const WAITING_TINT = 0x8890a8;
/**
 * In pixels. A button that is larger than this in both directions is an overlay or a whole page, so it doesn't move or
 * darken when pressed.
 */
const LARGEST_SINKING = 480;

/**
 * On a tap, emits "click" on its node and calls its `click` function. Emits "button-state" when it is pressed,
 * released, disabled or enabled. While it is disabled there are no clicks, but the node's own touch listeners still
 * run.
 */
export class Button extends Component {
	/**
	 * Called for each click on any button. The game replaces it, to play the click's sound and to ignore some clicks.
	 */
	static wrapClick = (_button: Button, click: () => void) => click();

	/**
	 * The name of a function of a component at or above the node. Data for it may follow after a space: "btn_handle
	 * send".
	 */
	click = "";
	/** Whether the button moves down a little and darkens while it is pressed. */
	sinks = true;
	/** Whether the button is made for quick taps. The game then doesn't lock it after a tap. */
	quick = false;
	/**
	 * Whether a tap costs the player something, so that it counts only after he had time to read the button. If
	 * undefined, the game decides.
	 */
	careful?: boolean;
	#pressed = false;
	#waits = false;

	get pressed() {
		return this.#pressed;
	}

	override get enabled() {
		return super.enabled;
	}
	override set enabled(enabled: boolean) {
		super.enabled = enabled;
		this.node.emit("button-state", this);
	}

	override onLoad() {
		// Also listen while disabled, so that a tap on it doesn't go to what is behind.
		this.node.on("touchstart", (event) => this.#press(this.#answers(event)));
		this.node.on("touchmove", (event) => event.dragged && this.#press(false));
		this.node.on("touchcancel", () => this.#press(false));
		this.node.on("touchend", this.#release, this);
	}

	override onDisable() {
		this.#press(false);
		if (this.#waits) this.#endWait();
	}

	/**
	 * Darkens the button until `Timer.now()` reaches this time. It shows that the game has ignored a tap because it
	 * came too early.
	 */
	dimUntil(time: number) {
		this.#waits = true;
		this.#tint();
		this.after(time - Timer.now(), this.#endWait);
	}

	readonly #endWait = () => {
		this.#waits = false;
		this.#tint();
	};

	#tint() {
		this.node.container.tint = this.#waits ? WAITING_TINT : this.node.sunk ? PRESSED_TINT : 0xffffff;
	}

	#press(pressed: boolean) {
		if (pressed === this.#pressed) return;
		this.#pressed = pressed;
		const { node } = this;
		const sunk = pressed && this.sinks && Math.min(node.width, node.height) <= LARGEST_SINKING;
		node.sunk = sunk ? SINK : 0;
		this.#tint();
		this.node.emit("button-state", this);
	}

	/** Whether this button takes the touch. Of nested buttons, only the innermost does. */
	#answers(event: PointerInput) {
		return this.running && !event.dragged && event.target.getComponentInParents(Button) === this;
	}

	#release(event: PointerInput) {
		this.#press(false);
		if (!this.#answers(event)) return;
		Button.wrapClick(this, () => this.clicked(event));
	}

	protected clicked(event: PointerInput) {
		const [name, ...data] = this.click.split(" ");
		this.node.emit("click", event);
		if (name && this.node.parent) callHandler(this.node, name, event, data.join(" "));
	}
}
