import { Button, callHandler, clamp, EditBox, Input, Timer, View } from "#engine";

/** In milliseconds: how long a button must be held before it repeats, and how often it repeats then. */
const [HOLD, REPEAT] = [400, 70];

/** Selects a whole number between two limits. Emits "change" only if the player changes it. */
export class Stepper extends View({ less: Button, more: Button, box: EditBox }) {
	/** The name of a function of a component at or above the node. It is called together with the "change" event. */
	change = "";
	#min = 1;
	#max = 999;
	#value = 1;
	#repeatAt = Infinity;
	#repeated = false;
	#correctedBy?: number;

	get value() {
		return this.#value;
	}
	set value(value: number) {
		this.#value = clamp(Math.floor(value) || 0, this.#min, this.#max);
		if (this.running) this.#draw();
	}

	/**
	 * Whether the typed number was invalid and has been corrected during the current tap, so that the player hasn't
	 * seen the new number yet.
	 */
	get isJustCorrected() {
		return this.#correctedBy === Input.touchCount;
	}

	get min() {
		return this.#min;
	}
	set min(min: number) {
		this.#min = min;
		this.value = this.#value;
	}

	get max() {
		return this.#max;
	}
	set max(max: number) {
		this.#max = max;
		this.value = this.#value;
	}

	override onEnable() {
		for (const { node } of [this.less, this.more]) {
			this.listen(node, "touchstart", () => {
				this.#repeatAt = Timer.currentTime + HOLD;
				this.#repeated = false;
			});
			this.listen(
				node,
				"click",
				() => this.#repeated || this.#choose(this.#value + (node === this.more.node ? 1 : -1)),
			);
		}
		this.listen(this.box.node, "editing-did-ended", () => this.#take(Number(this.box.string)));
		this.#draw();
	}

	override update() {
		const step = Number(this.more.pressed) - Number(this.less.pressed);
		if (!step || Timer.currentTime < this.#repeatAt) return;
		this.#repeatAt = Timer.currentTime + REPEAT;
		this.#repeated = true;
		this.#choose(this.#value + step);
	}

	#take(typed: number) {
		this.#choose(typed);
		if (this.#value !== typed) this.#correctedBy = Input.touchCount;
	}

	#choose(value: number) {
		const before = this.#value;
		this.value = value;
		if (this.#value === before) return;
		this.node.emit("change", this.#value);
		if (this.change) callHandler(this.node, this.change, this.#value);
	}

	#draw() {
		this.box.string = this.#value;
		this.less.enabled = this.#value > this.#min;
		this.more.enabled = this.#value < this.#max;
	}
}
