// Collects the nodes that must be laid out again. The engine lays them out once in each frame, before drawing.
import type { Node } from "../scene/Node";
import { arrange, hasLine, layoutRootOf } from "./arrange";

export { layoutPositionOf, leaveLine } from "./arrange";

const stale = new Set<Node>();
let arranging = false;

function mark(node: Node) {
	stale.add(node);
}

export function childrenChanged(parent: Node, child?: Node) {
	if (hasLine(parent.box) || child?.box) mark(parent);
}

export function naturalSizeChanged(node: Node) {
	if (node.box) mark(node.parent ?? node);
}

export function sizeChanged(node: Node) {
	if (arranging && node.box) return;
	if (node.children.some((child) => child.box)) mark(node);
	if (node.parent && hasLine(node.parent.box)) mark(node.parent);
}

export function layOut(node: Node) {
	if (arranging) return mark(node);
	arranging = true;
	try {
		arrange(layoutRootOf(node), (visited) => stale.delete(visited));
	} finally {
		arranging = false;
	}
}

/** Lays out the nodes in `stale`. This takes up to four rounds, because a layout can make other nodes stale. */
export function layOutStale() {
	for (let round = 0; round < 4 && stale.size > 0; round++)
		for (const node of [...stale]) if (stale.delete(node) && !node.destroyed) layOut(node);
}
