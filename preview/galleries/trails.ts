/*
 * Places four nodes on the stage, each with its own size and effect, to show the effects side by
 * side.
 */
import { Ellipse, GhostTrail, Node, Particles, Sprite, Tween } from "#engine";
import type { Gallery } from "../galleries";

/** A ghost trail, an ellipse and two kinds of particles. */
export const trails: Gallery = (stage) => {
	const at = (x: number, y: number, width: number, height: number) => {
		const node = stage.addChild(new Node());
		node.setPosition(x, y);
		node.setContentSize(width, height);
		return node;
	};
	const runner = at(-500, 220, 84, 84);
	runner.addComponent(Sprite, { path: "image/kit/cell_5" });
	runner.addComponent(GhostTrail);
	// The runner starts at x = -500 and swings to 500 and back, because a trail needs a node that
	// moves.
	Tween.yoyo(runner, { x: 500 }, 1600, 1000);

	at(0, -200, 140, 60).addComponent(Ellipse, { color: "#141a40" });
	// Both particle nodes share this picture and differ only in their settings.
	const path = "image/kit/glow";
	at(-380, -100, 360, 300).addComponent(Particles, { path, rate: 30, additive: true, color: "#ffd86b" });
	at(380, -240, 0, 0).addComponent(Particles, { path, rate: 60, speed: [300, 460], gravity: 500, endScale: 2 });
};
