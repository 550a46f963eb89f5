/** An SVG fragment, without an <svg> around it. */
export type Svg = string;

/**
 * Something that is slow to make. It is made again only when `key` changes (see `sourceKey`), except for files beside
 * index.html, which aren't cached.
 */
export interface Cacheable {
	key: string;
	make(): Uint8Array | Promise<Uint8Array>;
}

export interface PictureRecipe {
	kind: "picture";
	path: string;
	/** Width and height on the stage, in design pixels. */
	size: [number, number];
	/** Pixels per design pixel; 2 unless stated. */
	density?: number;
	/** In design pixels: how far shadows and glows reach beyond `size` on each side. */
	bleed?: number;
	/** The borders that don't stretch with the picture: top, right, bottom, left, without the bleed. */
	slice?: [number, number, number, number];
	/**
	 * Pictures that appear together share a sheet, so that they load together. Without one the picture is a file of its
	 * own.
	 */
	sheet?: string;
	/**
	 * Compresses the picture's whole sheet without loss, because lossy compression would show as bands in gradients
	 * that are stretched far.
	 */
	lossless?: boolean;
	/**
	 * Saves bytes on a sheet on which nothing fades out over more than a few pixels, by storing fewer steps of
	 * transparency.
	 */
	narrowShadows?: boolean;
	/**
	 * SVG in design pixels: 0, 0 is the upper left corner of `size`, and the bleed lies around it. The same recipe must
	 * always return the same text, because the text is its key in the cache. Instead of SVG, a slow recipe makes RGBA
	 * pixels, as many as `pixelSize` returns.
	 */
	draw: (() => Svg) | Cacheable;
}

/** A picture of the web page itself, beside index.html. Its path ends in .jpg, .png or .gif. */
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
