import { BitmapText, Text } from "pixi.js";
import { textWidth } from "./fonts";
import { glyphStyleOf, glyphTexts, lineHeightOf, shareOf, styleOf } from "./styles";
import { TextVisual } from "./TextVisual";
import { inTwo, wrapLines } from "./wrap";

/**
 * Without `wrap`, a label may break a long text into two lines. They have this scale, or a smaller one if a line is
 * still too long.
 */
const TWO_LINE_SCALE = 0.8;
/** In pixels. Without `wrap`, a text stays in one line if it fits there with at least this font size. */
const MIN_ONE_LINE_SIZE = 20;

/** A text whose letters all have the same look. */
export class Label extends TextVisual<Text | BitmapText> {
	/** Called in the `onLoad` of each label that isn't `verbatim`. The game translates its texts here. */
	static onLoaded?: (label: Label) => void;

	/** Set it for a text that a player wrote: `onLoaded` isn't called for it. */
	verbatim = false;
	/**
	 * For numbers that change often or appear many times: draws them from pictures of their characters. Set it before
	 * the label is shown.
	 */
	counter = false;
	#outline = true;

	constructor() {
		super(false);
	}

	/** Whether the outline of the text's look is drawn. */
	get outline() {
		return this.#outline;
	}
	set outline(on: boolean) {
		this.#outline = on;
		this.draw();
	}

	heightFor(width: number, room?: number) {
		const { lines, scale } = this.#linesIn(width, room);
		return lines.length * lineHeightOf(this.look) * scale;
	}

	override onLoad() {
		if (!this.verbatim) Label.onLoaded?.(this);
	}

	protected unbrokenWidth() {
		return Math.max(...this.string.split("\n").map(this.#widthOf));
	}

	protected makeView() {
		if (!this.counter) return new Text({ anchor: 0.5, roundPixels: true });
		const view = new BitmapText({ anchor: 0.5 });
		glyphTexts.add(view);
		return view;
	}

	protected paint(view: Text | BitmapText) {
		const { width, height, anchorX, anchorY } = this.node;
		const { lines, scale } = this.#linesIn(width, height);
		const look = this.#outline ? this.look : { ...this.look, outlineWidth: 0 };
		const style = this.counter ? glyphStyleOf(look) : styleOf(look);
		const widest = Math.max(...lines.map(this.#widthOf));
		if (view.style !== style) view.style = style;
		view.text = lines.join("\n");
		this.fit(view, widest, scale);

		// Correct the position, because PixiJS centres the text by its size. That size includes the shadow of a text,
		// but not the outline of a counter.
		const shift = (this.counter ? -look.outlineWidth : look.shadowOffset / 2) * this.shrink;
		const share = shareOf[look.textAlign];
		const middle = (share - anchorX) * width + (0.5 - share) * widest * this.shrink;
		view.position.set(middle + shift, (anchorY - 0.5) * height + shift);
	}

	#widthOf = (text: string) => textWidth(text, this.look.font, this.look.fontSize);

	/**
	 * Returns the lines and their scale. Without `wrap`, a text that would become too small in one line may be broken
	 * into two, at the space nearest its middle. `room` is the height available for them.
	 */
	#linesIn(width: number, room = Infinity) {
		const { string } = this;
		if (this.wrap && width > 0) return { lines: wrapLines(string, width, this.#widthOf), scale: 1 };
		const words = string.trim();
		if (width <= 0 || this.counter || !words.includes(" ") || string.includes("\n"))
			return { lines: string.split("\n"), scale: 1 };
		const shrink = width / this.#widthOf(string);
		const breaks =
			shrink < TWO_LINE_SCALE &&
			shrink * this.fontSize < MIN_ONE_LINE_SIZE &&
			2 * TWO_LINE_SCALE * this.fontSize <= room;
		return breaks ? { lines: inTwo(words), scale: TWO_LINE_SCALE } : { lines: [string], scale: 1 };
	}
}
