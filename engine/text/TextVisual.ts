// Most drawn texts have textures of their own. PixiJS keeps the textures of removed screens forever, and pools those of
// destroyed texts without a limit. Over time, that would fill a phone's memory, so hidden texts are freed here.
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
 * In milliseconds. A text is freed when two sweeps in a row find it hidden, so a screen that soon comes back needn't
 * redraw its texts.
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
 * The base of plain and rich texts. A text is measured as soon as it is set. If it is too long for its room, it breaks
 * into lines with `wrap`, and otherwise shrinks. A label without `wrap` may also break into two lines. The view of a
 * text is freed after it has been hidden for a while, and `onEnable` makes a new one.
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
	/** The width of its longest line without wrapping. */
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

	/** Setting it changes only the given parts. */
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

	/** The greatest width in pixels. 0 is no limit. */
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

	/** The scale at which it is drawn, to fit its room. */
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

	/** The colour is part of the style: a tint would dye the outline too. */
	protected override applyColor() {}

	protected draw() {
		if (!this.view || !this.running) return;
		this.view.renderable = !this.#waitsForLetters;
		this.paint(this.view);
	}

	/** Scales the view down until a line of this width fits the node. */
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
		// If the layout has set another width, keep that until the next layout.
		const width = node.box?.width ?? (!node.box || node.width === before[0] ? this.#naturalWidth : node.width);
		this.#measuring = true;
		node.resize(width, node.box?.height ?? this.heightFor(width));
		this.#measuring = false;
		if (before[0] !== this.#naturalWidth || before[1] !== node.height) naturalSizeChanged(node);
		this.draw();
	}

	/** Redraws the text only if it has been waiting for letters. */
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
