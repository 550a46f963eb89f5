export type Alignment = "start" | "middle" | "end";

/**
 * How a node is placed in its parent, and how it places its children.
 *
 * The size on each axis is the stated one, if any. Between two given edges, the node fills the room. With one edge, `x`
 * or `y`, it is as large as its content. With none of these, it is as large as its parent, while texts and pictures
 * keep their own size.
 *
 * In a row, column or grid, the children follow one another. A child that is neither a text nor a picture is as high as
 * the row, as wide as the column, or as large as its cell in the grid. A child with an edge, `x` or `y` of its own
 * isn't part of the row, column or grid.
 */
export interface Box {
	left?: number;
	right?: number;
	top?: number;
	bottom?: number;
	/** The horizontal distance of the node's anchor from the parent's middle. */
	x?: number;
	/** The vertical distance of the node's anchor from the parent's middle. Positive is up. */
	y?: number;
	width?: number;
	height?: number;
	/** The node's share of the room that is left in a row or column. */
	grow?: number;
	/** Keeps the node as small as its content, where it would otherwise fill its room. */
	hug?: boolean;
	/**
	 * Places the children in a row with this gap. If the node uses a part of the kit that has a row, false removes that
	 * row.
	 */
	row?: number | false;
	/**
	 * Places the children in a column with this gap. If the node uses a part of the kit that has a column, false removes
	 * that column.
	 */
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
	 * Returns the height that the content needs at this width. `room` is the height available, which decides whether a
	 * long text may break.
	 */
	heightFor(width: number, room?: number): number;
	/** Whether the content can be narrower than its natural width. */
	readonly canShrink?: boolean;
	/** Where the content prefers to stand across a column: a left-aligned text on the left. */
	readonly across?: Alignment;
}
