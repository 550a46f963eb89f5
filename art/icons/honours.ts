/*
 * Makes the recipes for signs of standing: avatar frames, titles, guild flags, ranking medals and
 * rows, and membership gems. `honours` runs catalogue rows or short fixed lists through `each`,
 * which gives a table from a picture's name to its size, drawing callback and options. `sheetOf`
 * turns each table into recipes under a common path. The drawing functions derive their shades
 * from one base colour, so a new catalogue row needs little more than a colour and a drawing.
 */
import guild from "../../catalogue/guild.json";
import looks from "../../catalogue/looks.json";
import { darker, lighter } from "../colour";
import { plate } from "../kit/plate";
import type { Recipe, Svg } from "../Recipe";
import { circle, clipped, ellipse, group, linear, path, rect, shadowed, stroke, times, turned } from "../svg";
import { caption, disc, each, edged, halo, type Rows, sheetOf, twinkle } from "./parts";

const GOLD = linear(["#fff6c8", "#ffc84a", "#d07a18"]);
/**
 * The matrix sends x to `width` - x, so a circle at 6 in a width of 100 gets a twin at 94. The
 * original half stays and its copy is painted over it.
 */
const mirrored = (width: number, half: Svg) => half + group({ transform: `matrix(-1 0 0 1 ${width} 0)` }, half);

/**
 * The ring around an avatar, in a square of 100. `rank` is its index in the catalogue's list of frames. The first
 * frames have fewer ornaments.
 */
function headFrame({ colour, drawing }: { colour: string; drawing: string }, rank: number): Svg {
	const metal = linear([lighter(colour, 0.8), lighter(colour, 0.15), darker(colour, 0.15)]);
	// One leaf, drawn just below the ring and then carried around the centre. Leaf 0 stands at 28
	// degrees and leaf 5 at 113. The inner rotation tilts the leaf against the ring.
	const leaf = (i: number) =>
		turned(
			28 + i * 17,
			50,
			50,
			ellipse(50, 103, 4.5, 9, metal, { transform: "rotate(52 50 103)", ...stroke(darker(colour, 0.55), 1) }),
		);
	// Both strokes follow the same circle. The dark one is 9 wide and the metal one 6.5, which
	// leaves a dark rim of 1.25 on either side.
	const ring =
		circle(50, 50, 48, "none", stroke(darker(colour, 0.6), 9)) + circle(50, 50, 48, "none", stroke(metal, 6.5));
	// Ranks 0 and 1 have no leaves, rank 2 has 3 on each side, and from rank 5 upwards there are
	// 6.
	const laurel = mirrored(100, times(rank < 2 ? 0 : Math.min(6, rank + 1), leaf));
	const crest = rank === 0 ? "" : edged(drawing, 15, 11, 36, { turn: -24 });
	return (
		shadowed(2, 1.5, "#0a0d2a80", laurel, ring) +
		circle(50, 50, 49.5, "none", stroke("#ffffff80", 1)) +
		crest +
		(rank > 3 ? twinkle(86, 16, 8) : "")
	);
}

/** The picture of a player's title: a medal, and a band on which a label writes the title's name. */
function title({ drawing, colour }: { drawing: string; colour: string }): Svg {
	const band = "M24 8H174L164 22L174 36H24Z";
	const cloth = linear([lighter(colour, 0.15), darker(colour, 0.35)]);
	return (
		shadowed(2, 1.5, "#0a0d2a80", path(band, cloth, stroke(GOLD, 2.5)), disc(22, 22, 42, "#ffd978")) +
		edged(drawing, 22, 21, 31) +
		twinkle(156, 9, 6)
	);
}

function flag({ drawing, colour }: { drawing: string; colour: string }): Svg {
	const cloth = "M14 12H86V88L50 114L14 88Z";
	const folds = linear(["#0a0d2a40", "#ffffff30", "#ffffff00", "#0a0d2a50"], { x2: 1, y2: 0 });
	// The first shape given to `clipped` is the outline that holds the folds, the seam and the
	// glow inside the cloth. The pole comes last because it has to cover the cloth's top edge at y
	// = 12.
	return shadowed(
		3,
		2,
		"#0a0d2a80",
		path(cloth, linear([lighter(colour, 0.15), darker(colour, 0.25)]), stroke(GOLD, 4)),
		clipped(
			path(cloth, "#fff"),
			path(cloth, folds),
			path("M14 78L50 104L86 78", "none", stroke("#ffffff70", 2.5)),
			halo(50, 54, 38),
		),
		edged(drawing, 50, 54, 56),
		rect(5, 6, 90, 9, 4.5, linear(["#e0a56c", "#7a4620"])),
		mirrored(100, circle(6, 10.5, 6, GOLD)),
	);
}

/**
 * Indexed by place - 1. Place 4 finds nothing here, and `placeRow` relies on that to draw its
 * plain version.
 */
export const placeColours = ["#ffbe2e", "#b4c2e6", "#e08a4c"];

function placeMedal(place: number): Svg {
	const colour = placeColours[place - 1];
	const tail = path(
		"M20 36L9 60L19 58L24 66L34 42Z",
		linear(place === 1 ? ["#ff7a70", "#d63a4a"] : ["#7fb0ff", "#3f62d6"]),
		stroke("#fff", 1.5),
	);
	// Twelve bumps, 30 degrees apart, make the wavy rim. The disc is painted after them and hides
	// their inner halves.
	const scallop = (i: number) => turned(i * 30, 32, 29, circle(32, 7, 6, darker(colour, 0.15)));
	return (
		shadowed(2, 1.5, "#0a0d2a80", mirrored(64, tail), times(12, scallop), disc(32, 29, 46, colour)) +
		caption(`${place}`, 32, 29, 28, darker(colour, 0.6))
	);
}

/**
 * The background of a row in a ranking. The first three places have a colour of their own, which fades out to the
 * right.
 */
function placeRow(place: number): Rows[string] {
	// Undefined after the third place. Such a row gets no wash and a plain blue border.
	const colour = placeColours[place - 1];
	const look = { radius: 16, fill: ["#5163c4", "#3a489f"], shadow: [3, 6, "#0a0d2a66"] as [number, number, string] };
	// The transparency is added as two hex digits, so the colours must be written as `#rrggbb`.
	// The wash is gone at 0.8 of the width, which is x = 288.
	const wash = () =>
		rect(
			0,
			0,
			360,
			88,
			16,
			linear(
				[
					[0, `${colour}e0`],
					[0.8, `${colour}00`],
				],
				{ x2: 1, y2: 0 },
			),
		);
	// A plate without a fill, painted last so that the wash doesn't cover the border.
	const edge = () =>
		plate(360, 88, {
			radius: 16,
			fill: "none",
			border: [2, colour ? lighter(colour, 0.5) : "#7f92ea"],
			light: [2, "#ffffff30"],
		});
	// The slices of 18 are wider than the corner radius of 16, which keeps the curves out of the
	// part that stretches.
	return [
		[360, 88],
		() => plate(360, 88, look) + (colour ? wash() : "") + edge(),
		{ bleed: 9, slice: [18, 18, 18, 18] },
	];
}

/**
 * Level 0 gets a gem without a number. `wings` holds the crown of the luxury version, painted
 * after the gem so that it lies on top.
 */
function memberMark(level: number, luxury: boolean): Svg {
	const wings = luxury ? edged("crown", 16, 4, 18) : "";
	return edged("gem-stone", 16, 16, 30) + wings + (level ? caption(`${level}`, 27, 24, 13) : "");
}

export function honours(): Recipe[] {
	const places = [1, 2, 3];
	const levels = [0, 1, 2, 3, 4, 5, 6, 7, 8];
	// The same medal is listed under two names, so both places in the game show an identical
	// picture.
	const medal = (place: number): Rows[string] => [[64, 68], () => placeMedal(place), { bleed: 4 }];
	return [
		...sheetOf(
			undefined,
			"image/headFrame/",
			each(looks.frames, (row, rank) => [`${row.id}`, [100, () => headFrame(row, rank), { bleed: 14, density: 1.5 }]]),
		),
		...sheetOf(
			undefined,
			"image/title/",
			each(looks.titles, (row) => [`${row.id}`, [[178, 44], () => title(row), { bleed: 4, density: 1.5 }]]),
		),
		...sheetOf(
			"flags",
			"image/guildFlag/",
			each(guild.flags, (row) => [`${row.id}`, [[100, 120], () => flag(row), { bleed: 4, density: 1.5 }]]),
		),
		...sheetOf("ranking", "image/", {
			...each(places, (place) => [`com/rank/cm_icon_paiming${place}`, medal(place)]),
			...each(places, (place) => [`common/cm_icon_paimingmax${place}`, medal(place)]),
			...each([...places, 4], (place) => [`common/phb_frame_paiming${place}`, placeRow(place)]),
			"com/rank/phb_frame_paiming4": placeRow(4),
			"common/cm_icon_paimingmax4": [[64, 68], () => disc(32, 34, 48, "#4657b8")],
		}),
		...sheetOf("members", "image/cn/common/cm_icon_", {
			...each(levels, (level) => [`lanzuan${level}`, [32, () => memberMark(level, false), { bleed: 4 }]]),
			...each(levels, (level) => [`haohualanzuan${level}`, [32, () => memberMark(level, true), { bleed: 4 }]]),
		}),
	];
}
