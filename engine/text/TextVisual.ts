// Most texts have a texture of their own. To save memory, `TextVisual.sweep` frees those of texts that have been hidden
// for a while, and empties PixiJS's pool of unused textures.
import { type Container, TexturePool } from "pixi.js";
import { Assets } from "../assets/Assets";
import type { Content } from "../layout/Box";
import { naturalSizeChanged } from "../layout/layout";
import { Visual } from "../scene/Visual";
import { Timer } from "../time/Timer";
import { Fonts } from "./fonts";
import { reveal } from "./reveal";
import { fetchLetters, lacksLetters } from "./slices";
import { acrossOf, plainLook, sweepGlyphs, type TextAlign, type TextLook } from "./styles";

/**
 * In milliseconds. At this interval, `sweep` looks for hidden texts. It frees those that it finds hidden twice in a
 * row, so a screen that soon comes back needn't redraw its texts.
 */
const SWEEP_INTERVAL = 30_000;
/**
 * In milliseconds. While its letters load, a text stays invisible for at most this long, so that it isn't drawn in
 * another font first.
 */
const LETTER_TIMEOUT = 300;

let [hiddenLately, hiddenLong] = [new Set<TextVisual>(), new Set<TextVisual>()];
let lastSweep = Timer.currentTime;

/**
 * The base class of `Label` and `RichText`. With `wrap`, a text that is too long for its node breaks into lines.
 * Without `wrap`, it shrinks, and a label may also break into two lines.
 */
export abstract class TextVisual<Drawn extends Container = Container> extends Visual<Drawn> implements Content {
	readonly canShrink = true;
	#string = "";
	#look = plainLook;
	#maxWidth = 0;
	#wrap: boolean;
	#naturalWidth = 0;
	#shrink = 1;
	#fontGeneration = Fonts.generation;
	#lacksLetters = false;
	#waitsForLetters = false;
	#measuring = false;

	constructor(wrap: boolean) {
		super();
		this.#wrap = wrap;
	}

	abstract heightFor(width: number, room?: number): number;
	/** The width of the text's longest line if nothing is wrapped. */
	protected abstract unbrokenWidth(): number;
	protected abstract makeView(): Drawn;
	protected abstract paint(view: Drawn): void;

	/** @internal */
	static sweep() {
		if (Timer.currentTime - lastSweep < SWEEP_INTERVAL) return;
		lastSweep = Timer.currentTime;
		for (const text of hiddenLong) text.show(undefined);
		[hiddenLately, hiddenLong] = [new Set(), hiddenLately];
		sweepGlyphs();
		TexturePool.clear();
	}

	get string(): string {
		return this.#string;
	}
	set string(text: string | number) {
		if (String(text) === this.#string) return;
		this.#string = String(text);
		this.#measure();
	}

	/** The font, colours and other style of the text. Setting it changes only the given properties. */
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
		if (font !== this.font) this.look = { font };
	}

	get fontSize() {
		return this.#look.fontSize;
	}
	set fontSize(fontSize: number) {
		if (fontSize !== this.fontSize) this.look = { fontSize };
	}

	get textAlign() {
		return this.#look.textAlign;
	}
	set textAlign(textAlign: TextAlign) {
		if (textAlign !== this.textAlign) this.look = { textAlign };
	}

	/** In pixels. The text asks the layout for no more width than this. 0 is no limit. */
	get maxWidth() {
		return this.#maxWidth;
	}
	set maxWidth(width: number) {
		if (width === this.#maxWidth) return;
		this.#maxWidth = width;
		this.#measure();
	}

	get wrap() {
		return this.#wrap;
	}
	set wrap(wrap: boolean) {
		if (wrap === this.#wrap) return;
		this.#wrap = wrap;
		this.#measure();
	}

	override async fetch() {
		return fetchLetters(this.#string, this.font);
	}

	/** The scale at which the text is drawn. It is less than 1 if the text is too long for its node. */
	get shrink() {
		return this.#shrink;
	}

	get naturalWidth() {
		return this.#naturalWidth;
	}

	get across() {
		return acrossOf[this.#look.textAlign];
	}

	override onAdded() {
		this.node.content = this;
	}

	override onEnable() {
		this.#keepView();
		this.listen(Fonts, "arrived", this.#measure);
		this.listen(Fonts, "letters", this.#onLettersArrived);
		if (this.#lacksLetters || this.#fontGeneration !== Fonts.generation) this.#measure();
		if (this.#lacksLetters) this.#wait();
		if (!this.view) this.show(this.makeView());
		this.draw();
		if (this.view) reveal(this, this.view);
	}

	override onResize() {
		if (!this.#measuring) this.draw();
	}

	override onDisable() {
		hiddenLately.add(this);
	}

	override onDestroy() {
		this.#keepView();
		super.onDestroy();
	}

	/** Does nothing, because the colour is part of the text's style. A tint would also colour the outline. */
	protected override applyColor() {}

	protected draw() {
		if (!this.view || !this.running) return;
		this.view.renderable = !this.#waitsForLetters;
		this.paint(this.view);
	}

	/** Scales the view by `scale`, or by less if a line of the width `widest` wouldn't fit into the node. */
	protected fit(view: Drawn, widest: number, scale = 1) {
		const { width } = this.node;
		this.#shrink = widest * scale > width + 0.5 && width > 0 ? width / widest : scale;
		view.scale.set(this.#shrink);
	}

	#measure() {
		const { node } = this;
		const before = [this.#naturalWidth, node.height];
		const lacked = this.#lacksLetters;
		this.#lacksLetters = lacksLetters(this.#string, this.font);
		if (!this.#lacksLetters) this.#waitsForLetters = false;
		else if (!lacked && this.running) this.#wait();
		if (this.#lacksLetters && this.running) fetchLetters(this.#string, this.font);
		const widest = Math.ceil(this.unbrokenWidth());
		this.#fontGeneration = Fonts.generation;
		this.#naturalWidth = Math.min(widest, this.#maxWidth || widest);
		// If the layout has given the node another width than the text's own, keep it until the next layout.
		const width = node.box?.width ?? (!node.box || node.width === before[0] ? this.#naturalWidth : node.width);
		this.#measuring = true;
		node.resize(width, node.box?.height ?? this.heightFor(width));
		this.#measuring = false;
		if (before[0] !== this.#naturalWidth || before[1] !== node.height) naturalSizeChanged(node);
		this.draw();
	}

	/** Measures and draws the text again if letters of it were missing. */
	#onLettersArrived() {
		if (this.#lacksLetters) this.#measure();
	}

	#wait() {
		this.#waitsForLetters = true;
		this.after(LETTER_TIMEOUT, this.#endWait);
	}

	#endWait() {
		this.#waitsForLetters = false;
		this.draw();
		if (this.#lacksLetters) this.after(Assets.retryAfter, this.#retryLetters);
	}

	#retryLetters() {
		if (!this.#lacksLetters) return;
		fetchLetters(this.#string, this.font);
		this.after(Assets.retryAfter, this.#retryLetters);
	}

	#keepView() {
		hiddenLately.delete(this);
		hiddenLong.delete(this);
	}
}
