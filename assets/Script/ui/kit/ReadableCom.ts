import { Component, Label, RichText } from "#engine";
import { SMALLEST } from "./styles";

/** Larger letters would cover the picture. */
const MOST = 2;

/** Texts in a cell that stands scaled down keep a readable size. */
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
		// Whole sizes: each look of a counter has glyph pictures of its own.
		for (const { text, own } of this.#texts)
			text.fontSize = Math.min(Math.max(own, Math.ceil(SMALLEST / scale)), Math.floor(MOST * own));
	}
}
