/*
 * Builds headgear as SVG strings, layering the shapes from `vinyl` so that later parts cover
 * earlier ones. Some pieces are drawn around 0, 0 and need `put`, or place themselves with it.
 * Others use the figure's own coordinates, where the axis is at x 50.
 */
import type { Svg } from "../../Recipe";
import { mirrored, oval } from "./outlines";
import {
	ball,
	chip,
	type Dye,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	put,
	raised,
	seam,
	shade,
	tones,
	tube,
	twinned,
} from "./vinyl";

/** A top hat with the middle of its brim at 0, 0. Place it with `put`. */
export const topHat = (dye: Dye, band: Dye, ...more: Svg[]) =>
	raised(oval(0, 0, 18, 4.4), shade(dye), 1.4) +
	moulded(
		mirrored("M0 -19Q9 -19 13 -17Q10.6 -9 11 -1Q6 1.6 0 1.6"),
		dye,
		2.4,
		line("M-12 -4Q0 0 12 -4", tones(band)[1], 4.4),
		line("M7 -15L6.4 -8", "#ffffff60", 1.4),
	) +
	more.join("");

/**
 * The middle point's ball and the jewel lie on the axis, so they stay outside `twinned`, which
 * would draw them twice.
 */
export const crown = (gem: Dye) =>
	raised(
		"M-8.5 0L-10.5 -10.5L-4.5 -6L0 -14L4.5 -6L10.5 -10.5L8.5 0Q0 3 -8.5 0Z",
		GOLD,
		1.5,
		line("M-9 -1.9Q0 1.1 9 -1.9", GOLD[2], 0.6),
	) +
	twinned(ball(10.5, -10.9, 1.4, LACE)) +
	ball(0, -14.5, 1.4, LACE) +
	jewel(0, -4.7, 1.7, gem);

/** The round top of a cap or helmet. */
export const dome = (dye: Dye, ...marks: Svg[]) =>
	raised(mirrored("M50 2C66 2 76 12 75.5 27Q62 22 50 22"), dye, 2.8, ...marks, gloss("M58 6.4Q65 8 68.6 13"));

/**
 * `reach` moves only the outer edge: 30 puts the tips at x 80 and, mirrored, 20. The inner edge
 * stays at 72 28.
 */
export const brim = (dye: Dye, reach: number) =>
	raised(mirrored(`M50 17Q${40 + reach} 17 ${50 + reach} 27Q${46 + reach} 31 72 28Q61 25 50 25`), dye, 1.6);

/**
 * The gloss stays outside `paired`, because a mirrored highlight would slant the other way on the
 * left lens.
 */
export const goggles = (y: number, lens: Dye, frame: Dye = GOLD) =>
	tube(`M26 ${y + 4}Q50 ${y - 4} 74 ${y + 4}`, "#6c4430", 3.2) +
	paired(raised(oval(58.4, y, 7.4, 6.4), frame, 1.4), chip(oval(58.4, y, 5.2, 4.3), lens)) +
	gloss(`M58 ${y - 2.4}l3 2M41 ${y - 2.4}l3 2`, 1.1);

export const halo = (x: number, y: number, radius: number, degrees = 0) =>
	put(
		x,
		y,
		1,
		degrees,
		line(oval(0, 0, radius, radius * 0.27), "#ffe98a48", 5),
		tube(oval(0, 0, radius, radius * 0.27), GOLD, 2.4),
	);

export const plume = (x: number, y: number, scale: number, degrees: number, dye: Dye) =>
	put(
		x,
		y,
		scale,
		degrees,
		raised(
			"M0 0C-6 -12 0 -26 14 -26Q22 -26 25 -19Q20 -21 17 -19L19 -16Q14 -17 12 -14L13 -11Q7 -10 0 0Z",
			dye,
			1.8,
			seam("M0 0Q2 -20 19 -23", 0.5),
		),
	);

/** A horn with rings. */
export const horn = (outline: string, dye: Dye, rings: string) => raised(outline, dye, 1.8, seam(rings, 0.7));
