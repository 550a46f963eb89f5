import { type Button, Component, Tween } from "#engine";

/** Shrinks the icon of a button while it is pressed. After that, the icon springs back. */
export class Squashed extends Component {
	override onEnable() {
		this.listen(this.node, "button-state", ({ pressed }: Button) => {
			for (const node of this.#pictures) {
				if (pressed) Tween.to(node, { scale: 0.88 }, 50, "quadOut", null, 0, true);
				else Tween.to(node, { scale: 1 }, 260, "backOut", null, 0, true);
			}
		});
	}

	override onDisable() {
		for (const node of this.#pictures) {
			Tween.clearAll(node);
			node.scale = 1;
		}
	}

	get #pictures() {
		return this.node.children.filter(({ name }) => name === "icon" || name === "ground");
	}
}
