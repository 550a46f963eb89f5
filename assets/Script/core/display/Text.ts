import { Component, Node, RichText, Sprite } from "#engine";
import { fonts } from "../../ui/kit/styles";

/** When the label's size changes, resizes the parent node and its background to match. */
class Measure extends Component {
	override onResize() {
		const { width, height, parent } = this.node;
		parent?.resize(width, height);
		parent?.get("background").resize(width, height);
	}
}

/**
 * A node with a rich text and, optionally, a background picture of the same size. Set the text's colour on `labelnode`.
 */
export class Text extends Node {
	readonly bgnode = this.addChild(new Node("background"));
	readonly labelnode = this.addChild(new Node("label"));
	readonly label = this.labelnode.addComponent(RichText);
	readonly #background = this.bgnode.addComponent(Sprite, { sizeMode: "stretch" });

	constructor(name = "") {
		super(name);
		this.labelnode.addComponent(Measure);
	}

	get string() {
		return this.label.string;
	}
	set string(text: string) {
		this.label.string = text;
	}

	get bgskin() {
		return this.#background.path;
	}
	set bgskin(path: string) {
		this.#background.path = path;
	}

	get fontsize() {
		return this.label.look.fontSize;
	}
	set fontsize(fontSize: number) {
		this.label.look = { fontSize };
	}

	get lineHeight() {
		return this.label.look.lineHeight;
	}
	set lineHeight(lineHeight: number) {
		this.label.look = { lineHeight };
	}

	/** 0 is the normal font, 1 the heavy one. */
	get ttfType() {
		return this.label.look.font === fonts.heavy ? 1 : 0;
	}
	set ttfType(type: 0 | 1) {
		this.label.look = { font: type === 1 ? fonts.heavy : fonts.text };
	}
}
