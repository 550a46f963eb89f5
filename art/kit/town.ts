/*
 * Draws the round medallions, stretchable plates, placeholders, tints and small ornaments that
 * `town` lists as recipes. Each recipe goes through `part`, which sets the shared folder and
 * sheet, and plates first pass through `platePart`, which derives their bleed and slices from the
 * same look that paints them. The drawing functions run from callbacks, so `town` itself only
 * describes the pictures. Several looks are built from others by spreading, and a change to a base
 * look therefore reaches its variants.
 */
import { darker, lighter } from "../colour";
import { type PictureOptions, picture, type Recipe, type Svg } from "../Recipe";
import {
	blurred,
	circle,
	clipped,
	ellipse,
	group,
	linear,
	path,
	radial,
	rect,
	shadowed,
	starPath,
	stroke,
	times,
} from "../svg";
import { rays } from "./kit";
import { type Plate, plate, plateOptions } from "./plate";

const GOLD = linear(["#fff6c8", "#ffd257", "#e88a1e"]);
const GOLD_EDGE = "#8a4a10";

/**
 * The options are spread last, so an explicit `sheet: undefined` takes a picture out of the shared
 * sheet, as shade and vignette do.
 */
const part = (name: string, size: number | [number, number], draw: () => Svg, options?: PictureOptions) =>
	picture(`image/com/mainpanel/${name}`, size, draw, { sheet: "town", ...options });

/**
 * Size and look go to both calls, because the slices must match the drawn corners. For the plaque,
 * the corner is 12 + 2 = 14, but the upright slice is limited to 24 / 2 - 1 = 11, and the bleed is
 * 2 + 3 = 5.
 */
const platePart = (name: string, width: number, height: number, look: Plate) =>
	part(name, [width, height], () => plate(width, height, look), plateOptions(width, height, look));

/** A glass dome in a golden ring. */
function medallion(side: number, colour: string, studs = 0): Svg {
	const [middle, rim] = [side / 2, side / 16];
	// For a side of 72, the rim is 4.5 and the glass has a radius of 30.5. The gold disc has
	// 35.25, and half its stroke brings it exactly to the picture's edge at 36.
	const inner = middle - rim - 1;
	const stud = (i: number) => {
		// The half step keeps the top free: with 16 studs, the first one sits at 11.25 degrees.
		// With no studs this is not reached, so nothing is divided by zero.
		const [angle, reach] = [(2 * Math.PI * (i + 0.5)) / studs, middle - rim / 2 - 1];
		return circle(middle + Math.sin(angle) * reach, middle - Math.cos(angle) * reach, rim / 4, "#fffbe6");
	};
	// The bright centre lies below the middle, so the glass seems lit from within, while the gloss
	// covers its upper part.
	const glass = radial([lighter(colour, 0.45), colour, darker(colour, 0.5)], { cy: 0.68, r: 0.72 });
	const light = group({ opacity: 0.3 }, rays(middle, middle, inner * 1.5));
	const gloss = ellipse(middle, side * 0.2, inner * 0.8, side * 0.2, linear(["#ffffff90", "#ffffff00"]));
	return (
		shadowed(4, 3, "#0a0d2a90", circle(middle, middle, middle - 0.75, GOLD, stroke(GOLD_EDGE, 1.5))) +
		circle(middle, middle, inner, glass, stroke(GOLD_EDGE, 1.2)) +
		clipped(circle(middle, middle, inner, "#fff"), light, gloss) +
		times(studs, stud)
	);
}

/**
 * The keys become part of the picture names, such as medal_violet, so renaming one changes the
 * path of its picture.
 */
const medallions = {
	violet: "#9a52e8",
	red: "#e8504a",
	teal: "#22b0b8",
	orange: "#f08a2c",
	blue: "#3f7fe8",
	green: "#44b04c",
	pink: "#ee62a8",
};

/** Shown while a hero's head is loading. */
const someone = () =>
	group({ opacity: 0.55 }, circle(22, 15, 11, "#fff"), path("M4 39Q6 28 22 28T40 39Q22 49 4 39Z", "#fff"));

/** Shown while the picture of a background is loading. */
const somewhere = () =>
	rect(1, 1, 178, 94, 14, linear(["#5a6cc8", "#3a4896"])) +
	group({ opacity: 0.4 }, circle(118, 32, 9, "#fff"), path("M50 72L78 32L98 58L108 48L130 72Z", "#fff"));

/** Tints the scenery under the buttons at the screen's edge, so that they stand out. */
const shade = () => rect(0, 0, 128, 8, 0, linear(["#1a2a7a58", [0.5, "#1a2a7a3c"], "#1a2a7a00"], { x2: 1, y2: 0 }));

/** The background of the navigation bar. */
const shelf = () =>
	rect(-20, -14, 104, 14, 0, linear(["#0a0d2a00", "#0a0d2a60"])) +
	rect(-20, 0, 104, 90, 0, linear(["#4a5cc8", [0.25, "#2f3a94"], [0.75, "#1a2058"], "#141a40"])) +
	rect(-20, 5, 104, 7, 0, linear(["#0a0d2a80", "#0a0d2a00"])) +
	rect(-20, -1, 104, 7, 0, GOLD_EDGE) +
	rect(-20, 0, 104, 5, 0, GOLD);

/** Tints the scenery at its left, right and lower edge, so that the buttons there stand out. */
function vignette(): Svg {
	// Both colours share one hue and differ only in opacity, so the fade does not shift towards
	// another colour.
	const [dark, clear] = ["#1238b8", "#1238b800"];
	const across = linear(
		[`${dark}58`, [0.12, `${dark}38`], [0.3, clear], [0.87, clear], [0.94, `${dark}30`], `${dark}60`],
		{ x2: 1, y2: 0 },
	);
	const down = linear([[0.82, "#0c3a4800"], [0.9, "#0c3a4880"], "#0c3a4880"]);
	// The rectangles reach 4 beyond the picture on each side, which fills the bleed of 2. The
	// gradient stops are fractions of this larger box, so the sides are clear from about x 94 to
	// 281.
	return rect(-4, -4, 328, 188, 0, across) + rect(-4, -4, 328, 188, 0, down);
}

/**
 * The rays end at 62 plus half their stroke, 63.25, inside the radius of 66. Only the blurred glow
 * behind them needs the bleed.
 */
const sun = () =>
	blurred(8, circle(66, 66, 54, "#ffd24ab0")) +
	path(starPath(66, 66, 14, 62, 50), linear(["#ffd85a", "#ff9a2a"]), stroke("#fff3c0", 2.5)) +
	circle(66, 66, 46, radial(["#fffbe0", "#ffe27a", "#ffb43c"], { cy: 0.4 }), stroke("#fff8d8", 2));

/**
 * The plaque spreads this look too and replaces the radius, border and shadow, so a new fill or
 * light here changes both.
 */
const CARD: Plate = {
	radius: 26,
	fill: ["#4657b8f0", "#222a70f0"],
	border: [2.5, "#ffd978"],
	light: [2, "#ffffff50"],
	shadow: [4, 10, "#0a0d2a80"],
};
const GLASS: Plate = {
	radius: 18,
	fill: ["#2c3a98e0", "#181e56e8"],
	border: [1.5, "#c4d0ff90"],
	light: [1.5, "#ffffff30"],
};
/**
 * Takes its radius and light from GLASS, and adds a shadow, which gives it a bleed of 3 + 5 = 8.
 */
const TILE: Plate = {
	...GLASS,
	fill: ["#5470e0f0", "#27338ef0"],
	border: [2, "#e4ebffd0"],
	shadow: [3, 5, "#0a0d2a60"],
};

/**
 * The radius is half of the height of 70 that `town` uses, so the left and right ends are half
 * circles. Without a shadow or edge, the bleed is undefined.
 */
const FROST: Plate = { radius: 35, fill: ["#ffffff58", "#ffffff28"], border: [1.5, "#ffffff90"] };

/** A round, pale background for icons. */
const bubble = () =>
	circle(34, 34, 31, radial([[0.5, "#d8e8ffa0"], "#f4f8ffd0"]), stroke(linear(["#fff", "#ffffff60"]), 1.5));

/** The pictures of the main screen and the navigation bar. Other screens use some of them, too. */
export const town = (): Recipe[] => [
	...Object.entries(medallions).map(([name, colour]) =>
		part(`medal_${name}`, 72, () => medallion(72, colour), { bleed: 10 }),
	),
	part("crest", 128, () => medallion(128, "#e8504a", 16), { bleed: 10 }),
	part("someone", 44, someone),
	part("somewhere", [180, 96], somewhere, { density: 1 }),
	part("shade", [128, 8], shade, { sheet: undefined, density: 1, lossless: true }),
	part("shelf", [64, 76], shelf, { bleed: 14, slice: [12, 8, 2, 8] }),
	part("sun", 132, sun, { bleed: 12 }),
	part("vignette", [320, 180], vignette, { sheet: undefined, density: 1, bleed: 2, lossless: true }),
	part("star", 14, () => path(starPath(7, 7, 4, 7, 2.4), "#ffd978")),
	part("bubble", 68, bubble),
	platePart("frost", 76, 70, FROST),
	platePart("card", 72, 72, CARD),
	platePart("glass", 48, 48, GLASS),
	platePart("tile", 60, 60, TILE),
	platePart("plaque", 32, 24, { ...CARD, radius: 12, border: [1.5, "#ffd978"], shadow: [2, 3, "#0a0d2a80"] }),
];
