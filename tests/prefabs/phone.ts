import { Label, type Node, RichText } from "#engine";

/** CSS pixels for each unit of the stage, on a common phone that lies on its side: 390 for 720. */
const PHONE = 390 / 720;
/** In CSS pixels: what nobody can read, and what few texts may be below. */
export const [UNREADABLE, SMALL] = [8, 10];

function scaleOf(node: Node) {
	const [from, to] = [node.toWorld(), node.toWorld({ x: 0, y: 1 })];
	return Math.hypot(to.x - from.x, to.y - from.y);
}

/** The height in CSS pixels at which a text is drawn on a phone. */
export const sizeOnPhone = (text: Label | RichText) => text.fontSize * text.shrink * scaleOf(text.node) * PHONE;

/** A covered screen is not drawn. */
const isSeen = (node: Node | null): boolean =>
	!node || (node.active && node.drawn && node.opacity >= 1 && isSeen(node.parent));

export const textsInSight = (root: Node) =>
	[...root.walk()]
		.flatMap((node) => node.getComponent(Label) ?? node.getComponent(RichText) ?? [])
		.filter((text) => text.string.trim() && isSeen(text.node));
