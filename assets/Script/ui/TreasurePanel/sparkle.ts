import { type Node, Skeleton } from "#engine";

/** Plays the effect of that name below the node; it is hidden while it rests. */
export function sparkle(node: Node, name = "skAnim") {
	const effect = node.get(name, Skeleton);
	effect.node.active = true;
	effect.setCompleteListener(() => (effect.node.active = false));
	effect.play("animation", false);
}
