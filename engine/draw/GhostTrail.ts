import { Component } from "../scene/Component";
import { clone } from "../scene/clone";
import type { Node } from "../scene/Node";
import { Tween } from "../time/Tween";

/** While its node moves, it leaves fading copies of the node behind it. */
export class GhostTrail extends Component {
	/** Milliseconds between two copies, and until one has faded. */
	interval = 40;
	life = 280;
	opacity = 140;
	readonly #ghosts: Node[] = [];
	#last = { x: 0, y: 0 };
	#waited = Infinity;

	override onEnable() {
		this.#last = this.node.position;
	}

	override update(seconds: number) {
		const { node } = this;
		this.#waited += seconds * 1000;
		if (this.#waited < this.interval || (node.x === this.#last.x && node.y === this.#last.y)) return;
		const ghost = this.#ghosts.find(({ opacity }) => opacity === 0) ?? this.#makeGhost();
		const { scaleX, scaleY, angle } = node;
		Object.assign(ghost, { position: this.#last, scaleX, scaleY, angle, opacity: this.opacity });
		Tween.to(ghost, { opacity: 0 }, this.life);
		this.#last = node.position;
		this.#waited = 0;
	}

	override onDisable() {
		for (const ghost of this.#ghosts.splice(0)) ghost.destroy();
	}

	#makeGhost() {
		const { node } = this;
		const ghost = clone(node);
		ghost.getComponent(GhostTrail)?.destroy();
		ghost.name = "ghost";
		ghost.placeBelow(node);
		this.#ghosts.push(ghost);
		return ghost;
	}
}
