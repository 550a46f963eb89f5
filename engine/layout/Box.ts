export type Alignment = "start" | "middle" | "end";

/**
 * How a node is placed in its parent, and how it places its children.
 *
 * Size, for each axis: stated → that. Both edges → between them. One edge, `x` or `y` → as large as the content.
 * Nothing → as large as the parent. Texts and pictures keep their own size. In a row, column or grid the children
 * follow one another, and groups fill its breadth; a child with a place of its own leaves the line.
 */
export interface Box {
	left?: number;
	right?: number;
	top?: number;
	bottom?: number;
	/** Its anchor from the parent's middle, y up. */
	x?: number;
	y?: number;
	width?: number;
	height?: number;
	/** Its share of the room left in a row or column. */
	grow?: number;
	/** Stays as small as its content where it could fill its room. */
	hug?: boolean;
	/** Lays the children out with this gap; false leaves them to code. */
	row?: number | false;
	column?: number | false;
	/** The number of columns. */
	grid?: number;
	gap?: number;
	/** Inner margin: all round, or across and down. */
	pad?: number | [number, number];
	/** Along the line. */
	align?: Alignment;
	/** Across the line, for children that do not fill it; "middle" unless given. */
	cross?: Alignment;
	/** While true, its children stay as they are. */
	frozen?: boolean;
}

/** What has a size of its own: a text or a picture. Widths are settled before heights are asked. */
export interface Content {
	readonly naturalWidth: number;
	/** The height that it needs in this width; some make do with less where the room is low. */
	heightFor(width: number, room?: number): number;
	/** Whether it makes do with less than its natural width. */
	readonly canShrink?: boolean;
	/** Its own wish for its place across a column. */
	readonly across?: Alignment;
}
