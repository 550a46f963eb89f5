/** An SVG fragment, without an <svg> around it. */
export type Svg = string;

/** Whatever is slow to make says what it depends on: it is made again only when `key` changes (see `sourceKey`). */
export interface Slow {
	key: string;
	make(): Uint8Array | Promise<Uint8Array>;
}

export interface PictureRecipe {
	kind: "picture";
	path: string;
	/** Width and height on the stage, in design pixels. */
	size: [number, number];
	/** Pixels for each design pixel; 2 unless stated. */
	density?: number;
	/** Design pixels on each side that are drawn outside the size: shadows and glows. */
	bleed?: number;
	/** The borders that keep their shape when it is stretched, without the bleed: top, right, bottom, left. */
	slice?: [number, number, number, number];
	/** Pictures that show together name the same sheet and arrive together. Without one it is a file of its own. */
	sheet?: string;
	/** For gradients that are stretched far. It holds for its whole sheet. */
	lossless?: boolean;
	/** Nothing on its sheet fades out over more than a few pixels, so that fewer steps of transparency do. */
	narrowShadows?: boolean;
	/**
	 * SVG in design pixels: 0, 0 is the upper left corner of the size, the bleed lies around it. The same recipe must give
	 * the same text, which is its key in the cache. Or plain RGBA pixels, as many as `pixelSize` says.
	 */
	draw: (() => Svg) | Slow;
}

/** A picture of the web page itself, beside index.html. Its path ends in .jpg, .png or .gif. */
export interface PageRecipe {
	kind: "page";
	path: string;
	size: [number, number];
	/** One frame, or those of a looping .gif. */
	frames(): Svg[];
	frameMs?: number;
}

/** Any other file beside index.html. */
export type PageFileRecipe = { kind: "page"; path: string } & Slow;

export type FileRecipe =
	| { kind: "skeleton" | "json"; path: string; make(): unknown }
	| { kind: "prefab" | "text"; path: string; key?: string; make(): string }
	| ({ kind: "audio"; path: string; format: "mp3" | "ogg" | "wav" } & Slow)
	| ({ kind: "font"; path: string } & Slow);

/** Listing recipes must cost nothing: all work belongs in `draw`, `frames` and `make`. */
export type Recipe = PictureRecipe | PageRecipe | PageFileRecipe | FileRecipe;

export type PictureOptions = Pick<
	PictureRecipe,
	"density" | "bleed" | "slice" | "sheet" | "lossless" | "narrowShadows"
>;

export function picture(
	path: string,
	size: number | [number, number],
	draw: PictureRecipe["draw"],
	options: PictureOptions = {},
): PictureRecipe {
	return { kind: "picture", path, size: typeof size === "number" ? [size, size] : size, draw, ...options };
}

/** Width and height in pixels, bleed included. */
export function pixelSize({ size, bleed = 0, density = 2 }: PictureRecipe): [number, number] {
	return [Math.round((size[0] + 2 * bleed) * density), Math.round((size[1] + 2 * bleed) * density)];
}
