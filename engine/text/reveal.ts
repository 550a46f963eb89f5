import type { Container } from "pixi.js";
import type { Component } from "../scene/Component";
import type { Node } from "../scene/Node";
import { timer } from "../time/Scheduler";
import { Timer } from "../time/Timer";
import { Tween } from "../time/Tween";

const FADE = 150;

/** While `enabled` is true, texts appear one frame late and fade in. */
export const TextReveal = { enabled: false };

const isFading = (node: Node | null): boolean =>
	!!node && (node.opacity < 1 || Tween.isAnimating(node, "opacity") || isFading(node.parent));

/** Call it when a text is enabled. It fades the PixiJS object, because the node's opacity belongs to the caller. */
export function reveal(text: Component, view: Container) {
	view.alpha = 1;
	if (!TextReveal.enabled) return;
	view.alpha = 0;
	// Don't use a tween: code that stops all tweens would leave the text half faded.
	let began: number | undefined;
	const fade = timer.frameLoop(1, text, () => {
		began ??= isFading(text.node) ? -Infinity : Timer.currentTime;
		const share = Math.min(1, (Timer.currentTime - began) / FADE);
		view.alpha = share;
		if (share === 1) fade.stop();
	});
}
