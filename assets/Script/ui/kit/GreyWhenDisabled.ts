import { Button, Component } from "#engine";

/** Greys a disabled button, for parts that have no picture for this state. */
export class GreyWhenDisabled extends Component {
	#greyed = false;

	override onEnable() {
		this.listen(this.node, "button-state", this.#draw);
		this.#draw();
	}

	/** Changes the colour only when `enabled` has changed, because other code may have made an enabled button grey. */
	#draw() {
		const disabled = !this.node.getOrAddComponent(Button).enabled;
		if (disabled !== this.#greyed) this.node.grey = this.#greyed = disabled;
	}
}
