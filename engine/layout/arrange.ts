import type { Point } from "../scene/events";
import type { Node } from "../scene/Node";
import type { Alignment, Box } from "./Box";

/** The properties of each axis, so that the same code can lay out both. "start" is the left or the top. */
const axes = {
	x: { size: "width", start: "left", end: "right", at: "x", line: "row", anchor: "anchorX", sign: 1, pad: 0 },
	y: { size: "height", start: "top", end: "bottom", at: "y", line: "column", anchor: "anchorY", sign: -1, pad: 1 },
} as const;
type Axis = (typeof axes)[keyof typeof axes];

/**
 * The position that the layout last gave to a node. When that changes, the layout only adds the difference, so that an
 * offset from an animation is kept.
 */
interface Laid {
	x: number;
	y: number;
	/**
	 * The node's scale when the layout first placed it in its row, column or grid. The layout ignores later changes of
	 * the scale, so that an animated child doesn't move its neighbours.
	 */
	lineScale?: number;
}

const shares: Record<Alignment, number> = { start: 0, middle: 0.5, end: 1 };
const noBox: Box = {};
const laid = new WeakMap<Node, Laid>();
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

export const hasLine = ({ row, column, grid }: Box = noBox) =>
	typeof row === "number" || typeof column === "number" || grid !== undefined;
const hasPlace = ({ left, right, top, bottom, x, y }: Box = noBox) =>
	(left ?? right ?? top ?? bottom ?? x ?? y) !== undefined;
const inLine = (child: Node) => hasLine(child.parent?.box) && !hasPlace(child.box);
const lineOf = (node: Node) => (hasLine(node.box) ? node.children.filter((c) => c.active && !hasPlace(c.box)) : []);

function padOf({ pad = 0 }: Box, axis: Axis) {
	return typeof pad === "number" ? pad : pad[axis.pad];
}

function scaleOf(child: Node) {
	return laid.get(child)?.lineScale ?? (Math.abs(child.scaleY) || 1);
}

/** Returns the distance from the node's left or top edge to its anchor, as a share of its size. */
function beforeAnchor(node: Node, axis: Axis) {
	return axis === axes.x ? node.anchorX : 1 - node.anchorY;
}

/** Returns the size that the cells of a grid need along this axis, and how many there are along it. */
function cellsOf(line: Node[], columns: number, axis: Axis) {
	return {
		size: Math.max(0, ...line.map((child) => natural(child, axis) * scaleOf(child))),
		count: axis === axes.x ? columns : Math.ceil(line.length / columns),
	};
}

/** Returns the node's size along this axis: the one that was set or, without that, what its content needs. */
function natural(node: Node, axis: Axis): number {
	const { box, content } = node;
	if (!box) return node[axis.size];
	const stated = box[axis.size];
	if (stated !== undefined) return stated;
	if (content) return axis === axes.x ? content.naturalWidth : content.heightFor(node.width);

	const line = lineOf(node);
	const gap = box[axis.line];
	const pad = 2 * padOf(box, axis);
	if (box.grid) {
		const { size, count } = cellsOf(line, box.grid, axis);
		return pad + Math.max(0, count * (size + (box.gap ?? 0)) - (box.gap ?? 0));
	}
	if (hasLine(box)) {
		const sizes = line.map((child) => natural(child, axis) * scaleOf(child));
		return pad + (typeof gap === "number" ? sum(sizes) + gap * Math.max(0, line.length - 1) : Math.max(0, ...sizes));
	}
	const extents = node.children
		.filter((child) => child.active && child.box && child.box[axis.at] === undefined)
		.map((child) => natural(child, axis) + (child.box?.[axis.start] ?? 0) + (child.box?.[axis.end] ?? 0));
	return pad + Math.max(0, ...extents);
}

function setSize(node: Node, axis: Axis, size: number) {
	if (!node.box) return;
	if (axis === axes.x) node.resize(size, node.height);
	else node.resize(node.width, size);
}

/**
 * Places the child's anchor at this distance from the parent's left or top edge. An offset that code has added to the
 * child's position is kept.
 */
function put(child: Node, parent: Node, axis: Axis, distance: number) {
	const target = axis.sign * (distance - beforeAnchor(parent, axis) * parent[axis.size]);
	const last = laid.get(child) ?? { x: 0, y: 0 };
	laid.set(child, last);
	if (target === last[axis.at]) return;
	child[axis.at] = child[axis.at] === last[axis.at] ? target : child[axis.at] + target - last[axis.at];
	last[axis.at] = target;
}

function putInLine(child: Node, parent: Node, axis: Axis, start: number) {
	if (laid.get(child)?.lineScale === undefined) laid.set(child, { ...child.position, lineScale: scaleOf(child) });
	put(child, parent, axis, start + beforeAnchor(child, axis) * child[axis.size] * scaleOf(child));
}

/** Returns where the layout has put the node, or undefined if code places it, like the rows of a list. */
export const layoutPositionOf = (node: Node): Readonly<Point> | undefined =>
	node.parent?.box?.frozen ? undefined : laid.get(node);

export function leaveLine(child: Node) {
	if (laid.get(child)?.lineScale !== undefined) laid.delete(child);
}

/**
 * Returns the size along this axis of a child that isn't placed between two edges. `room` is the available space. With
 * `fills`, a child takes all of it if it has no `content`, no `hug` and no size of its own.
 */
function sizeIn(child: Node, axis: Axis, room: number, fills: boolean) {
	const { box, content } = child;
	if (!box || box[axis.size] !== undefined || room <= 0) return natural(child, axis);
	if (!content) return fills && !box.hug ? room : natural(child, axis);
	if (axis === axes.y) return content.heightFor(child.width, room);
	return content.canShrink ? Math.min(room, content.naturalWidth) : content.naturalWidth;
}

/** For `layoutRootOf`: whether this axis lets the layout start at the node instead of at its parent. */
function ignoresContent(node: Node, axis: Axis): boolean {
	const { box, parent, content } = node;
	if (!box || box[axis.size] !== undefined) return true;
	if (!parent?.box || parent.box.frozen) return !box.hug;
	const isBetween = box[axis.start] !== undefined && box[axis.end] !== undefined;
	const isPlaced = (box[axis.start] ?? box[axis.end] ?? box[axis.at]) !== undefined;
	const isAlong = inLine(node) && (parent.box.grid || typeof parent.box[axis.line] === "number");
	return (isBetween || !(isPlaced || isAlong || box.hug || content)) && ignoresContent(parent, axis);
}

/** Returns the node from which the layout runs after a change inside this node: the node itself or an ancestor. */
export function layoutRootOf(node: Node): Node {
	const { parent } = node;
	const isEnd = !parent?.box || parent.box.frozen || (ignoresContent(node, axes.x) && ignoresContent(node, axes.y));
	return isEnd ? node : layoutRootOf(parent);
}

function placeFreely(child: Node, box: Box, parent: Node, axis: Axis) {
	const full = parent[axis.size];
	const start = box[axis.start];
	const end = box[axis.end];
	const at = box[axis.at];
	const room = full - (start ?? 0) - (end ?? 0);
	const between = start !== undefined && end !== undefined;
	const inner = full - 2 * padOf(parent.box ?? noBox, axis);
	if (between) setSize(child, axis, box[axis.size] ?? Math.max(0, room));
	else if (at !== undefined) setSize(child, axis, natural(child, axis));
	else if (start !== undefined || end !== undefined) setSize(child, axis, sizeIn(child, axis, room, false));
	else setSize(child, axis, sizeIn(child, axis, inner, true));

	const size = child[axis.size];
	const before = beforeAnchor(child, axis) * size;
	if (start !== undefined) put(child, parent, axis, start + before);
	else if (end !== undefined) put(child, parent, axis, full - end - size + before);
	else if (at !== undefined) put(child, parent, axis, full / 2 + axis.sign * at);
	else put(child, parent, axis, (full - size) / 2 + before);
}

/** Returns by how much a child of a row can become narrower. That depends on the texts in it. */
function shrinkableWidth(child: Node): number {
	const { box = noBox, content } = child;
	if (box.width !== undefined || (content && !content.canShrink)) return 0;
	if (content) return natural(child, axes.x) * scaleOf(child);
	const inner = lineOf(child).map(shrinkableWidth);
	if (typeof box.row === "number") return sum(inner) * scaleOf(child);
	return typeof box.column === "number" && inner.length > 0 ? Math.min(...inner) * scaleOf(child) : 0;
}

/**
 * Returns by how much each child of a row becomes narrower if the children are too wide by `lack`. If texts directly in
 * the row can shrink, only these do. Otherwise, the texts in nested rows and columns shrink.
 */
function savingsOf(line: Node[], lack: number) {
	const all = line.map((child) => (child.box?.grow ? 0 : shrinkableWidth(child)));
	const own = all.map((width, i) => (line[i].content ? width : 0));
	const shrinkable = sum(own) > 0 ? own : all;
	const share = Math.min(1, lack / (sum(shrinkable) || 1));
	return shrinkable.map((width) => width * share);
}

function placeAlong(line: Node[], parent: Node, box: Box, axis: Axis, gap: number) {
	const pad = padOf(box, axis);
	const room = parent[axis.size] - 2 * pad - gap * (line.length - 1);
	const grow = line.map((child) => child.box?.grow ?? 0);
	const wanted = line.map((child, i) => (grow[i] ? 0 : natural(child, axis) * scaleOf(child)));
	const spare = room - sum(wanted);
	const savings = spare < 0 && axis === axes.x ? savingsOf(line, -spare) : [];
	const grown = sum(grow);
	line.forEach((child, i) => {
		const more = spare > 0 && grow[i] ? (spare * grow[i]) / grown : 0;
		setSize(child, axis, (wanted[i] + more - (savings[i] ?? 0)) / scaleOf(child));
	});

	const sizes = line.map((child) => child[axis.size] * scaleOf(child));
	let start = pad + (room - sum(sizes)) * shares[box.align ?? "start"];
	line.forEach((child, i) => {
		putInLine(child, parent, axis, start);
		start += sizes[i] + gap;
	});
}

function placeAcross(child: Node, parent: Node, box: Box, axis: Axis, start: number, room: number) {
	setSize(child, axis, sizeIn(child, axis, room / scaleOf(child), true));
	const wish = axis === axes.x ? child.content?.across : undefined;
	const spare = room - child[axis.size] * scaleOf(child);
	putInLine(child, parent, axis, start + spare * shares[wish ?? box.cross ?? "middle"]);
}

function placeInGrid(line: Node[], parent: Node, box: Box, axis: Axis, columns: number) {
	const [pad, gap] = [padOf(box, axis), box.gap ?? 0];
	const cells = cellsOf(line, columns, axis);
	const size = axis === axes.x ? Math.max(cells.size, (parent.width - 2 * pad + gap) / columns - gap) : cells.size;
	line.forEach((child, i) => {
		const index = axis === axes.x ? i % columns : Math.floor(i / columns);
		placeAcross(child, parent, box, axis, pad + index * (size + gap), size);
	});
}

function arrangeAxis(node: Node, axis: Axis, visited: (node: Node) => void) {
	const box = node.box ?? noBox;
	visited(node);
	if (box.frozen) return;
	const line = lineOf(node);
	const gap = box[axis.line];
	const pad = padOf(box, axis);
	if (box.grid) placeInGrid(line, node, box, axis, box.grid);
	else if (typeof gap === "number") placeAlong(line, node, box, axis, gap);
	else for (const child of line) placeAcross(child, node, box, axis, pad, node[axis.size] - 2 * pad);

	for (const child of node.children) {
		if (!child.box) continue;
		if (!inLine(child)) placeFreely(child, child.box, node, axis);
		if (child.active) arrangeAxis(child, axis, visited);
	}
}

/** Lays out a tree of nodes. Sets the widths first, because the height of a text depends on its width. */
export function arrange(root: Node, visited: (node: Node) => void) {
	for (const axis of [axes.x, axes.y]) {
		const { box, parent } = root;
		if (box && parent && !inLine(root) && !parent.box?.frozen) placeFreely(root, box, parent, axis);
		else if (box && (!parent || (box.hug && parent.box?.frozen))) setSize(root, axis, natural(root, axis));
		arrangeAxis(root, axis, visited);
	}
}

export function copyLayout(from: Node, to: Node) {
	const last = laid.get(from);
	if (last) laid.set(to, { ...last });
}
