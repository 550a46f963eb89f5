import { Component, Label, type Node, Sprite, type TextLook } from "#engine";
import { Cell } from "../grid/Cell";
import { legible } from "./legible";
import { colors, styles } from "./styles";

const plainColors: unknown[] = [colors.white, colors.pale, colors.hi];

/**
 * Whether the text lies on a picture and not on the golden background. Such texts are recognised by their outline and
 * size.
 */
const isOnPicture = ({ outlineWidth, fontSize }: TextLook) =>
	outlineWidth === styles.icon.outlineWidth || (outlineWidth > 0 && fontSize <= styles.count.fontSize);

/** Whether something else lies between the text and the golden background, such as an item's cell or a dark plate. */
function isCovered({ parent }: Node, row: Node | null): boolean {
	if (!parent || parent === row) return false;
	return parent instanceof Cell || !!parent.getComponent(Sprite) || isCovered(parent, row);
}

/**
 * For the golden "checkmark" of a selected tab or row. While it is visible, the texts in front of it have a look that
 * is readable on gold.
 */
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
