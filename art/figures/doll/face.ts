/*
 * Draws heads and the faces on them. `head` gives the parts that stay the same, while `face` keeps
 * a set of features and returns a `draw` that builds eyes, brows and mouth for a mood. Only
 * "awake" goes through `openEye`; the other moods take a line from `shutEyes`, and some of them
 * also replace the mouth through `moodMouths`. An eye is drawn around 0, 0 for the right side, put
 * in place and then flipped for the left, but mouths are drawn directly in the doll's coordinates.
 * Pieces such as `glasses` or `freckles` are independent of the mood.
 */
import { darker } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, clipped, ellipse, linear, moved, path, radial, stroke, times } from "../../svg";
import type { Face, Mood } from "./Doll";
import { mirrored, oval } from "./outlines";
import { aura, chip, type Dye, dotted, flipped, INK, line, moulded, paired, put, raised, SKIN, tones } from "./vinyl";

/**
 * Right halves from the crown to the chin. The chin lies between y 57.2 for `soft` and y 61 for
 * `square`, so a beard or collar that fits one jaw may not fit another.
 */
const jaws = {
	soft: "M50 12C62 12 71 18 71 33C71 40 70.5 45 66 50C61.5 54.6 55 57.2 50 57.2",
	firm: "M50 12C62 12 71 18 71 33C71 42 70.5 47 65.5 52C60 56.6 54 58.4 50 58.4",
	round: "M50 12C62 12 71 18 71.5 33C74 42 73 49 67 53.5C62 57 55 58 50 58",
	broad: "M50 14C64 14 73 21 73.5 34C78 43 76 53 66 56.6C60 58.4 55 58.6 50 58.6",
	slender: "M50 11C61 11 69.4 17 69.4 32C69.4 40 68 46 62.6 52C58.6 56.6 54.6 59.4 50 59.4",
	square: "M50 12C62 12 71 17 71.5 31C74 42 75 52 68 57C63 60.5 55 61 50 61",
};

/**
 * `colour` needs the form #rrggbb, as the opacity is appended. Both ends of the gradient use the
 * same colour, so the blush fades out without changing its hue.
 */
export const cheeks = (y = 46.6, colour = "#ff6f94", x = 63.6) =>
	paired(ellipse(x, y, 5.6, 3.6, radial([`${colour}90`, `${colour}00`])));

/** A person's head without eyes, brows and mouth, which `face` draws. */
export function head(
	skin: Dye = SKIN,
	earKind: "round" | "pointed" | "none" = "round",
	jaw: keyof typeof jaws = "soft",
): Svg {
	const dark = tones(skin)[2];
	const ear = {
		round: chip(oval(71.5, 41, 4, 5), skin) + line("M72.4 38.6Q74.4 40.6 72.4 43.4", dark, 0.8),
		pointed: moulded(
			"M68 35Q75 33.5 81.5 29Q80.5 41 68 46Z",
			skin,
			1.4,
			path("M71 38L78 33.4Q76 40 71 42Z", `${dark}c0`),
		),
		none: "",
	}[earKind];
	// The ears come before the skull, which covers their inner edges: a round ear begins at x
	// 67.5, but the head is up to 71 wide or more. The last two shapes are the nose, a soft shadow
	// with a point of light.
	return (
		paired(ear) +
		raised(mirrored(jaws[jaw]), skin, 2.2) +
		cheeks() +
		ellipse(49.8, 45.6, 1.4, 1, radial([dark, [0.5, dark], `${dark}00`])) +
		circle(50.4, 44.6, 0.45, "#ffffffc0")
	);
}

/**
 * It begins at y 52, above even the shortest chin at 57.2, so a head drawn over it leaves no gap.
 */
export const neck = (skin: Dye = SKIN) => moulded("M45.4 52H54.6V60Q56 63 60 64L50 73L40 64Q44 63 45.4 60Z", skin, 1.6);

const LIPS = "#b02c4c";
/**
 * The outline is used twice, as the dark inside of the mouth and as the clip for the tongue and
 * whatever is in `inside`. The tongue has a fixed place, from y 51.8 to 57, so a small mouth such
 * as `pout`, which ends at 52.5, shows just a sliver of it.
 */
const open = (outline: string, ...inside: Svg[]) =>
	path(outline, "#8c1c3c") + clipped(path(outline, "#fff"), ellipse(50, 54.4, 3.4, 2.6, "#ff8a98"), ...inside);
/**
 * A negative `length` makes a fang that points up, and `Math.abs` keeps its base the same. With
 * 2.6 or -2.6 the base is 2.184 wide, centred on x, and the tip is 2.6 below or above y.
 */
export const fang = (x: number, y: number, length = 2.6) =>
	path(
		`M${x - Math.abs(length) * 0.42} ${y}h${Math.abs(length) * 0.84}L${x} ${y + length}Z`,
		"#fff",
		stroke("#a0607080", 0.25),
	);

/**
 * These are functions, so only the chosen mouth is built. They are not mirrored, which is what
 * lets `smirk` or `fanged` be lopsided.
 */
const mouths = {
	smile: () => line("M46.4 49.8Q50 53 53.6 49.8", LIPS, 0.9),
	calm: () => line("M47.6 50.6Q50 51.8 52.4 50.6", LIPS, 0.9),
	smirk: () => line("M46 50.8Q51 52.6 54.8 49.2", LIPS, 0.9),
	// The fang comes first so that the line of the lips covers its root.
	fanged: () => fang(52.8, 50.4) + line("M45.4 49.6Q50.6 52.6 55.2 48.6", "#c42850", 1),
	stern: () => line("M46.8 51.6Q50 50.4 53.2 51.6", LIPS, 0.9),
	laugh: () => open("M46 48.8Q50 49.8 54 48.8Q53.6 53.6 50 53.6T46 48.8Z"),
	// The teeth are drawn wider than the mouth on purpose, since `open` clips them to its outline.
	grin: () => open("M44 48.8Q50 50 56 48.4Q55 54.6 50 54.6T44 48.8Z", path("M43 47H57V50.4Q50 52 43 50.6Z", "#fff")),
	cackle: () => open("M43.6 49Q50 50.4 56.6 48Q55.4 55 50 55T43.6 49Z", fang(46.2, 49.3), fang(54, 48.9)),
	cheeky: () =>
		line("M45.6 49.4Q50 53.4 54.8 49", LIPS, 0.9) +
		chip("M50 51.4Q54 51.6 53.6 50.2Q56.4 54.6 53.4 55.4T50 51.4Z", "#ff7a90"),
	pout: () => open(oval(50, 51, 1.7, 1.5)),
	yawn: () => open(oval(50, 51.6, 2.3, 2.8)),
	cat: () => line("M45.4 49.4Q47.6 52.4 50 49.4Q52.4 52.4 54.6 49.4", "#6c2c44", 0.85),
	wavy: () => line("M45.6 51.4Q47 49.4 48.5 51T51.5 51T54.4 50.6", LIPS, 0.9),
	ouch: () => open("M45.6 53.4Q45.6 49 50 49T54.4 53.4Q50 52.6 45.6 53.4Z"),
	snore: () => open(oval(50, 51.6, 1.3, 1.5)),
};

export interface Features {
	iris: Dye;
	/** `beads` are plain dark eyes, and `lights` are glowing ones. */
	eyes?: "lashed" | "plain" | "round" | "almond" | "slit" | "beads" | "lights";
	/** How far the upper eyelid is lowered. With 0, the eyes are wide open. */
	lid?: number;
	/** Above 0 the figure looks fierce, and below 0 gentle or worried. */
	slant?: number;
	/**
	 * Scales each eye with its brow and highlights around its own middle. It changes neither
	 * `apart` nor the mouth, so large eyes may need more distance.
	 */
	size?: number;
	/** Half the distance between the middles of the eyes. */
	apart?: number;
	/**
	 * `INK` if omitted. For `round` eyes, another colour also adds two separate lashes at the
	 * outer corner. `lights` ignore it in every mood.
	 */
	lashes?: string;
	/** The colour and the thickness of the brows. */
	brows?: readonly [string, number?];
	/** The usual shape of the mouth. Omit it if the body already has a mouth. */
	mouth?: keyof typeof mouths;
	/** Draws only the eye on the left, because something covers the other one. */
	oneEye?: boolean;
	/** Glasses, or anything else that is drawn over the eyes. */
	over?(): Svg;
	/**
	 * `face` just passes this on. What `draw` returns is not moved by it.
	 */
	shift?: Face["shift"];
}

/**
 * `glasses` repeats this height as a plain number, so the two must change together.
 */
const EYE_LINE = 39.5;

/** An open eye for the right side of the face, drawn around 0, 0. */
function openEye({ iris, eyes = "lashed", lid = 0, slant = 0, lashes = INK }: Features): Svg {
	const [light, middle, dark] = tones(iris);
	// The height of the upper lid, with y down: a `lid` of 2 lowers it from -5.4 to -3.4. Only the
	// `lights` and the shapes at the end of this function use it; for `beads`, `round` and
	// `almond`, neither `lid` nor `slant` changes the open eye.
	const top = -5.4 + lid;
	if (eyes === "beads") return ellipse(0, 0, 3.7, 4.5, linear([INK, [0.55, INK], middle]));
	if (eyes === "lights") {
		const shape = `M-4.4 ${top + 1 + slant * 1.3}Q0 ${top - 1} 4.4 ${top + 1 - slant * 1.3}Q5.6 5 0 5T-4.4 ${top + 1 + slant * 1.3}Z`;
		return aura(0, 0, 9, middle) + path(shape, linear(["#fff", light]));
	}
	if (eyes === "round") {
		// From here to the end of the block, `iris` is this gradient and no longer the dye.
		const iris = linear([darker(dark, 0.4), [0.5, middle], light]);
		return (
			ellipse(0, -0.4, 5.6, 6.2, "#fff", stroke(lashes, 0.9)) +
			ellipse(-0.1, 0, 4.5, 5.2, iris, stroke(dark, 0.4)) +
			ellipse(-0.1, -0.4, 2.1, 2.8, darker(dark, 0.65)) +
			line("M-5.4 -2.4Q-3 -7 .4 -7T5.6 -3", lashes, 1.5) +
			(lashes === INK ? "" : line("M4.6 -5.4L6.8 -7M5.8 -3.4L8.2 -4.4", lashes, 0.8))
		);
	}
	if (eyes === "almond") {
		// This `lid` is a path that hides the number of the same name. It serves as the upper edge
		// of the white and as the lash line, so the two always match.
		const lid = "M-5.8 1.6Q-2.4 -3.8 2 -3.6Q5.4 -3.4 8 -4.6";
		const white = `${lid}Q6.8 2.8 1.4 3.6Q-3 4 -5.8 1.6Z`;
		return (
			clipped(
				path(white, "#fff"),
				ellipse(0.4, -0.2, 3.7, 4.4, linear([darker(dark, 0.45), [0.5, middle], light]), stroke(dark, 0.4)),
				ellipse(0.4, -0.4, 1.5, 2.2, darker(dark, 0.65)),
			) + line(lid, lashes, 1.4)
		);
	}
	// Negative x is towards the nose. With a `slant` of 1 and no `lid`, the inner control point is
	// at y -2.4 and the outer one at -5, so the lid slopes down to the nose and looks fierce.
	const arch = `M-5.2 .8C-4.8 ${top + 1.6 + slant * 1.4} -2 ${top + slant * 0.7} .8 ${top}C3.4 ${top - slant * 0.6} 5.3 ${top + 1.6 - slant * 1.2} 6 ${-0.8 - slant * 0.5}`;
	const white = `${arch}C5.8 2.8 3.6 4.9 .3 4.9C-2.8 4.9 -4.8 3.4 -5.2 .8Z`;
	const flick = `M6 ${-0.5 - slant * 0.5}Q7.4 -1.8 8.2 ${top + 0.8 - slant}Q6 ${top + 1.8 - slant} 3 ${top - 0.4 - slant * 0.3}Z`;
	// The white clips the iris, whose top at -4.8 would otherwise stick out above a lowered lid.
	// The lashes are outside the clip, and their second, shifted line thickens them upwards.
	return (
		clipped(
			path(white, "#fff"),
			path(white, linear(["#cfc4e8", [0.45, "#fff"], "#fff"])),
			ellipse(-0.1, 0.1, 3.9, 4.9, linear([darker(dark, 0.45), [0.55, middle], light]), stroke(dark, 0.4)),
			ellipse(-0.1, -0.3, eyes === "slit" ? 0.9 : 1.7, eyes === "slit" ? 3.4 : 2.4, darker(dark, 0.65)),
			ellipse(-0.1, 3.2, 2.3, 1.2, radial(["#ffffffa0", "#ffffff00"])),
		) +
		line(arch, lashes, 0.6) +
		moved(0.1, -0.45, line(arch, lashes, 1)) +
		(eyes === "lashed" ? path(flick, lashes) : "")
	);
}

/**
 * Needs an entry for each mood except "awake", because `draw` looks up all the others here.
 */
const shutEyes = {
	glad: "M-4.6 1.8C-3 -3 3.2 -3 5 1.4",
	hurt: "M4.4 -3.2L-3.6 .6L4.6 3.4",
	dizzy: "M0 .4Q1.6 -.6 .4 -1.6C-2 -2.6 -3.2 1.2 -.8 2.4C3 4 5 -1 2.2 -3.4C-1 -5.6 -5 -3 -4.6 1",
	blinking: "M-4.8 1.4C-2.6 3.6 3 3.6 5.6 .8",
	asleep: "M-4.8 .8C-2.6 4.2 3 4.2 5.4 .4",
};

/**
 * Moods that are missing here keep the usual mouth.
 */
const moodMouths: Partial<Record<Mood, keyof typeof mouths>> = { hurt: "ouch", dizzy: "wavy", asleep: "snore" };

/** Eyes, brows and mouth in every mood. */
export function face(features: Features): Face {
	const {
		iris,
		eyes = "lashed",
		lid = 0,
		slant = 0,
		size = 1,
		apart = 10,
		brows,
		mouth,
		oneEye,
		over,
		shift,
	} = features;
	const draw = (mood: Mood) => {
		const ink = eyes === "lights" ? tones(iris)[0] : (features.lashes ?? INK);
		const eye = mood === "awake" ? openEye(features) : line(shutEyes[mood], ink, mood === "dizzy" ? 1 : 1.5);
		// A blink keeps the slant of the open eye, so the brows hold still during it. The other
		// moods set their own tilt.
		const tilt = { awake: slant, blinking: slant, glad: 0, hurt: -1.6, dizzy: -1.2, asleep: -0.5 }[mood];
		// A tilt of 1 puts the inner end at -6.9 and the outer end at -9.2, which is a frown. The
		// -1.6 of "hurt" gives -9.76 and -7.12, so the inner ends rise.
		const brow = brows
			? line(`M-3.6 ${-8 + tilt * 1.1}Q.6 ${-9.8 + tilt * 0.3} 4.8 ${-8.4 - tilt * 0.8}`, brows[0], brows[1] ?? 0.8)
			: "";
		const side = put(50 + apart, EYE_LINE, size, 0, eye, moved(0, lid * 0.5, brow));
		// Kept out of `side`, because flipping would mirror the highlights, and the light should
		// come from the same direction in both eyes. With `apart` 13 and `size` 1.3, the large
		// ones are centred at x 38.69 and 64.69, each 1.69 to the right of its eye's middle.
		const glint = (x: number) =>
			put(
				x,
				EYE_LINE,
				size,
				0,
				circle(1.3, -2.6 + lid * 0.9 + Math.abs(slant) * 0.2, 1.3, "#fff"),
				circle(-1.6, 2.1, 0.6, "#ffffffe0"),
			);
		const shines = mood === "awake" && eyes !== "lights";
		// Without a usual mouth, no mood draws one, not even "hurt", so the mouth on the body
		// isn't covered by a second one.
		const lips = mouth && (moodMouths[mood] ?? mouth);
		// `over` comes last to cover the eyes and their highlights. With `oneEye`, the flipped
		// copy on the left and its highlight remain.
		return [
			flipped(side),
			shines ? glint(50 - apart) : "",
			oneEye ? "" : side + (shines ? glint(50 + apart) : ""),
			lips ? mouths[lips]() : "",
			over?.() ?? "",
		].join("");
	};
	return { draw, shift };
}

/**
 * The bridge spans the gap between the lenses: with 7.4, it goes from x 47.4 to 52.6. The radius
 * must stay below 10, or the lenses would meet.
 */
export const glasses = (colour: string, radius = 7.4) =>
	paired(circle(60, 39.5, radius, "#dff4ff24", stroke(colour, 0.9)), line(`M${60 + radius} 38.5L71 37`, colour, 0.9)) +
	line(`M${40 + radius} 38.6Q50 37 ${60 - radius} 38.6`, colour, 0.9);

export const freckles = (colour = "#d8845c") => paired(dotted("M60 47.4L62.6 46.2L65 47.8", colour, 0.8, 2.8));

/**
 * One cross stitch for every full 3 units, so a length of 10 has them at 1.6, 4.6 and 7.6, and a
 * length below 3 has none. The seam turns around its start at x, y.
 */
export const stitches = (x: number, y: number, length: number, degrees: number, colour = "#4a2c58") =>
	put(
		x,
		y,
		1,
		degrees,
		line(`M0 0H${length}${times(Math.floor(length / 3), (i) => `M${1.6 + i * 3} -1.3v2.6`)}`, colour, 0.55),
	);

export const moustache = (dye: Dye) =>
	paired(raised("M50 47Q55 44.6 59 48Q62 50 65 47.6Q64 54 56.6 52.6Q52 52 50 49.6Z", dye, 1.2));
