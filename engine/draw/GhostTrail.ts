import { assign } from "../assign";
import { Component } from "../scene/Component";
import { clone } from "../scene/clone";
import type { Node } from "../scene/Node";
import { Tween } from "../time/Tween";

/** While its node moves or turns, it leaves fading copies of the node behind it. */
export class GhostTrail extends Component {
	/** In milliseconds: the time between two copies. */
	interval = 40;
	/** In milliseconds: how long each copy takes to fade. */
	life = 280;
	opacity = 140;
	readonly #ghosts: Node[] = [];
	#last = { x: 0, y: 0, angle: 0 };
	#sinceLast = Infinity;

	override onEnable() {
		this.#remember();
	}

	override update(seconds: number) {
		const { node } = this;
		this.#sinceLast += seconds * 1000;
		const { x, y, angle } = this.#last;
		if (this.#sinceLast < this.interval || (node.x === x && node.y === y && node.angle === angle)) return;
		const ghost = this.#ghosts.find(({ opacity }) => opacity === 0) ?? this.#makeGhost();
		const { scaleX, scaleY } = node;
		assign(ghost, { x, y, angle, scaleX, scaleY, opacity: (this.opacity * node.opacity) / 255 });
		Tween.to(ghost, { opacity: 0 }, this.life);
		this.#remember();
		this.#sinceLast = 0;
	}

	override onDisable() {
		for (const ghost of this.#ghosts.splice(0)) ghost.destroy();
	}

	#remember() {
		this.#last = { ...this.node.position, angle: this.node.angle };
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
