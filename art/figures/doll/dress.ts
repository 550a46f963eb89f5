/*
 * Draws clothes, armour and wings as pieces of SVG, to be stacked on a doll from back to front.
 * `robe` and `armour` start with their own `torso` and lay everything else over it, whereas pieces
 * such as `coat`, `apron` or `scarf` are single layers that need a body beneath them. Within a
 * piece, too, the order of the joined strings decides what covers what. Several shapes appear
 * twice, once as an area and once as the trim along its edge, and the two copies have to be
 * changed together.
 */
import type { Svg } from "../../Recipe";
import { linear, path, stroke, times } from "../../svg";
import { neck } from "./face";
import { blade, mirrored } from "./outlines";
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
	SKIN,
	seam,
	shade,
	tube,
	twinned,
} from "./vinyl";

/**
 * Right halves from the neck down to y 97. `broad` ends at x 86, mirrored to 14, which is the full
 * width that a `Doll` may have there, so a wider build wouldn't fit into the base.
 */
const builds = {
	dainty: "M50 60L55 62Q66 64 70 69Q75 78 76 97",
	slim: "M50 60L57 61Q69 63 74 70Q79 79 81 97",
	broad: "M50 57L60 58Q75 60 81 68Q86 78 86 97",
	plump: "M50 54Q70 54 78 68Q84 80 80 97",
};

/**
 * The seams mark the arms. They run closer to the middle for `dainty`, ending at x 62 instead of
 * 69, because its shoulders are narrower.
 */
export const torso = (dye: Dye, build: keyof typeof builds = "slim", ...marks: Svg[]) =>
	moulded(
		mirrored(builds[build]),
		dye,
		3.2,
		...marks,
		paired(seam(build === "dainty" ? "M64 75Q64 85 62 97" : "M68 75Q70 85 69 97", 0.9)),
	);

/** An open coat, to be drawn over a `torso`. */
export const coat = (dye: Dye, lapels: Dye, trim?: string) =>
	paired(
		raised(
			"M56 60.5Q69 61.5 75 68C80 75 83 84 84 97H54Q54 84 57 74Q58.5 66 56 60.5Z",
			dye,
			3.2,
			seam("M71 75Q73 85 72 97", 0.9),
		),
		chip("M56 59.5L63 61L67 68L63 70L65 74L54.4 86Q58 70 56 59.5Z", lapels),
		trim ? line("M63 61L67 68L63 70L65 74L54.4 86V97", trim, 0.9) : "",
	);

/** A robe with a crossed collar and a wide belt, and the neck above it. */
export const robe = (dye: Dye, collar: Dye, sash: Dye, skin: Dye = SKIN, ...marks: Svg[]) =>
	torso(dye, "slim", ...marks) +
	neck(skin) +
	chip("M43.5 59L55 73L52 77L39.5 62Z", collar) +
	raised("M56.5 59L61 62L44 85H37.5Z", collar, 1) +
	raised("M32 82Q50 86 68 82L68.5 90Q50 94 31.5 90Z", sash, 1.6);

/**
 * The lower plate comes first so that the upper one overlaps it. The trim follows the lower edge
 * of the upper plate, from 65, 72 to 86, 75, and must move with it.
 */
export const pauldrons = (dye: Dye, trim: Dye = GOLD) =>
	paired(
		raised("M68 70Q82 68 85 81Q77 85 69 80Z", shade(dye), 1.6),
		raised("M62 63Q70 56 79 61Q86 66 86 75Q74 78 65 72Z", dye, 2.4, gloss("M71 61.4Q77 61.4 80.4 65.4")),
		tube("M65 72Q74 78 86 75", trim, 1.8),
	);

/**
 * The pauldrons come last, to lie over both the breastplate and the shoulders of the broad torso.
 * The collar piece, from y 56 down to 69, covers the top edge of the breastplate at y 62.
 */
export const armour = (dye: Dye, trim: Dye, under: Dye) =>
	torso(under, "broad") +
	raised(
		mirrored("M50 62L64 62Q69 72 66 82L63 97"),
		dye,
		2.6,
		seam("M50 66V86"),
		paired(gloss("M55 70Q60 69 62 72", 1)),
	) +
	tube("M35 84Q43 85 50 90Q57 85 65 84", trim, 1.6) +
	raised(mirrored("M50 57L59 56L61 63Q56 68 50 69"), trim, 1.4) +
	pauldrons(dye, trim);

export const capelet = (dye: Dye, trim: string) =>
	paired(
		raised(
			"M50 66Q55 64 56 60.5Q67 61 73 67Q79 73 81.5 82Q72 87 61 82Q53 77 50 66Z",
			dye,
			3,
			line("M81 80Q72 85 62 80.4Q55 76 51.6 66", trim, 1.1),
		),
	);

/**
 * The straps run down to y 76, below the bib's top edge at y 74, so the bib covers their ends and
 * the gold balls sit on the joins. The marks are outside `paired` and are drawn once, just as
 * given.
 */
export const apron = (dye: Dye, ...marks: Svg[]) =>
	paired(tube("M61 62L59 76", dye, 3.4)) +
	raised(mirrored("M50 74L62 74L63 85L69 88L69 97"), dye, 2, ...marks) +
	paired(ball(59, 76.6, 1.6, GOLD));

export const collar = (dye: Dye = LACE) =>
	paired(raised("M50 66Q54.5 63.5 55.4 59.6Q61 60 63.5 63Q61 71.5 50 66Z", dye, 1.2));

/** A collar that stands up behind the head. */
export const highCollar = (dye: Dye, trim: string) =>
	paired(
		moulded("M50 68V48L70 48Q80 46 87 39Q86 56 72 67Z", dye, 3),
		line("M72 47.6Q80 46 87 39Q86 56 72 67", trim, 1.2),
	);

export const cravat = (dye: Dye) =>
	raised("M47 66H53L56.5 76Q54.5 79 52.5 77.5Q50 81 47.5 77.5Q45.5 79 43.5 76Z", LACE, 1.2) +
	raised("M44.6 60.5Q50 62.5 55.4 60.5L58 67Q56.5 71 53.5 70Q50 74 46.5 70Q43.5 71 42 67Z", LACE, 1.2) +
	jewel(50, 65, 2.1, dye);

/**
 * The hanging end is drawn first, so that the wrapped band hides where it begins.
 */
export const scarf = (dye: Dye) =>
	raised("M55 65L64 64L67 82L58 83Z", shade(dye), 1.4) +
	raised("M36 56Q50 62 64 56Q68 60 66 65Q50 74 34 65Q32 60 36 56Z", dye, 2, seam("M37 61Q50 68 63 61"));

/**
 * Drawn around the knot at 0, 0, so `scale` and `degrees` work from the knot and x, y is its place
 * on the doll. The ball comes last to cover the point where the loops and tails meet.
 */
export const ribbon = (x: number, y: number, scale: number, dye: Dye, degrees = 0) =>
	put(
		x,
		y,
		scale,
		degrees,
		twinned(
			chip("M0 1L5.5 10L2 9.4Z", shade(dye)),
			chip("M0 0Q6 -5 8.5 -3Q10 1 7.4 4.4Q3 4 0 0Z", dye),
			seam("M2 0L5.4 -.4", 0.5),
		),
		ball(0, 0, 1.9, dye),
	);

/**
 * The buttons go downwards from y in steps of 5.5: three of them from y 70 are at 70, 75.5 and 81.
 */
export const buttons = (x: number, y: number, count: number, dye: Dye = GOLD) =>
	times(count, (i) => ball(x, y + i * 5.5, 1.3, dye));

/** A cape that the wind blows to the right. It belongs behind the body. */
export function cape(dye: Dye, trim: string): Svg {
	// The wavy free edge, shared by the cloth and its trim. The cloth's outline goes on from its
	// end and returns to 96, 47, so if the start moves, the last curve of that outline must move
	// too.
	const hem = "M96 47Q100 53 96 58Q99 66 91 70Q91 78 82 82";
	return (
		moulded(`${hem}H50V60Q68 61 78 54Q87 46 96 47Z`, dye, 3, seam("M70 63Q84 62 96 58M72 67Q82 70 91 70", 0.9)) +
		line(hem, trim, 1.4)
	);
}

/**
 * The line in the colour of `bones` repeats the outer edge of the outline from x 70 on. Change
 * both, or the border leaves the wing.
 */
export const batWing = (dye: Dye, bones: string) =>
	moulded(
		"M50 70L50 44Q72 44 93 33Q88 42 92 51Q84 53 85 62Q77 62 73 71Z",
		dye,
		4,
		seam("M60 66L92 51M60 68L85 62M60 62L92 34", 0.7),
	) + line("M70 41.5Q82 39 93 33Q88 42 92 51Q84 53 85 62Q77 62 73 71", bones, 1.8);

/** A wing that spreads to the right from x, y. */
export const featherWing = (x: number, y: number, length: number, dye: Dye, tips: Dye = dye) =>
	times(5, (i) => chip(blade(x, y, length * (0.62 + i * 0.095), length * 0.27, 104 - i * 18), tips)) +
	times(4, (i) => chip(blade(x, y, length * (0.46 + i * 0.06), length * 0.22, 92 - i * 19), dye));

export const glassWing = (x: number, y: number, length: number, degrees: number, colour: string) =>
	path(blade(x, y, length, length * 0.5, degrees), linear(["#ffffffe8", `${colour}c8`]), stroke("#fff", 0.7)) +
	path(blade(x, y, length * 0.7, length * 0.22, degrees), "none", stroke("#ffffffb0", 0.5));
