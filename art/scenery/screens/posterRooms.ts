// The rooms in the backgrounds of `posters.ts`. Their furniture is on the left and fades out towards the right, where
// the text is.
import { darker, lighter, mix, toHsl, toRgb } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, ellipse, linear, masked, path, rect, stroke, times } from "../../svg";
import { arch, fairyLights } from "../parts/buildings";
import { inTurn } from "../parts/chance";
import { barrel, faded, glow, hazed } from "../parts/light";
import { type Placed, standing } from "../parts/pieces";
import { cloudBank, stars } from "../parts/sky";
import { ripples } from "../parts/water";

/**
 * `posters.ts` takes its page size from here too, so that rooms and pages agree. The furniture and
 * the shade use fixed x positions, which do not follow a change of the width.
 */
export const PAGE: [width: number, height: number] = [1020, 608];
const [WIDTH, HEIGHT] = PAGE;
/** The y at which the floor begins. */
const FLOOR = 470;
const CREAM = "#fff2dc";

/**
 * A strip over the full width. The rooms use it for whatever must go on unbroken behind the text,
 * such as walls and floors, outside `furnished`.
 */
const band = (top: number, height: number, ...stops: string[]) => rect(0, top, WIDTH, height, 0, linear(stops));

/** Draws the furniture of a room. It fades out towards the right, where the wall is plain. */
const furnished = (...parts: Svg[]) =>
	masked(
		rect(0, 0, 600, HEIGHT, 0, linear(["#fff", [0.66, "#fff"], [0.95, "#000"], "#000"], { x2: 1, y2: 0 })),
		...parts,
	);

/**
 * The default count is enough for the seams to pass the right border: the last one starts at x 965
 * on the wall and leaves the page before the bottom.
 */
const boards = (colour: string, count = 22) =>
	band(FLOOR, HEIGHT - FLOOR, colour, darker(colour, 0.4)) +
	times(count, (i) => {
		// Seams are 56 apart at the wall and 100 at the bottom, both counted from x 200, so they
		// fan out from there. Seam 10 goes from about x 349 to 467.
		const [far, near] = [200 + (i - count / 3) * 56, 200 + (i - count / 3) * 100];
		return path(`M${far} ${FLOOR}L${near} ${HEIGHT}`, "none", stroke("#1c10382c", 2.4));
	}) +
	band(FLOOR, 5, lighter(colour, 0.4), colour);

/**
 * Twenty scallops of 51 make up the page width of 1020. They end at y 56, and the shadow, painted
 * before them, shows below down to 76.
 */
const awning = (colour: string) =>
	band(0, 76, "#1c103880", "#1c103800") +
	times(20, (i) => {
		const cloth = i % 2 ? CREAM : lighter(colour, 0.12);
		return path(`M${i * 51} 0h51v34a25.5 22 0 0 1 -51 0Z`, linear([darker(cloth, 0.3), cloth]));
	});

/** A tent whose stripes meet at its top. */
function tent(colour: string): Svg[] {
	const stripes = times(10, (i) => {
		// A stripe covers 6 degrees and the gap after it another 6, seen from the top at (200,
		// -90), which is 560 above the floor. Stripe 4 runs from -9 to -3 degrees and meets the
		// floor between x 111 and 171. The outermost angles are -57 and 57; the tangent grows
		// without limit towards 90, so a larger count needs smaller steps.
		const [a, b] = [i, i + 0.5].map((step) => 200 + Math.tan(((step - 4.75) * 12 * Math.PI) / 180) * (FLOOR + 90));
		return path(`M200 -90L${a} ${FLOOR}H${b}Z`, linear([faded(CREAM, 0.75), CREAM]));
	});
	// `furnished` shows its parts fully up to x 396 and fades them out by x 570. The plain wall is
	// therefore painted first over the whole width, and remains where the stripes end.
	return [
		band(0, HEIGHT, darker(colour, 0.3), colour),
		furnished(
			stripes,
			band(0, FLOOR, faded(darker(colour, 0.35), 0.75), faded(colour, 0)),
			glow(200, 330, 260, 240, "#fff4d0", 0.75),
		),
		band(FLOOR, HEIGHT - FLOOR, "#e8b070", "#8a5030"),
		band(FLOOR, 6, "#fff0c8", "#e8b070"),
		ellipse(200, 536, 230, 50, "#fff0c850"),
		fairyLights([-10, 8], [200, 4], 30, 5),
		fairyLights([200, 4], [410, 8], 30, 5),
	];
}

const GOODS = [
	"teddy-bear",
	"potted-plant",
	"wrapped-gift",
	"teapot",
	"nesting-dolls",
	"honey-pot",
	"top-hat",
	"amphora",
];

/** Shelves under an awning. */
function shop(colour: string): Svg[] {
	const wood = "#c8844c";
	// The colour also decides which item comes first on the shelves, so that not all shops look the same.
	const stock = Number.parseInt(colour.slice(1), 16);
	// `first` can be a number in the millions, as it comes from the colour, so it goes through
	// `inTurn` and does not index the list directly. The goods stand on y, where the board begins,
	// and the board's shadow follows below it.
	const shelf = (y: number, first: number) =>
		standing(...Array.from({ length: 7 }, (_, i): Placed => [inTurn(GOODS, first + i), 26 + i * 72, y, 60])) +
		rect(-10, y, 620, 12, 0, linear([lighter(wood, 0.4), darker(wood, 0.2)])) +
		rect(-10, y + 12, 620, 16, 0, linear(["#1c103860", "#1c103800"]));
	return [
		band(0, HEIGHT, darker(colour, 0.35), colour),
		furnished(
			times(12, (i) => rect(i * 52, 0, 26, FLOOR, 0, faded(lighter(colour, 0.5), 0.28))),
			hazed(mix(colour, CREAM, 0.35), 0.3, shelf(232, stock), shelf(362, stock + 3)),
			glow(200, 360, 220, 220, CREAM, 0.8),
		),
		boards(wood),
		awning(colour),
	];
}

/** A harbour with a lighthouse and boats. */
function harbour(colour: string): Svg[] {
	const [hue] = toHsl(toRgb(colour));
	// Reddish and yellow hues give an evening, others a day: #e07038 has the hue 20 and keeps its
	// own colour in the upper sky, while #2a9ab8, at about 193, is mixed with blue.
	const evening = hue < 70 || hue > 290;
	const [high, low] = evening ? [colour, "#fff0a8"] : [mix(colour, "#3a9cf0", 0.35), "#d4f4ff"];
	const sea = mix(evening ? "#4a58b0" : "#1f8fd0", colour, 0.3);
	// The furniture comes in two groups, because the sea has to cover the foot of the clouds but
	// lie behind the boats. The sky ends at 400 and the sea starts at 370, and the boards overlap
	// the sea as well, so no gap opens between the bands. The posts have their middles at x 16 +
	// 128i, where the spans of the rope meet.
	return [
		band(0, 400, high, mix(colour, low, 0.7)),
		furnished(
			glow(70, 210, 190, 190, "#fff6c0", 0.9),
			circle(70, 210, 42, "#fffbe0"),
			cloudBank([120, 300, 460, 30], 44, "#ffffff", mix(colour, low, 0.6)),
		),
		band(370, 110, lighter(sea, 0.25), darker(sea, 0.2)),
		furnished(
			ripples([0, 380, 560, 80], 34),
			standing(["lighthouse", 356, 392, 190], ["boat", 40, 420, 110], ["boat", 470, 400, -70]),
		),
		boards("#c89060"),
		times(4, (i) => rect(6 + i * 128, FLOOR - 26, 20, 46, 6, barrel("#8a5a3c"))),
		path(`M16 ${FLOOR - 10}q64 34 128 0t128 0t128 0`, "none", stroke("#f0dca8", 5)),
	];
}

/** A roof above a town at night, with a large moon. */
function roof(colour: string): Svg[] {
	const night = mix(colour, "#141a50", 0.62);
	const tile = mix(colour, "#4a3a90", 0.45);
	// The walls go down to y 500, 30 below the start of the floor, and the tiles drawn later cover
	// their ends. The gable rises 0.4 of the width above the walls.
	const house = (x: number, width: number, height: number) =>
		path(
			`M${x} 500V${FLOOR - height}l${width / 2} ${-width * 0.4}l${width / 2} ${width * 0.4}V500Z`,
			darker(night, 0.25),
		) +
		times(4, (i) => {
			const [u, v] = [x + width * (i % 2 ? 0.6 : 0.2), FLOOR - height + 12 + (i >> 1) * 30];
			// The width decides which windows are dark. At width 60 these are windows 0 and 3, at
			// 68 it is window 1, and at 76 window 2.
			return rect(u, v, width * 0.2, 16, 3, (i + width) % 3 ? "#ffd45e" : "#3c3878");
		});
	return [
		rect(0, 0, WIDTH, HEIGHT, 0, linear([darker(colour, 0.78), [0.7, darker(colour, 0.15)]])),
		stars([8, 8, 560, 400], 70),
		furnished(
			glow(200, 290, 330, 330, "#fff0b8", 0.55),
			circle(200, 290, 172, linear(["#fffdf0", "#ffe49a"])),
			circle(140, 230, 26, "#f0cc8450"),
			circle(262, 356, 34, "#f0cc8450"),
			circle(284, 216, 16, "#f0cc8450"),
			times(9, (i) => house(-30 + i * 62, 60 + ((i * 7) % 3) * 8, 50 + ((i * 37) % 60))),
		),
		band(FLOOR, HEIGHT - FLOOR, tile, darker(tile, 0.45)),
		times(4, (row) =>
			times(15 - row, (i) => {
				// Tiles grow from 72 to 102 towards the viewer. The number per row falls from 15
				// to 12, which still passes the right border: 12 * 102 - 51 is 1173. A tile is 38
				// high in rows 34 apart, so each row covers the lower tips of the one above by 4.
				const size = 72 + row * 10;
				const x = i * size - (row % 2) * (size / 2);
				return path(
					`M${x} ${FLOOR + row * 34}h${size}v18a${size / 2} 20 0 0 1 ${-size} 0Z`,
					linear([lighter(tile, 0.16 - row * 0.04), darker(tile, 0.2 + row * 0.06)]),
					stroke(darker(tile, 0.45), 2),
				);
			}),
		),
		band(FLOOR - 8, 14, lighter(tile, 0.45), tile),
	];
}

const SPINES = ["#e8485e", "#f4a83a", "#3fa878", "#4a86e8", "#a868e0", "#f4e4c8", "#2fb0b8"];

/** Books up to the ceiling, and a window among them. */
function library(colour: string): Svg[] {
	const wood = "#96603c";
	const row = (y: number) =>
		times(26, (i) => {
			// Heights lie between 56 and 81, which fits under the board above, as shelves are 112
			// apart. Adding y makes the shelves differ: the first book is 72 high on the shelf at
			// 120.
			const [height, x] = [56 + ((i * 31 + y) % 26), -8 + i * 23];
			return (
				rect(x, y - height, 21, height, 3, barrel(inTurn(SPINES, i * 3 + y))) +
				rect(x, y - height + 12, 21, 5, 0, "#ffe8a8b0")
			);
		}) + rect(-10, y, 620, 12, 0, linear([lighter(wood, 0.35), darker(wood, 0.2)]));
	// The window is painted over the shelves, so no books need to be left out for it. Its bars run
	// from y 76 and from x 68 to 332, the exact bounds of the inner arch; change them together.
	return [
		band(0, HEIGHT, darker(colour, 0.45), colour),
		furnished(
			rect(0, 0, 620, FLOOR, 0, darker(wood, 0.45)),
			hazed(darker(wood, 0.2), 0.25, row(120), row(232), row(344), row(456)),
			arch(200, FLOOR, 296, 410, linear([lighter(wood, 0.3), wood])),
			arch(200, FLOOR, 264, 394, linear([lighter(colour, 0.25), "#fff4d0"])),
			path(`M200 76V${FLOOR}M68 250H332`, "none", stroke(lighter(wood, 0.2), 8)),
			glow(200, 330, 230, 230, "#fffbe0", 0.75),
		),
		boards(wood),
		ellipse(200, 540, 250, 46, darker(colour, 0.15)),
		ellipse(200, 540, 250, 46, "none", { ...stroke("#ffe08a", 4), "stroke-dasharray": "2 12" }),
	];
}

/** A stage with a curtain and two spotlights. */
function stage(cloth: string): Svg[] {
	// A fold is 29 wide but the next starts after 28, and this overlap of 1 prevents thin gaps
	// between them.
	const folds = (x: number, count: number) =>
		times(count, (i) => rect(x + i * 28, 0, 29, FLOOR + 30, 0, barrel(cloth, darker(cloth, 0.6))));
	// `lean` is the x where the light lands, not a distance from `x`. The two beams of the stage
	// go from 20 to 220 and from 380 to 180, so they cross.
	const beam = (x: number, lean: number) =>
		path(`M${x - 14} 0H${x + 14}L${lean + 130} 540H${lean - 130}Z`, linear(["#fff8d8c0", "#fff8d818"]));
	// The right curtain stands at x 346 to 431, where the fade begins, so it goes through
	// `furnished`; the left one lies wholly in the opaque part and needs no mask. Both come after
	// the boards, since they hang 30 below the floor's start.
	return [
		band(0, HEIGHT, darker(cloth, 0.6), darker(cloth, 0.2)),
		furnished(
			times(21, (i) => rect(i * 28, 0, 29, FLOOR, 0, barrel(darker(cloth, 0.35), darker(cloth, 0.62)))),
			beam(20, 220),
			beam(380, 180),
			glow(200, 340, 200, 220, CREAM, 0.6),
		),
		boards("#d08a50"),
		ellipse(200, 530, 200, 44, "#fff4d088"),
		folds(-20, 3),
		furnished(folds(346, 3)),
		times(Math.ceil(WIDTH / 68), (i) => ellipse(i * 68 + 34, 26, 36, 30, barrel(cloth, darker(cloth, 0.5)))),
		band(0, 10, "#ffe08a", "#e89a2a"),
		times(6, (i) => glow(30 + i * 68, 598, 50, 40, "#ffe9a0", 0.9) + circle(30 + i * 68, 602, 12, "#fffbe0")),
	];
}

/**
 * A page picks its room by these keys. Each room takes one colour and returns its pieces from back
 * to front, covering the page completely, because `posters.ts` puts no background under them.
 */
export const rooms = { tent, shop, harbour, roof, library, stage };

/** Darkens the right side of the page, where the text is. */
export const textShade = () =>
	rect(380, 0, 640, HEIGHT, 0, linear(["#1c103800", [0.3, "#1c103850"], "#1c103850"], { x2: 1, y2: 0 }));
