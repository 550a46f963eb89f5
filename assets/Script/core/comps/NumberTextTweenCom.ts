import { Component, type EaseName, Label, Tween } from "#engine";

/** Animates the number in the node's label. If the node is hidden meanwhile, the number jumps to its final value. */
export class NumberTextTweenCom extends Component {
	duration = 500;
	ease: EaseName = "line";
	#base = 0;
	#added = 0;
	#running?: Tween;

	/** The amount that is added to the label's original number. 0 restores that number at once. */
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
