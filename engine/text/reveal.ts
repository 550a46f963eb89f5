import type { Container } from "pixi.js";
import type { Component } from "../scene/Component";
import type { Node } from "../scene/Node";
import { timer } from "../time/Scheduler";
import { Tween } from "../time/Tween";

const FADE = 150;

/** While on, texts appear one frame late and fade in. */
export const TextReveal = { enabled: false };

const isFading = (node: Node | null): boolean =>
	!!node && (node.opacity < 1 || Tween.drives(node, "opacity") || isFading(node.parent));

/** For a text's enable step. It fades the drawn object, so the node's opacity stays the caller's. */
export function reveal(text: Component, view: Container) {
	view.alpha = 1;
	if (!TextReveal.enabled) return;
	view.alpha = 0;
	timer.frameOnce(1, text, () => {
		if (view.destroyed) return;
		if (isFading(text.node)) view.alpha = 1;
		else Tween.to(view, { alpha: 1 }, FADE);
	});
	text.own(() => Tween.clearAll(view));
}
