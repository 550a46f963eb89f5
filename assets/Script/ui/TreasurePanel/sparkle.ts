import { type Node, Skeleton } from "#engine";

/** Plays the effect `name`, a node below this one, and hides it afterwards. */
export function sparkle(node: Node, name = "skAnim") {
	const effect = node.get(name, Skeleton);
	effect.node.active = true;
	effect.setCompleteListener(() => (effect.node.active = false));
	effect.play("animation", false);
}
