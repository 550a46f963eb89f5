/*
 * Draws a cat and a sack as two battle pieces and joins them into one animated figure. `lengths`
 * decides which actions exist and how long they take, `names` turns each action into a small and a
 * big animation, and `cat` uses that list for the timings, the movements and the sack. Both sizes
 * of an action share one entry of `leaps`, so they differ only in whether the sack is shown. A new
 * action needs an entry in `lengths` and in `leaps`, since `leaps` has plain string keys and a
 * forgotten one passes the type check.
 */
import { glow, piece } from "../effects/pieces";
import { sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Motion, skeleton } from "../skeleton";
import { ellipse, outlined } from "../svg";
import { beastHead, ears, nose, whiskers } from "./doll/beasts";
import { face } from "./doll/face";
import { box, mirrored, oval, star } from "./doll/outlines";
import { ball, chip, GOLD, line, moulded, put, RUBY, raised, seam, type Tones, tube } from "./doll/vinyl";

const FUR: Tones = ["#ffffff", "#fff6ee", "#d4bcd0"];
const GINGER: Tones = ["#ffc880", "#ff9a3c", "#c85c1c"];
const EDGE = "#6c3c5c90";

/**
 * Only x varies, so the four legs share one height. The two toe lines lie evenly about the middle:
 * for x = 49 they are at 53.4 and 57.6, around 55.5, and end at y 112 with the leg.
 */
const leg = (x: number) => moulded(box(x, 88, 13, 24, 6.5), FUR, 2.2, seam(`M${x + 4.4} 108v4m4.2 0v-4`));

/** A cat on four legs, with its head on the left. */
const body = piece("battle", "cat", [128, 116], () =>
	outlined(
		0.7,
		EDGE,
		tube("M98 82Q120 80 116 62T120 42", GINGER, 8),
		...[49, 73, 35, 87].map(leg),
		moulded(oval(68, 83, 36, 20), FUR, 3.4, ellipse(90, 72, 17, 13, GINGER[1])),
		put(
			-6,
			6,
			1,
			0,
			ears("pointed", GINGER),
			tube("M33 58Q50 71 67 58", RUBY, 6),
			beastHead("cheeky", FUR, ellipse(68, 20, 15, 13, GINGER[1]), ellipse(33, 16, 10, 7, "#5c4468")),
			face({ iris: "#38b878", eyes: "beads", size: 1.3, apart: 13, mouth: "cat" }).draw("awake"),
			nose(47, 1.9, "#ff8aa8"),
			whiskers("#a8849c"),
			ball(50, 70, 5.6, GOLD),
			line("M50 71v4", GOLD[2], 1.2),
		),
	),
);

/**
 * The cloth outlines give just the right half, which `mirrored` completes. The gold band at y 29
 * comes after both, because it hides where the gathered top, ending at y 30, meets the bag,
 * starting at y 28.
 */
const sack = piece("battle", "sack", 100, () =>
	outlined(
		1.2,
		EDGE,
		moulded(mirrored("M50 10Q60 2 70 10L60 30"), RUBY, 3),
		moulded(mirrored("M50 28L61 28C82 42 94 62 88 80Q82 94 50 94"), RUBY, 6),
		tube("M38 29H62", GOLD, 6),
		raised(oval(50, 62, 19), GOLD, 2.4),
		chip(star(50, 62, 12), GOLD[2]),
	),
);

/**
 * These times must agree with the last keys in `leaps`. The run, for example, is back at its first
 * angle of -10 and its first scaleY of .86 at .34, so it repeats without a jump.
 */
const lengths = { idle: loop(1.8), run: loop(0.34), attack: 1, show: loop(1.2) };

/** The jumps are low, because the box with the idle income is above the cat. */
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

/** The names of the animations. Each action has one for the small cat and one for the big cat, which carries a sack. */
const names = Object.entries(lengths).flatMap(([action, timing]) =>
	["small", action === "run" ? "Big" : "big"].map((size) => ({ name: `${action}_${size}`, action, timing, size })),
);

export const CAT = "spine/figure/cat";

/**
 * The entry named "cat" has no picture: it carries the motion for the sack and the body, which
 * name it as their parent, while the glow has no parent and so doesn't jump along. The filter
 * tests for "not small" because the big run is spelt `run_Big`, with a capital, and a test for
 * "big" would lose its sack.
 */
export const cat = (): Recipe[] =>
	skeleton(CAT, Object.fromEntries(names.map(({ name, timing }) => [name, timing])), [
		{ picture: glow, size: [150, 36], tint: "#0a0d2a", alpha: 0.6 },
		{ name: "cat", during: Object.fromEntries(names.map(({ name, action }) => [name, leaps[action]])) },
		{
			picture: sack,
			parent: "cat",
			size: 58,
			at: [30, 42],
			pivot: [0.5, 0.9],
			angle: -8,
			only: names.filter(({ size }) => size !== "small").map(({ name }) => name),
		},
		{ picture: body, parent: "cat", size: 128, pivot: [0.5, 0.95] },
	]);
