import { callHandler } from "../prefab/View";
import { Component } from "../scene/Component";
import type { PointerInput } from "../scene/events";
import { Timer } from "../time/Timer";

const SINK = 4;
const PRESSED_TINT = 0xeeeeee;
const WAITING_TINT = 0x8890a8;
/** A touch area with a larger side both ways is a veil or a whole page, and keeps still. */
const LARGEST_SINKING = 480;

/**
 * Turns a tap into the node's event "click" and a call of its `click` function, and emits "button-state" when it
 * is pressed, let go, disabled or enabled. Disabled, it is silent; the node's own touch listeners still run.
 */
export class Button extends Component {
	/** What surrounds every click of any button. The game plays its sound here, and may leave the click out. */
	static wrapClick = (_button: Button, click: () => void) => click();

	/** A function of a component above, and after a blank the data to call it with: "btn_handle send". */
	click = "";
	/** Whether it sinks and darkens under the finger. */
	sinks = true;
	/** Made for quick taps: each of them counts. */
	quick = false;
	/** It takes something from the player: a tap counts only once he could read it. Unset, its price tells. */
	careful?: boolean;
	#pressed = false;
	#waits = false;
	#shownAt = -Infinity;

	/** When it was last shown or enabled. */
	get shownAt() {
		return this.#shownAt;
	}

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
		// Also while disabled: a tap on it must not fall through to what lies behind.
		this.node.on("touchstart", (event) => this.#press(this.#answers(event)));
		this.node.on("touchmove", (event) => event.dragged && this.#press(false));
		this.node.on("touchcancel", () => this.#press(false));
		this.node.on("touchend", this.#release, this);
	}

	override onEnable() {
		this.#shownAt = Timer.currentTime;
	}

	override onDisable() {
		this.#press(false);
		if (this.#waits) this.#endWait();
	}

	/** Dark until a tap counts, where no face shows that. */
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

	/** Of buttons inside each other, only the innermost does. */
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
