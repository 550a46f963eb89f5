import { clamp, Input, Node, type PointerInput, ProgressBar, View } from "#engine";

/**
 * Selects a number from 0 to 1 in steps of 0.01. Emits "slide" while the finger moves it, and "change" when the finger
 * is lifted after a change.
 */
export class Slider extends View({ track: ProgressBar, knob: Node }) {
	#value = 0;
	#startValue = 0;

	get value() {
		return this.#value;
	}
	set value(value: number) {
		this.#value = Math.round(clamp(value || 0, 0, 1) * 100) / 100;
		this.onResize();
	}

	override onEnable() {
		this.listen(this.node, "touchstart", () => (this.#startValue = this.#value));
		this.listen(this.node, "touchstart", this.#follow);
		this.listen(this.node, "touchmove", (touch) => {
			Input.takeOver(this.node);
			this.#follow(touch);
		});
		for (const end of ["touchend", "touchcancel"])
			this.listen(this.node, end, () => this.#value !== this.#startValue && this.node.emit("change", this.#value));
		this.onResize();
	}

	override onResize() {
		if (!this.running) return;
		this.track.progress = this.#value;
		this.knob.x = (this.#value - 0.5) * this.#way;
	}

	get #way() {
		return this.node.width - this.knob.width;
	}

	#follow({ location }: PointerInput) {
		this.value = this.node.fromStage(location).x / this.#way + 0.5;
		this.node.emit("slide", this.#value);
	}
}
