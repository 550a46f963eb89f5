import { Button, Label, Sprite, Timer, View } from "#engine";

const shadows = { gold: "#b8590c", blue: "#2a3f9e", green: "#1f7429", red: "#98232b", grey: "#515b82" };
const DISABLED = { color: "#bac3e8", shadowColor: "#3b4470" };

export type ButtonColor = keyof typeof shadows;
export const buttonColors = Object.keys(shadows) as ButtonColor[];

/** Sets the picture and the text colours of a kit button, according to its colour and state. */
export class ButtonFace extends View({ Background: Sprite }) {
	/** The names of the button's pictures begin with this. */
	shape = "btn";
	#color: ButtonColor = "blue";
	#isShut = false;
	#isUnread = false;

	get color() {
		return this.#color;
	}
	set color(color: ButtonColor) {
		this.#color = color;
		if (this.running) this.draw();
	}

	/**
	 * Makes the button grey, because something is locked or used up. It still accepts taps, so that the screen can tell
	 * the player why.
	 */
	get isShut() {
		return this.#isShut;
	}
	set isShut(isShut: boolean) {
		this.#isShut = isShut;
		if (this.running) this.draw();
	}

	override onEnable() {
		this.listen(this.node, "button-state", this.draw);
		this.#showUnread(false);
	}

	/**
	 * Makes the button grey until `Timer.now()` reaches this time. Called when the player has tapped the button before
	 * he could read it.
	 */
	dimUntil(time: number) {
		this.#showUnread(true);
		this.after(time - Timer.now(), this.#endWait);
	}

	readonly #endWait = () => this.#showUnread(false);

	#showUnread(isUnread: boolean) {
		this.#isUnread = isUnread;
		this.draw();
	}

	draw() {
		const { enabled, pressed } = this.node.getOrAddComponent(Button);
		const shown = this.#isShut || this.#isUnread ? "grey" : this.#color;
		this.Background.path = `image/kit/${this.shape}_${enabled ? shown : "off"}${pressed ? "_down" : ""}`;
		for (const child of this.Background.node.children.flatMap((part) => [part, ...part.children])) {
			child.grey = !enabled && !child.getComponent(Label);
			const label = child.getComponent(Label);
			if (!label?.look.shadowOffset) continue;
			// Keep a colour that code has given the text, such as red for a price that is too high.
			const color = label.color === DISABLED.color ? "#ffffff" : label.color;
			label.look = enabled
				? { color, shadowColor: shadows[shown] }
				: { ...DISABLED, ...(color !== "#ffffff" && { color }) };
		}
	}
}
