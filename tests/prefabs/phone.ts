import { Label, type Node, RichText } from "#engine";

/** How many CSS pixels a unit of the stage has on a common phone in landscape format. */
const PHONE = 390 / 720;
/** In CSS pixels: texts below the first height are unreadable, and few may be below the second. */
export const [UNREADABLE, SMALL] = [8, 10];

function scaleOf(node: Node) {
	const [from, to] = [node.toWorld(), node.toWorld({ x: 0, y: 1 })];
	return Math.hypot(to.x - from.x, to.y - from.y);
}

/** Returns the height in CSS pixels at which a text is drawn on a phone. */
export const sizeOnPhone = (text: Label | RichText) => text.fontSize * text.shrink * scaleOf(text.node) * PHONE;

/** Whether the node is visible, and not hidden behind an opaque screen. */
const isSeen = (node: Node | null): boolean =>
	!node || (node.active && node.drawn && node.opacity >= 1 && isSeen(node.parent));

export const textsInSight = (root: Node) =>
	[...root.walk()]
		.flatMap((node) => node.getComponent(Label) ?? node.getComponent(RichText) ?? [])
		.filter((text) => text.string.trim() && isSeen(text.node));
