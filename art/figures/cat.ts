import { drawn, glow } from "../effects/pieces";
import { sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Motion, skeleton } from "../skeleton";

const lengths = { idle: loop(1.8), run: loop(0.34), attack: 1, show: loop(1.2) };

/** Low, to stay under the bubble that it carries. */
const leaps: Record<string, Motion> = {
	idle: { scaleY: sway(1.8, 1, 1.05), angle: sway(1.8, -1, 1.5) },
	run: { y: ".03 0, .17 16 quadOut, .31 0 quadIn", angle: "0 -10, .26 9, .34 -10", scaleY: "0 .86, .12 1.08, .34 .86" },
	attack: {
		x: ".22 0, .7 -44, 1 0",
		y: ".22 0, .46 20 quadOut, .7 0 quadIn",
		angle: ".2 6, .34 -24, .66 16, .76 0",
		scaleY: ".2 .72 quadOut, .3 1.16 quadOut, .68 1.04, .76 .76 quadOut, 1 1 wobble",
	},
	show: {
		y: ".15 0, .4 18 quadOut, .65 0 quadIn",
		scaleX: ".2 1, .4 -1, .62 1",
		scaleY: ".14 .78, .25 1.14, .64 1.04, .72 .8 quadOut, 1.2 1 wobble",
	},
};

/** Every action has a small and a big name; the big cat has filled its sack. */
const names = Object.entries(lengths).flatMap(([action, timing]) =>
	["small", action === "run" ? "Big" : "big"].map((size) => ({ name: `${action}_${size}`, action, timing, size })),
);

export const CAT = "spine/figure/cat";

export const cat = (): Recipe[] =>
	skeleton(CAT, Object.fromEntries(names.map(({ name, timing }) => [name, timing])), [
		{ picture: glow, size: [150, 36], tint: "#0a0d2a", alpha: 0.6 },
		{ name: "cat", during: Object.fromEntries(names.map(({ name, action }) => [name, leaps[action]])) },
		{
			picture: drawn("battle", "money-bag"),
			parent: "cat",
			size: 62,
			at: [14, 66],
			pivot: [0.5, 0.9],
			angle: -8,
			only: names.filter(({ size }) => size !== "small").map(({ name }) => name),
		},
		{ picture: drawn("battle", "cat", 128), parent: "cat", size: 114, pivot: [0.5, 0.93] },
	]);
