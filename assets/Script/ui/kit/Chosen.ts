import { Component, Label, type TextLook } from "#engine";
import { colors } from "./styles";

/** Stands on the gold "checkmark" of a tab or row: while that shows, the plain texts on it take a look for gold. */
export class Chosen extends Component {
	look: Partial<TextLook> = { color: colors.brown };

	override onEnable() {
		for (const label of this.node.parent?.getComponentsInChildren(Label) ?? []) {
			const before = label.look;
			const isPlain = !before.outlineWidth && !before.shadowOffset;
			if (!isPlain || (before.color !== colors.white && before.color !== colors.pale)) continue;
			label.look = this.look;
			this.own(() => {
				label.look = { ...before, color: label.color === this.look.color ? before.color : label.color };
			});
		}
	}
}
