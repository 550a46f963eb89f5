import { Engine, type Node, Sprite, Stage } from "#engine";
import { FullBleedComp } from "./FullBleedComp";

const backdrops = new Set<BackdropComp>();
const skipped = new Set<Node>();

/**
 * Stops drawing what an opaque picture hides. Called in each frame, because no event tells when a screen has finished
 * fading, moving or loading its picture.
 */
function skipCovered() {
	const covered = new Set<Node>();
	for (const { hidesStage, node } of backdrops) if (hidesStage) addBehind(node, covered);
	for (const node of skipped) {
		if (covered.has(node)) continue;
		node.drawn = true;
		skipped.delete(node);
	}
	for (const node of covered) {
		node.drawn = false;
		skipped.add(node);
	}
}

function addBehind(front: Node, covered: Set<Node>) {
	for (let node = front; node.parent; node = node.parent)
		for (const sibling of node.parent.children) {
			if (sibling === node) break;
			covered.add(sibling);
		}
}

const isSolid = (node: Node | null): boolean => !node || (node.opacity === 255 && isSolid(node.parent));

/** For an opaque picture. While it fills the stage, everything behind it keeps running but is not drawn. */
export class BackdropComp extends FullBleedComp {
	get hidesStage() {
		const { node } = this;
		if (!node.getComponent(Sprite)?.picture?.texture || !isSolid(node)) return false;
		const corner = (x: number, y: number) =>
			node.toWorld({ x: (x - node.anchorX) * node.width, y: (y - node.anchorY) * node.height });
		const [low, high] = [corner(0, 0), corner(1, 1)];
		return Math.max(low.x, low.y, Stage.width - high.x, Stage.height - high.y) < 0.5;
	}

	override onEnable() {
		super.onEnable();
		if (backdrops.size === 0) Engine.on("update", skipCovered);
		backdrops.add(this);
	}

	override onDisable() {
		backdrops.delete(this);
		if (backdrops.size === 0) Engine.off("update", skipCovered);
		skipCovered();
	}
}
