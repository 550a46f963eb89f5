/** An SVG fragment, without an <svg> around it. */
export type Svg = string;

/**
 * Something that is slow to make. Its result may be cached, so `key` must change whenever the result does (see
 * `sourceKey`).
 */
export interface Cacheable {
	key: string;
	make(): Uint8Array | Promise<Uint8Array>;
}

export interface PictureRecipe {
	kind: "picture";
	path: string;
	/** Width and height in design pixels, the units in which screens are laid out. */
	size: [number, number];
	/** Pixels per design pixel; 2 unless stated. */
	density?: number;
	/** In design pixels: how far shadows and glows reach beyond `size` on each side. */
	bleed?: number;
	/**
	 * The widths of the borders that keep their thickness when the picture is stretched, in design pixels without the
	 * bleed: top, right, bottom, left.
	 */
	slice?: [number, number, number, number];
	/**
	 * Pictures with the same `sheet` are packed into one image file, or into several if one would be too large. Without
	 * a `sheet`, the picture is a file of its own.
	 */
	sheet?: string;
	/**
	 * Compresses the picture's whole sheet without loss, because lossy compression would show as bands in gradients
	 * that are stretched far.
	 */
	lossless?: boolean;
	/**
	 * If the sheet has several pictures, stores all of them with fewer steps of transparency, which saves bytes. Use it
	 * only if nothing on the sheet fades out over more than a few pixels.
	 */
	narrowShadows?: boolean;
	/**
	 * Returns SVG in design pixels, with 0, 0 at the upper left corner of `size`. The result must always be the same,
	 * because it is part of the picture's key in the cache. A `Cacheable` makes RGBA pixels instead, in the size that
	 * `pixelSize` returns.
	 */
	draw: (() => Svg) | Cacheable;
}

/**
 * A picture that isn't in the game's resource index. Its path is relative to index.html and ends in .jpg, .png or .gif.
 */
export interface PageRecipe {
	kind: "page";
	path: string;
	size: [number, number];
	/** One frame, or all frames of a looping .gif. */
	frames(): Svg[];
	frameMs?: number;
}

/** A file beside index.html that isn't a picture, such as a font. */
export type PageFileRecipe = { kind: "page"; path: string } & Cacheable;

export type FileRecipe =
	| { kind: "skeleton" | "json"; path: string; make(): unknown }
	| { kind: "prefab" | "text"; path: string; key?: string; make(): string }
	| ({ kind: "audio"; path: string; format: "mp3" | "ogg" | "wav" } & Cacheable)
	| ({ kind: "font"; path: string } & Cacheable);

/** Creating the list of recipes must be fast, so all work belongs in `draw`, `frames` and `make`. */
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
