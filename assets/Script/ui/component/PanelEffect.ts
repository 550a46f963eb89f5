import { type Node, Tween, timer } from "#engine";
import { WindowEffect } from "./WindowEffect";

export enum EffectType {
	none,
	fade,
	/** Grows with a small overshoot. */
	pop,
}

const ENTER_TIME = 200;
const EXIT_TIME = 110;

/**
 * Plays the entrance and the exit of one panel. `fade` and `pop` fade the whole panel, including its mask. `pop` also
 * scales the panel's content.
 */
export class PanelEffect {
	/** Whether the exit has begun, and `done` hasn't run yet. */
	isExiting = false;
	#tweens: Tween[] = [];
	#restore?: () => void;

	constructor(private readonly panel: Node) {}

	enter(type: EffectType, content: Node) {
		if (!this.#begin(type, content)) return;
		const time = ENTER_TIME * WindowEffect.playSpeed;
		const { scale } = content;
		this.panel.opacity = 0;
		this.#tweens.push(Tween.to(this.panel, { opacity: 255 }, time * 0.7, "quadOut"));
		if (type !== EffectType.pop) return;
		content.scale *= 0.9;
		this.#tweens.push(Tween.to(content, { scale }, time, "backOut"));
	}

	/** `done` runs in the next frame at the earliest, also without an effect. */
	exit(type: EffectType, content: Node, done: () => void, outTime = type === EffectType.none ? 0 : EXIT_TIME) {
		const time = outTime * WindowEffect.playSpeed;
		if (this.#begin(type, content)) this.#tweens.push(Tween.to(this.panel, { opacity: 0 }, time, "quadIn"));
		if (type === EffectType.pop) this.#tweens.push(Tween.to(content, { scale: content.scale * 0.94 }, time, "quadIn"));
		this.isExiting = true;
		timer.once(time, this, done);
	}

	/** Stops the effect and restores the panel's look. A stopped exit never calls `done`. */
	stop() {
		timer.clearAll(this);
		for (const tween of this.#tweens.splice(0)) tween.stop();
		this.#restore?.();
		this.#restore = undefined;
		this.isExiting = false;
	}

	#begin(type: EffectType, content: Node) {
		this.stop();
		if (type === EffectType.none) return false;
		const { scale } = content;
		this.#restore = () => {
			this.panel.opacity = 255;
			if (type === EffectType.pop) content.scale = scale;
		};
		return true;
	}
}
