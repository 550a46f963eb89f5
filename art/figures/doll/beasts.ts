/*
 * Draws the parts of animal heads and bodies as pieces of SVG in the coordinates of a doll, with
 * the middle at x 50. The callers join the pieces back to front, so ears go before `beastHead`,
 * and a nose or whiskers go after it. Shapes are mostly written for the right half and completed
 * by `mirrored` or `paired`, so a change to one side changes both.
 */
import type { Svg } from "../../Recipe";
import { ellipse, times } from "../../svg";
import { cheeks } from "./face";
import { mirrored, oval } from "./outlines";
import { ball, chip, type Dye, GOLD, gloss, line, moulded, paired, raised, tube } from "./vinyl";

/**
 * Right halves only. Each outline runs from the crown at x 50 to the chin at x 50, so that the
 * mirrored half joins it without a step.
 */
const skulls = {
	round: "M50 13C66 13 75 22 76.5 36C79 52 65 60 50 60",
	tufted: "M50 13C64 13 73 20 75 33Q78 39 84 42L78 44L82 49L75 50L76 54Q64 60 50 60",
	cheeky: "M50 14C63 14 72 21 74 33C84 40 82 58 66 60Q58 61 50 61",
	egg: "M50 10C66 10 75 24 75.5 39C76 54 64 61 50 61",
};

/** An animal's head without eyes and mouth. `marks` are drawn on it, such as a mask or stripes. */
export const beastHead = (kind: keyof typeof skulls, fur: Dye, ...marks: Svg[]) =>
	raised(mirrored(skulls[kind]), fur, 3, ...marks) + cheeks(48, "#ff6f94", 66.5);

/**
 * Each pair holds the outer ear first and the inner ear second, and `ears` relies on that order.
 */
const earShapes = {
	round: [oval(70, 17, 9), oval(70, 17.6, 5.2)],
	pointed: ["M56 16Q64 5 76 2Q80 14 74 28Z", "M63 17Q67 10 73.6 7.4Q75.6 15 72.6 23Z"],
	tall: ["M54 16Q61 0 76 -6Q83 10 74 29Z", "M61 17Q66 5 74 0Q77.6 11 72 24Z"],
	sideways: ["M70 24Q80 15 93 19Q89 33 73 34Z", "M75 26Q81 20.6 88.6 21.6Q85 29.6 75 31Z"],
};

/**
 * The marks are inside `paired`, so they appear on both ears.
 */
export const ears = (kind: keyof typeof earShapes, fur: Dye, inner: Dye = "#ffb0c0", ...marks: Svg[]) =>
	paired(moulded(earShapes[kind][0], fur, 2, chip(earShapes[kind][1], inner), ...marks));

/**
 * All measures follow from `width`. With y = 47 and width = 1.9, the nose reaches from y 46.05 to
 * 48.52, and its highlight sits slightly right of the middle at x 50.475.
 */
export const nose = (y: number, width: number, dye: Dye = "#4a3050") =>
	chip(
		mirrored(
			`M50 ${y - width * 0.5}C${50 + width * 1.6} ${y - width * 0.6} ${50 + width} ${y + width * 0.5} 50 ${y + width * 0.8}`,
		),
		dye,
	) + ellipse(50 + width * 0.25, y - width * 0.15, width * 0.36, width * 0.18, "#ffffffa0");

export const muzzle = (fur: Dye, width = 10) => raised(oval(50, 50, width, 7.4), fur, 1.6) + nose(46, width * 0.3);

/**
 * The corners of the beak lie at `y`, `width` to either side of x 50. It rises 0.8 of `width`
 * above them and drops 1.4 below.
 */
export const beak = (y: number, width: number, dye: Dye = GOLD) =>
	raised(
		mirrored(
			`M50 ${y - width * 0.8}Q${50 + width * 0.7} ${y - width * 0.8} ${50 + width} ${y}Q${50 + width * 0.5} ${y + width * 0.8} 50 ${y + width * 1.4}`,
		),
		dye,
		1.2,
		gloss(`M50.6 ${y - width * 0.4}l1 1`, 0.8),
	);

export const whiskers = (colour: string) => paired(line("M69 46L82 43M69.6 49L83 49.6", colour, 0.5));

export const belly = (dye: Dye) => chip(oval(50, 84, 16, 19), dye);

/** Rows of small arcs that look like scales or feathers. */
export const scales = (colour: string, y = 70) =>
	line(
		times(32, (i) => `M${26 + (i % 8) * 6 - ((i >> 3) % 2) * 3} ${y + (i >> 3) * 5}q3 5 6 0`),
		colour,
		0.6,
	);

/**
 * The tip isn't derived from the outline, so x and y must repeat the point where the outline ends.
 */
export const feeler = (outline: string, x: number, y: number, dye: Dye, tip: Dye) =>
	tube(outline, dye, 1.8) + ball(x, y, 3.2, tip);
