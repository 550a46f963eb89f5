import { Component, Label, type Node, Sprite, type TextLook } from "#engine";
import { Cell } from "../grid/Cell";
import { legible } from "./legible";
import { colors, styles } from "./styles";

const plainColors: unknown[] = [colors.white, colors.pale, colors.hi];

/** Edged texts in these looks stand on a picture, not on the gold. */
const isOnPicture = ({ outlineWidth, fontSize }: TextLook) =>
	outlineWidth === styles.icon.outlineWidth || (outlineWidth > 0 && fontSize <= styles.count.fontSize);

/** Whether something of its own lies between the text and the gold: an item's cell, a dark plate. */
function isCovered({ parent }: Node, row: Node | null): boolean {
	if (!parent || parent === row) return false;
	return parent instanceof Cell || !!parent.getComponent(Sprite) || isCovered(parent, row);
}

/** Stands on the gold "checkmark" of a tab or row: while that shows, the texts on it take a look for gold. */
export class Chosen extends Component {
	look: Partial<TextLook> = { color: colors.brown };

	override onEnable() {
		for (const label of this.node.parent?.getComponentsInChildren(Label) ?? []) {
			const before = label.look;
			if (before.shadowOffset || isOnPicture(before) || isCovered(label.node, this.node.parent)) continue;
			const color = plainColors.includes(before.color) ? this.look.color : legible(before.color, colors.brown);
			const look = { ...this.look, color, outlineWidth: 0 };
			label.look = look;
			this.own(() => {
				label.look = { ...before, color: label.color === color ? before.color : label.color };
			});
		}
	}
}
