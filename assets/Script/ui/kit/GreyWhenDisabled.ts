import { Button, Component } from "#engine";

/** The disabled look of a part that has no picture for it. */
export class GreyWhenDisabled extends Component {
	#greyed = false;

	override onEnable() {
		this.listen(this.node, "button-state", this.#draw);
		this.#draw();
	}

	/** Only a change counts: code may grey a locked entry that still answers taps. */
	#draw() {
		const disabled = !this.node.getOrAddComponent(Button).enabled;
		if (disabled !== this.#greyed) this.node.grey = this.#greyed = disabled;
	}
}
