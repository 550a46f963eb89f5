export type Alignment = "start" | "middle" | "end";

/**
 * How a node is placed in its parent, and how it places its children.
 *
 * The size on each axis is the stated one, if any. Between two given edges, the node fills the room. With one edge, `x`
 * or `y`, it is as large as its content. With none of these, it is as large as its parent, while texts and pictures
 * keep their own size.
 *
 * In a row, column or grid, the children follow one another, and groups fill its breadth. A child with an edge, `x` or
 * `y` of its own isn't part of the line.
 */
export interface Box {
	left?: number;
	right?: number;
	top?: number;
	bottom?: number;
	/** The distance of its anchor from the parent's middle, y up. */
	x?: number;
	y?: number;
	width?: number;
	height?: number;
	/** Its share of the room left in a row or column. */
	grow?: number;
	/** Keeps it as small as its content, where it would otherwise fill its room. */
	hug?: boolean;
	/** Places the children in a line with this gap. False removes the line of the part that the node uses. */
	row?: number | false;
	column?: number | false;
	/** The number of columns. */
	grid?: number;
	gap?: number;
	/** The inner margin: on all sides, or [left and right, top and bottom]. */
	pad?: number | [number, number];
	/** Where the children stand along their line, if it has room left. */
	align?: Alignment;
	/** Where the children stand across their line, if they don't fill it; "middle" by default. */
	cross?: Alignment;
	/** While true, the layout doesn't move its children. */
	frozen?: boolean;
}

/** A text or a picture, which has a size of its own. The layout sets all widths before it calls `heightFor`. */
export interface Content {
	readonly naturalWidth: number;
	/**
	 * Returns the height that it needs at this width. `room` is the height available, which decides whether a long text
	 * may break.
	 */
	heightFor(width: number, room?: number): number;
	/** Whether it can be narrower than its natural width. */
	readonly canShrink?: boolean;
	/** Where it prefers to stand across a column: a left-aligned text on the left. */
	readonly across?: Alignment;
}
