import { Component, Label, RichText } from "#engine";
import { SMALLEST } from "./styles";

/** The largest factor for the font size. Larger letters would cover the picture. */
const MAX_FACTOR = 2;

/** Keeps the texts of a cell readable when the cell is scaled down. */
export class ReadableCom extends Component {
	#texts: { text: Label | RichText; own: number }[] = [];
	#scale = 1;

	override onLoad() {
		const texts = [...this.node.walk()].flatMap(
			(node) => node.getComponent(Label) ?? node.getComponent(RichText) ?? [],
		);
		this.#texts = texts.map((text) => ({ text, own: text.fontSize }));
	}

	override onEnable() {
		const { node } = this;
		const scale = node.scaleX * (node.parent?.scaleX ?? 1);
		if (scale === this.#scale) return;
		this.#scale = scale;
		// Round the new font size, because a label with `counter` needs new glyph pictures for each size.
		for (const { text, own } of this.#texts)
			text.fontSize = Math.min(Math.max(own, Math.ceil(SMALLEST / scale)), Math.floor(MAX_FACTOR * own));
	}
}
