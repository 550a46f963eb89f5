import type { Container } from "pixi.js";
import type { Component } from "../scene/Component";
import type { Node } from "../scene/Node";
import { timer } from "../time/Scheduler";
import { Timer } from "../time/Timer";
import { Tween } from "../time/Tween";

const FADE = 150;

/** If `enabled` is true, texts fade in when they appear, unless their node or an ancestor is already fading. */
export const TextReveal = { enabled: false };

const isFading = (node: Node | null): boolean =>
	!!node && (node.opacity < 1 || Tween.isAnimating(node, "opacity") || isFading(node.parent));

/**
 * Fades in a text that has just been enabled, if `TextReveal` is enabled. Changes the PixiJS object, because other code
 * may use the node's opacity.
 */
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
