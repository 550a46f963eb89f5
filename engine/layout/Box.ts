export type Alignment = "start" | "middle" | "end";

/**
 * How the layout places and sizes a node in its parent, and how it arranges the node's children. The section "Size" of
 * `docs/prefabs.md` has the rules for sizes. A child with `left`, `right`, `top`, `bottom`, `x` or `y` isn't part of
 * its parent's row, column or grid.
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
	/**
	 * In a row or column, the free space is divided in proportion to this number: a child with 2 gets twice as much as
	 * one with 1.
	 */
	grow?: number;
	/**
	 * Makes the node as large as its content, not as its parent. Has no effect between two edges, such as `left` and
	 * `right`.
	 */
	hug?: boolean;
	/**
	 * Places the children side by side, with this gap between them. In a prefab, false removes the row that came with
	 * `use`.
	 */
	row?: number | false;
	/**
	 * Places the children below one another, with this gap between them. In a prefab, false removes the column that
	 * came with `use`.
	 */
	column?: number | false;
	/** Places the children in a grid with this many columns, and with `gap` between them. */
	grid?: number;
	gap?: number;
	/** The inner margin: on all sides, or [left and right, top and bottom]. */
	pad?: number | [number, number];
	/** Aligns the children along the row or column: "start", the default, is the left or the top. */
	align?: Alignment;
	/**
	 * Aligns the children across the row or column, and in both directions within the cells of a grid. "middle" by
	 * default.
	 */
	cross?: Alignment;
	/** If true, the layout doesn't place the children, because a component such as a list does it. */
	frozen?: boolean;
}

/**
 * Tells the layout the size of a text or picture. The layout sets the widths before it calls `heightFor`, because the
 * height of a text depends on its width.
 */
export interface Content {
	readonly naturalWidth: number;
	/**
	 * Returns the height that the content needs at this width. `room` is the available height: if it is large enough, a
	 * long text may break into two lines.
	 */
	heightFor(width: number, room?: number): number;
	/** Whether the content can be narrower than its natural width. */
	readonly canShrink?: boolean;
	/**
	 * The content's own horizontal alignment in a column or grid, such as "start" for a left-aligned text. If set, it
	 * replaces the parent's `cross`.
	 */
	readonly across?: Alignment;
}
