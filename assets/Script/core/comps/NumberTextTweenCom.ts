import { Component, type EaseName, Label, Tween } from "#engine";

/** Lets the number of the node's label run. Hidden on the way, it jumps to its end. */
export class NumberTextTweenCom extends Component {
	duration = 500;
	ease: EaseName = "line";
	#base = 0;
	#added = 0;
	#running?: Tween;

	/** What has been added to the number that the label had; 0 brings that number back at once. */
	get addValue() {
		return this.#added;
	}
	set addValue(amount: number) {
		const label = this.getComponent(Label);
		if (!label || (amount === 0 && this.#added === 0)) return;
		if (this.#added === 0) this.#base = Number.parseFloat(label.string) || 0;
		this.#added = amount;
		this.run(this.#base, this.#base + amount);
		if (amount === 0) this.#running?.clear(true);
	}

	run(from: number, to: number, delay = 0, prefix = "") {
		const label = this.getComponent(Label);
		this.#running?.stop();
		if (!label) return;
		const shown = {
			get value() {
				return from;
			},
			set value(value: number) {
				label.string = prefix + Math.floor(value);
			},
		};
		this.#running = Tween.to(shown, { value: to }, this.duration, this.ease, null, delay);
	}

	override onDisable() {
		this.#running?.clear(true);
	}

	override onDestroy() {
		this.#running?.stop();
	}
}
