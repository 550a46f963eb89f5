import { BitmapText, Text } from "pixi.js";
import type { Content } from "../layout/Box";
import { naturalSizeChanged } from "../layout/layout";
import { Fonts, textWidth } from "./fonts";
import { reveal } from "./reveal";
import {
	acrossOf,
	glyphStyleOf,
	lineHeightOf,
	plainLook,
	shareOf,
	styleOf,
	type TextAlign,
	type TextLook,
} from "./styles";
import { TextVisual } from "./TextVisual";
import { wrapLines } from "./wrap";

/** A text in one look. It is measured at once; too long for its room, it shrinks, or breaks with `wrap`. */
export class Label extends TextVisual<Text | BitmapText> implements Content {
	/** Runs in each label's load step; the game translates its texts here. */
	static onLoaded?: (label: Label) => void;

	readonly yields = true;
	/** Keeps it from `onLoaded`: it shows what a player wrote. */
	verbatim = false;
	#string = "";
	#look = plainLook;
	#outline = true;
	#maxWidth = 0;
	#wrap = false;
	#counter = false;
	#naturalWidth = 0;
	#shrink = 1;
	#fontGeneration = Fonts.generation;

	override onAdded() {
		this.node.content = this;
	}

	get string(): string {
		return this.#string;
	}
	set string(text: string | number) {
		if (String(text) === this.#string) return;
		this.#string = String(text);
		this.#measure();
	}

	/** Several parts of the look at once. */
	get look(): TextLook {
		return this.#look;
	}
	set look(changes: Partial<TextLook>) {
		this.#look = { ...this.#look, ...changes };
		super.color = this.#look.color;
		this.#measure();
	}

	override get color() {
		return super.color;
	}
	override set color(color) {
		if (color !== this.color) this.look = { color };
	}

	get font() {
		return this.#look.font;
	}
	set font(font: string) {
		this.look = { font };
	}

	get fontSize() {
		return this.#look.fontSize;
	}
	set fontSize(fontSize: number) {
		this.look = { fontSize };
	}

	get textAlign() {
		return this.#look.textAlign;
	}
	set textAlign(textAlign: TextAlign) {
		this.look = { textAlign };
	}

	/** Switches the look's outline off and on again. */
	get outline() {
		return this.#outline;
	}
	set outline(on: boolean) {
		this.#outline = on;
		this.#draw();
	}

	/** 0 is no limit. */
	get maxWidth() {
		return this.#maxWidth;
	}
	set maxWidth(width: number) {
		this.#maxWidth = width;
		this.#measure();
	}

	get wrap() {
		return this.#wrap;
	}
	set wrap(wrap: boolean) {
		this.#wrap = wrap;
		this.#measure();
	}

	/** For numbers that change every frame: drawn from glyph pictures. Set it before the label is shown. */
	get counter() {
		return this.#counter;
	}
	set counter(counter: boolean) {
		this.#counter = counter;
	}

	/** The share of its size at which it is drawn, to fit its room. */
	get shrink() {
		return this.#shrink;
	}

	get naturalWidth() {
		return this.#naturalWidth;
	}

	get across() {
		return acrossOf[this.#look.textAlign];
	}

	heightFor(width: number) {
		return this.#linesIn(width).length * lineHeightOf(this.#look);
	}

	override onLoad() {
		if (!this.verbatim) Label.onLoaded?.(this);
	}

	override onEnable() {
		super.onEnable();
		this.listen(Fonts, "arrived", this.#measure);
		if (this.#fontGeneration !== Fonts.generation) this.#measure();
		if (!this.view) this.show(this.#counter ? new BitmapText() : new Text({ roundPixels: true }));
		this.#draw();
		if (this.view) reveal(this, this.view);
	}

	override onResize() {
		this.#draw();
	}

	/** The colour is part of the style: a tint would dye the outline too. */
	protected override applyColor() {}

	#widthOf = (text: string) => textWidth(text, this.#look.font, this.#look.fontSize);

	#linesIn(width: number) {
		return this.#wrap && width > 0 ? wrapLines(this.#string, width, this.#widthOf) : this.#string.split("\n");
	}

	#measure() {
		const { node } = this;
		const before = [this.#naturalWidth, node.height];
		this.#fontGeneration = Fonts.generation;
		const widest = Math.ceil(Math.max(...this.#string.split("\n").map(this.#widthOf)));
		this.#naturalWidth = Math.min(widest, this.#maxWidth || widest);

		// Where the layout has given it another width than its own, the next pass decides again.
		const { box } = node;
		const width = !box || (box.width === undefined && node.width === before[0]) ? this.#naturalWidth : node.width;
		node.resize(width, box?.height ?? this.heightFor(width));
		if (before[0] !== this.#naturalWidth || before[1] !== node.height) naturalSizeChanged(node);
		this.#draw();
	}

	#draw() {
		const { view } = this;
		const { width, height, anchorX, anchorY } = this.node;
		if (!view || !this.running) return;
		const lines = this.#linesIn(width);
		const look = this.#outline ? this.#look : { ...this.#look, outlineWidth: 0 };
		const style = this.#counter ? glyphStyleOf(look) : styleOf(look);
		const widest = Math.max(...lines.map(this.#widthOf));
		this.#shrink = widest > width + 0.5 && width > 0 ? width / widest : 1;

		const share = shareOf[look.textAlign];
		if (view.style !== style) view.style = style;
		view.text = lines.join("\n");
		view.scale.set(this.#shrink);
		view.anchor.set(0.5);
		// PixiJS counts a shadow's distance into a text's box, and leaves the outline out of the box of glyphs.
		const shift = (this.#counter ? -look.outlineWidth : look.shadowOffset / 2) * this.#shrink;
		const middle = (share - anchorX) * width + (0.5 - share) * widest * this.#shrink;
		view.position.set(middle + shift, (anchorY - 0.5) * height + shift);
	}
}
