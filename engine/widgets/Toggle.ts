import { callHandler } from "../prefab/View";
import { Component } from "../scene/Component";
import type { PointerInput } from "../scene/events";
import { Button } from "./Button";

/**
 * A button that is checked while its node "checkmark" is active. Emits "toggle" for the player's changes only.
 * Below a `ToggleGroup`, checking one unchecks its siblings.
 */
export class Toggle extends Button {
	get isChecked() {
		return this.node.find("checkmark")?.active ?? false;
	}
	set isChecked(checked: boolean) {
		this.node.get("checkmark").active = checked;
		if (checked) for (const other of this.#group?.toggles ?? []) if (other !== this) other.isChecked = false;
	}

	get #group() {
		return this.node.parent?.getComponent(ToggleGroup);
	}

	protected override clicked(event: PointerInput) {
		const group = this.#group;
		if (!this.isChecked || !group || group.allowSwitchOff) {
			this.isChecked = !this.isChecked;
			this.node.emit("toggle", this);
			group?.changedByPlayer();
		}
		super.clicked(event);
	}
}

/** Keeps at most one of its children's toggles checked. Emits "toggle" with the index for the player's changes only. */
export class ToggleGroup extends Component {
	allowSwitchOff = false;
	/** The name of a function of a component at or above the node. It is called with the index after each "toggle". */
	change = "";

	get toggles() {
		return this.node.children.flatMap((child) => child.getComponent(Toggle) ?? []);
	}

	/** The index of the checked toggle, or -1 if none is checked. */
	get index() {
		return this.toggles.findIndex((toggle) => toggle.isChecked);
	}
	set index(index: number) {
		for (const [i, toggle] of this.toggles.entries()) toggle.isChecked = i === index;
	}

	/** @internal */
	changedByPlayer() {
		this.node.emit("toggle", this.index);
		if (this.change) callHandler(this.node, this.change, this.index);
	}
}
