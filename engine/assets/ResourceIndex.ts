export interface PictureEntry {
	/** The image file that contains the picture, relative to the index. */
	file: string;
	/** The picture's rectangle in `file`, in pixels, bleed included: x, y, width, height. */
	frame: [number, number, number, number];
	/** The picture's size on the stage in design pixels, without the bleed. */
	size: [number, number];
	/** Design pixels on each side that are drawn outside the picture's size: shadows and glows. */
	bleed?: number;
	/** The borders that keep their shape when the picture is stretched, in design pixels: top, right, bottom, left. */
	slice?: [number, number, number, number];
}

export type FileKind = "skeleton" | "prefab" | "font" | "text" | "json" | "audio";

/**
 * Says in which files the resources are. An atlas needs no entry: "a/b/b" stands for all pictures directly in "a/b".
 */
export interface ResourceIndex {
	pictures: Record<string, PictureEntry>;
	/** For each kind: path → file, relative to the index. */
	files: Record<FileKind, Record<string, string>>;
}
