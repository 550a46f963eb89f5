import { Container, Sprite as PixiSprite, Text, Texture } from "pixi.js";
import { assign } from "../assign";
import { Sprite } from "../draw/Sprite";
import type { PointerInput } from "../scene/events";
import { Node } from "../scene/Node";
import type { Tint } from "../scene/Visual";
import { flow, type Piece } from "./flow";
import { type Marks, parseRich, type Run } from "./markup";
import { shareOf, styleOf, type TextLook } from "./styles";
import { TextVisual } from "./TextVisual";

const PICTURE_NODE = "RICHTEXT_CHILD";

/** A piece and its position. `x` and `y` are its middle in the view's coordinates, where y points down. */
interface Placed extends Piece {
	x: number;
	y: number;
	height: number;
}

/** A text with the tags of `markup.ts`. It wraps unless `wrap` is false. */
export class RichText extends TextVisual {
	/**
	 * Lets the game change a tag's colour so that it can be read on the background. The text's own colour shows whether
	 * the background is light or dark.
	 */
	static adaptColor = (color: string, _own: Tint): Tint => color;
	/** Lets the game translate the texts of prefabs. Code translates its texts before it sets them. */
	static translate = (written: string) => written;

	/** `<img src='…'/>` shows a picture from the folder of this path. With "image/emoj/emoj", that is "image/emoj". */
	imageAtlas = "";
	readonly #handlers = new Map<string, (param: string, event: PointerInput) => void>();
	#parsed = { from: "", runs: [] as Run[] };
	#placed: Placed[] = [];

	constructor() {
		super(true);
	}

	heightFor(width: number) {
		return this.#linesIn(width).reduce((total, line) => total + line.height, 0);
	}

	/** Calls the handler when the player taps `<on click='name' param='…'>`. A link without a handler does nothing. */
	onLink(name: string, handler: (param: string, event: PointerInput) => void) {
		this.#handlers.set(name, handler);
		this.node.on("touchend", this.#tap, this);
	}

	protected unbrokenWidth() {
		return Math.max(...this.#linesIn(Infinity).map((line) => line.width));
	}

	protected makeView() {
		return new Container();
	}

	#linesIn(width: number) {
		if (this.#parsed.from !== this.string) this.#parsed = { from: this.string, runs: parseRich(this.string) };
		return flow(this.#parsed.runs, this.look, this.wrap && width > 0 ? width : Infinity);
	}

	#lookOf({ color, fontSize, outline }: Marks): TextLook {
		const own = this.look;
		return {
			...own,
			textAlign: "center",
			...(color && { color: outline ? color : RichText.adaptColor(color, own.color) }),
			...(fontSize && { fontSize, lineHeight: 0 }),
			...(outline && { outlineColor: outline.color, outlineWidth: outline.width }),
		};
	}

	#place(view: Container) {
		const { width, height, anchorX, anchorY } = this.node;
		const lines = this.#linesIn(width);
		this.fit(view, Math.max(...lines.map((line) => line.width)));
		let top = ((anchorY - 0.5) * height) / this.shrink - lines.reduce((total, line) => total + line.height, 0) / 2;
		const room = width / this.shrink;
		this.#placed = lines.flatMap(({ pieces, width, height }) => {
			const start = (room - width) * shareOf[this.look.textAlign] - anchorX * room;
			top += height;
			return pieces.map((piece) => ({
				...piece,
				x: start + piece.left + piece.width / 2,
				y: top - height / 2,
				height,
			}));
		});
	}

	protected paint(view: Container) {
		this.#place(view);
		// Reuse the objects in their order: PixiJS redraws only those whose text or style has changed.
		const texts = view.children.filter((child) => child instanceof Text);
		const rules = view.children.filter((child) => child instanceof PixiSprite);
		const pictures = this.node.children.filter((child) => child.name === PICTURE_NODE);
		for (const piece of this.#placed) {
			const { run, x, y, width } = piece;
			if (run.picture) {
				this.#drawPicture(pictures.shift() ?? this.node.addChild(new Node(PICTURE_NODE)), piece);
				continue;
			}
			const look = this.#lookOf(run.marks);
			const text = texts.shift() ?? view.addChild(new Text({ roundPixels: true, anchor: 0.5 }));
			if (text.style !== styleOf(look)) text.style = styleOf(look);
			text.text = piece.text;
			text.position.set(x + look.shadowOffset / 2, y + look.shadowOffset / 2);
			if (!run.marks.underline) continue;
			const rule = rules.shift() ?? view.addChild(new PixiSprite(Texture.WHITE));
			Object.assign(rule, { x: x - width / 2, y: y + look.fontSize * 0.58, width, height: 1.5, tint: look.color });
		}
		for (const unused of [...texts, ...rules, ...pictures]) unused.destroy();
		this.applyLook();
	}

	#drawPicture(node: Node, { run, x, y, width }: Placed) {
		const path = `${this.imageAtlas.replace(/[^/]*$/, "")}${run.picture}`;
		assign(node.getOrAddComponent(Sprite), { sizeMode: "contain", path });
		node.setContentSize(width * this.shrink, width * this.shrink);
		node.setPosition(x * this.shrink, -y * this.shrink);
	}

	#tap(event: PointerInput) {
		const point = this.node.fromStage(event.location);
		const [x, y] = [point.x / this.shrink, -point.y / this.shrink];
		const under = (piece: Placed) =>
			Math.abs(x - piece.x) <= piece.width / 2 && Math.abs(y - piece.y) <= piece.height / 2;
		const link = this.#placed.find(under)?.run.marks.link;
		const handler = link && this.#handlers.get(link.handler);
		if (!link || !handler) return;
		// Mark the touch as a drag, so that a button around the link doesn't take it as a tap.
		event.dragged = true;
		handler(link.param, event);
	}
}
