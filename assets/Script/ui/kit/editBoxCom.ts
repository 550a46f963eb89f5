import { assign, EditBox, Node, Stage, View } from "#engine";

const Height = { line: 76, lines: 190 };
const MARGIN = 20;
const WIDEST = 1100;

/**
 * The input that appears on touch screens while the player types. To open it, emit "edit" on its node with the
 * `EditBox` that it replaces.
 */
export class editBoxCom extends View({ bar: Node, editbox: EditBox }) {
	#origin?: EditBox;

	override onEnable() {
		this.listen(this.node, "edit", this.#open);
	}

	done() {
		this.editbox.blur();
		this.#origin?.blur();
	}

	#open(origin: EditBox) {
		const { editbox } = this;
		const { string, kind, maxLength, placeholder } = origin;
		this.#origin = origin;
		assign(editbox, { editElsewhere: undefined, kind, maxLength, string });
		if (placeholder) editbox.placeholder = placeholder;
		if (kind === "lines") editbox.textLabel.node.setBox({ top: 12 });
		editbox.textLabel.wrap = kind === "lines";
		editbox.node.height = kind === "lines" ? Height.lines : Height.line;
		this.listen(origin.node, "text-set", () => (editbox.string = origin.string));
		this.listen(editbox.node, "text-changed", () => origin.type(editbox.string));
		this.listen(editbox.node, "editing-return", () => origin.submit());
		this.listen(origin.node, "editing-did-ended", () => this.node.destroy());
		this.#place();
		editbox.focus();
	}

	override update() {
		if (this.#origin && Stage.turned !== (this.bar.angle !== 0)) this.#place();
	}

	/** Places the input at the top edge of the phone and upright for the player, even while the stage is turned. */
	#place() {
		const { bar } = this;
		const { turned } = Stage;
		const fromEdge = MARGIN + this.editbox.node.height / 2;
		bar.angle = turned ? 90 : 0;
		bar.setBox({
			width: turned ? Stage.height - 2 * MARGIN : WIDEST,
			x: turned ? fromEdge - Stage.width / 2 : 0,
			y: turned ? 0 : Stage.height / 2 - fromEdge,
		});
		this.node.updateLayout();
	}
}
