import { callAbove } from "../prefab/View";
import { Component } from "../scene/Component";
import type { PointerInput } from "../scene/events";

/**
 * Turns a tap into the node's event "click" and a call of its `click` function, and emits "button-state" when it
 * is pressed, let go, disabled or enabled. Disabled, it is silent; the node's own touch listeners still run.
 */
export class Button extends Component {
	/** Runs at every click of any button; the game plays its sound here. */
	static onClicked?: (button: Button) => void;

	/** A function of a component above, and after a blank the data to call it with: "btn_handle send". */
	click = "";
	#pressed = false;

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
		this.node.on("touchstart", () => this.#press(this.enabled));
		this.node.on("touchcancel", () => this.#press(false));
		this.node.on("touchend", this.#release, this);
	}

	override onDisable() {
		this.#press(false);
	}

	#press(pressed: boolean) {
		if (pressed === this.#pressed) return;
		this.#pressed = pressed;
		this.node.emit("button-state", this);
	}

	#release(event: PointerInput) {
		this.#press(false);
		// A button inside this one has answered the tap.
		if (!this.running || event.target.getComponentInParents(Button) !== this) return;
		Button.onClicked?.(this);
		this.node.emit("click", event);
		const [name, ...data] = this.click.split(" ");
		if (name) callAbove(this.node, name, event, data.join(" "));
	}
}
