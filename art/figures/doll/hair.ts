/*
 * Draws hair from named outlines, split into what lies over the forehead and what lies behind the
 * head. A doll with both needs `mane` drawn before the head and `fringe` after it, as neither
 * knows about the other. `fringe` and `ringlet` pass through `lock`, which adds the strand lines
 * in the darkest tone of the dye, while `mane` does its own shading. `braid` is built around its
 * upper end and draws its links from the lowest up, so that each overlaps the one below.
 */
import { lighter } from "../../colour";
import type { Svg } from "../../Recipe";
import { blurred, ellipse, times } from "../../svg";
import { blade, box, mirrored } from "./outlines";
import { chip, type Dye, line, moulded, paired, put, raised, shade, tones, twinned } from "./vinyl";

/** The hair over the forehead: its outline and its strands. */
const fringes = {
	swept: [
		"M50 5C66 5 75.5 16 74.5 32Q74 38 71 42Q70.5 30 63 23.5Q60 21 57.5 17.5Q56.5 26 48 31.5Q50 27 49.5 24Q44 31 35.5 32.5Q38 30 38.5 27.5Q31 32 29 42Q26 38 25.5 32C24.5 16 34 5 50 5Z",
		"M57.5 17.5Q57.5 11 55 6M49.5 24Q52 17 53 10M38.5 27.5Q43 21 46 13M62 15Q70 22 72 32",
	],
	points: [
		mirrored(
			"M50 5.5C66 5.5 75.5 16 74.5 32C74 42 72 50 66 55Q69.5 44 68 33Q66 29 64.5 24Q64 28 61.5 30.5Q57.5 27 56 21Q55 28 50 32",
		),
		"M56 21Q55.5 13 52 7M64.5 24Q63 15 57 9M44 21Q44.5 13 48 7M35.5 24Q37 15 43 9",
	],
	blunt: [
		mirrored("M50 5C66 5 75.5 16 75 32L75 55Q71 58 67 56Q70 42 68 30L62.4 29.6L61 23L59.6 29.4Q55 29 50 29"),
		"M61 23Q60 14 55 8M39 23Q40 14 45 8M50 28V17M71 28Q73 42 71 54M29 28Q27 42 29 54",
	],
	curtain: [
		mirrored("M50 7C65 2 76 16 75 32Q75.5 47 68 56Q71 43 68 33Q55 29 50 17"),
		"M50 17V8M53 13Q60 25 70 29M47 13Q40 25 30 29M58 10Q70 18 72.4 36M42 10Q30 18 27.6 36",
	],
	wild: [
		"M27 41Q21 31 24 23L17 20Q23 15 28 14L26 5Q33 6 38 8L42 -1Q47 2 50 6L60 -1Q62 4 62 8L74 5Q73 11 72 14L83 18Q79 21 76 23Q79 32 73 41Q71 33 68 27Q66 30 63 31Q61 27 59 22Q56 30 50 34Q50 28 48 22Q44 29 38 31Q38 28 37 24Q30 31 27 41Z",
		"M59 22Q58 15 54 10M48 22Q48 16 46 11M37 24Q37 18 39 14M68 27Q67 19 64 15",
	],
	short: [
		"M27.5 40C20 20 32 6 50 6S80 20 72.5 40Q71 32 68 26Q66 29 62 30Q60 26 59 22Q54 29 47 30Q48 26 47 23Q42 29 36 29L35 26Q30 31 27.5 40Z",
		"M59 22Q59 15 56 9M47 23Q49 17 49 11M35 26Q37 19 41 14",
	],
	slick: [
		mirrored("M50 5C66 3 77 16 72.6 39Q70 32 69 25Q65 18 59 20Q53 22 50 28"),
		"M50 26V9M56 19Q57 12 61 8M44 19Q43 12 39 8M65 19Q67 16 67 12M35 19Q33 16 33 12",
	],
	sidelong: [
		"M27 44C19 18 33 5 50 5S81 18 73 44Q71 32 65 21Q57 32 34 30Q29 35 27 44Z",
		"M65 21Q64 13 60 7M62 17Q52 26 36 26M58 12Q46 19 31 21",
	],
} as const;

/** The hair behind the head. */
const manes = {
	long: mirrored("M50 4C67 4 77 16 76.5 33C76 44 80 50 79 58C78.5 65 73 70 66 70"),
	bob: mirrored("M50 4C68 4 78 16 78.5 33C80 46 79 59 66 60"),
	flared: mirrored("M50 4C67 4 77 16 77 33Q77 45 85 49Q81 53 77 52Q78 57 82 60Q73 64 64 59"),
	waves: mirrored("M50 4C67 4 77 14 78 27C79 35 86 37 85 46C84 52 90 55 89 63C88 71 80 76 70 74"),
	straight: mirrored("M50 4C67 4 77 16 77.5 33Q78 56 83 76Q76 81 66 80"),
};

/** A band of light on the hair. */
export const sheen = (colour: string) =>
	blurred(0.9, line("M31 20Q38 13 50 12.6Q62 13 69 20", colour, 3)) +
	line("M56 12.4Q60 13 63 14.6M65.6 16.2L66.4 16.8", "#ffffffd8", 1.2);

/** Any shape of hair, with lines for its strands. */
export const lock = (outline: string, dye: Dye, strands = "", ...marks: Svg[]) =>
	raised(outline, dye, 2, ...marks, strands && line(strands, `${tones(dye)[2]}90`, 0.5));

/**
 * The marks are drawn under the band of light, and `lock` puts the strands over both, so a dyed
 * streak still looks like part of the hair.
 */
export function fringe(kind: keyof typeof fringes, dye: Dye, ...marks: Svg[]): Svg {
	// The order in `fringes` matters: the outline comes first, then the strands. The strand lines
	// mostly start at the notches between the points of hair, so a notch that moves needs its line
	// moved as well.
	const [outline, strands] = fringes[kind];
	// The sheen is derived from the lightest tone of the dye, so it suits any hair colour without
	// a setting of its own. The two digits added at the end make it partly transparent.
	return lock(outline, dye, strands, ...marks, sheen(`${lighter(tones(dye)[0], 0.35)}b0`));
}

/**
 * Pass the same dye as for the `fringe`: the shading that sets the hair at the back apart from the
 * front is applied in here.
 */
export function mane(kind: keyof typeof manes, dye: Dye, ...marks: Svg[]): Svg {
	// The tones from `shade` replace the dye for the whole mane. The last of them also colours the
	// strands and the hollow at the neck.
	const behind = shade(dye);
	// These lines are the same for every kind of mane and are not fitted to its outline. They are
	// written for the right side, between x 73 and 82, and paired for the left.
	const strands = paired(line("M73 36Q73 50 76 60T75 76M77 38Q82 50 82 66", `${behind[2]}80`, 0.5));
	// The ellipse in the darkest tone covers x 33 to 67 and y 40 to 84, the area behind the chin
	// and neck, and gives the hair depth there. It comes last so that marks and strands don't show
	// through it.
	return moulded(manes[kind], behind, 3.4, ...marks, strands, ellipse(50, 62, 17, 22, behind[2]));
}

/** A long curl that hangs in front of the shoulder on the right. */
export const ringlet = (dye: Dye) =>
	lock(
		"M68 24C75 30 73 42 71.5 49C70.5 55 76 58 75.5 65C75 71 69 72 70.5 78C63 76 63.5 69 65 65C66.5 60 63.5 57 65.5 51C68.5 43 69 34 66 26Z",
		dye,
		"M70.5 40C69.5 48 66.5 53 69.5 59S68 69 68.5 73",
	);

/** A braid that hangs from x, y, turned clockwise by `degrees`. */
export const braid = (x: number, y: number, degrees: number, links: number, dye: Dye, band: Dye) =>
	put(
		x,
		y,
		1,
		degrees,
		chip(blade(0, links * 5 - 1, 11, 7, 180), dye),
		times(links, (i) => twinned(chip(blade(3.6, (links - 1 - i) * 5 - 3, 9.4, 5, 208), dye))),
		chip(box(-2.8, links * 5 - 1, 5.6, 2.4, 1), band),
	);
