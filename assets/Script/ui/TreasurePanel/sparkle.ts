import { type Node, Skeleton } from "#engine";

/** Plays the effect of the node `name` below `node` once, and then hides it. */
export function sparkle(node: Node, name = "skAnim") {
	const effect = node.get(name, Skeleton);
	effect.node.active = true;
	effect.setCompleteListener(() => (effect.node.active = false));
	effect.play("animation", false);
}
