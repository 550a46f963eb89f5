/*
 * Draws buildings and street decorations as strings of SVG and keeps no state, so equal arguments
 * give equal pictures. Small pieces such as windows and roofs are combined into towers, and towers
 * and ramparts into the palace. In a list or a sum, later pieces cover earlier ones, so the order
 * runs from back to front. As y grows downwards, everything above a building's foot has a negative
 * y. The colours of a building mostly come as one `Masonry`, from which the shades of light and
 * shadow are derived. Flags and lights hang on a shared curve, whose formula must agree with the
 * path drawn for it.
 */
import { darker, lighter, mix } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, ellipse, group, linear, moved, type Paint, path, rect, stroke, times, turned } from "../../svg";
import { inTurn, type Point } from "./chance";
import { ball, barrel, glow } from "./light";

// Most buildings stand with their foot at 0, 0 and are about 100 high.

export interface Masonry {
	wall: string;
	roof: string;
	/**
	 * The glass of the windows. The palace also derives the colour of its gate from it.
	 */
	pane: string;
}

export const ROYAL: Masonry = { wall: "#f6e6ea", roof: "#f2456e", pane: "#5b4bd8" };
const GOLD = "#ffc93c";
const WOOD = "#b9774a";

const stone = (wall: string) => barrel(wall, mix(wall, "#5a48a8", 0.42));

/**
 * The foot is centred at x, y, and `height` includes the round top. With a width of 10 and a
 * height of 17, the straight sides are 12 high and the half circle adds 5. The height must be at
 * least half the width, or the sides would run downwards.
 */
export const arch = (x: number, y: number, width: number, height: number, fill: Paint) =>
	path(`M${x - width / 2} ${y}v${width / 2 - height}a${width / 2} ${width / 2} 0 0 1 ${width} 0V${y}Z`, fill);

/**
 * The frame is a larger arch behind the glass. Its foot is lower by 0.18 of the width, so that it
 * shows by about a fifth of the width on every side.
 */
const pane = (x: number, y: number, width: number, { wall, pane }: Masonry) =>
	arch(x, y + width * 0.18, width * 1.4, width * 2.1, lighter(wall, 0.5)) +
	arch(x, y, width, width * 1.7, linear([darker(pane, 0.15), lighter(pane, 0.25)]));

function cone(x: number, y: number, width: number, height: number, colour: string): Svg {
	const w = width / 2;
	// The lower edge bends down in the middle, so that the roof looks round and overlaps the wall
	// below it.
	const outline = `M${-w} 0Q${-w * 0.35} ${-height * 0.42} ${-w * 0.06} ${-height}h${w * 0.12}Q${w * 0.35} ${-height * 0.42} ${w} 0Q0 ${w * 0.36} ${-w} 0Z`;
	// A line across the roof. `half` is the share of the half width that the curved outline has at
	// the height `up`: about 0.74 at 0.18 and 0.52 at 0.38. If the outline changes, these pairs
	// must change too, or the lines end beside the edge.
	const row = (up: number, half: number) =>
		path(
			`M${-w * half} ${-height * up}q${w * half} ${w * 0.3 * half} ${2 * w * half} 0`,
			"none",
			stroke("#ffffff30", width * 0.03),
		);
	return moved(
		x,
		y,
		path(outline, barrel(colour), stroke(barrel(colour), width * 0.06)),
		row(0.18, 0.74),
		row(0.38, 0.52),
		circle(0, -height, width * 0.07 + 0.3, ball(GOLD)),
	);
}

/**
 * The roof's tip is 1.38 widths above the wall. One window fits per 1.15 widths of height: a tower
 * of 12 by 56 gets 4, the last of them 49 below the top. A wall lower than 1.15 widths has none.
 */
export function tower(x: number, y: number, width: number, height: number, look: Masonry): Svg {
	const top = y - height;
	return [
		rect(x - width / 2, top, width, height, width * 0.08, stone(look.wall)),
		rect(x - width / 2, top + width * 0.25, width, width * 0.3, 0, linear(["#3a2a8050", "#3a2a8000"])),
		rect(x - width * 0.58, top, width * 1.16, width * 0.3, width * 0.1, stone(lighter(look.wall, 0.2))),
		times(Math.floor(height / width / 1.15), (i) => pane(x, top + width * (0.95 + i * 1.05), width * 0.24, look)),
		cone(x, top + width * 0.02, width * 1.36, width * 1.4, look.roof),
	].join("");
}

function rampart(x: number, y: number, width: number, height: number, { wall }: Masonry): Svg {
	const teeth = Math.round(width / 6);
	// A tooth takes 0.6 of a step, and there is no gap after the last one. Subtracting 0.4
	// therefore makes the last tooth end exactly at the wall's corner: a width of 44 gives 7 teeth
	// and a step of 6.67, so the last one runs from 40 to 44.
	const step = width / (teeth - 0.4);
	const face = linear([wall, mix(wall, "#5a48a8", 0.24)]);
	// The bricks are spread by steps of 0.618 of the usable height, which looks irregular without
	// a dice. The wall must be higher than 8 for them to stay below its top.
	return moved(
		x - width / 2,
		y - height,
		times(teeth, (i) => rect(i * step, -2.6, step * 0.6, 5, 0.9, lighter(wall, 0.2))),
		rect(0, 0, width, height, 1, face),
		rect(0, 2, width, 0.8, 0, "#5a48a828"),
		times(teeth, (i) => rect(1 + i * step * 0.95, 5 + ((i * 0.618) % 1) * (height - 8), 3.4, 1.5, 0.6, "#5a48a81c")),
	);
}

/** The tips of some of the palace's towers, where flags can be attached. */
export const PALACE_SPIRES: readonly Point[] = [
	[0, -103],
	[-47, -48],
	[47, -48],
	[-24, -73],
	[25, -78],
];

/**
 * The points in `PALACE_SPIRES` are the rounded tips of towers in this list. For example, the
 * tower at -24 is 56 high and its roof adds about 17, which gives -73. Whoever moves or resizes
 * such a tower must change its point as well.
 */
export function palace(look: Masonry = ROYAL): Svg {
	// The towers behind get a little violet in their walls, so that they stand out less than those
	// in front.
	const back = { ...look, wall: mix(look.wall, "#7a68c8", 0.16) };
	const banner = (x: number) => path(`M${x - 2.2} -17h4.4v9l-2.2 2-2.2-2z`, look.roof) + circle(x, -12.5, 1.1, GOLD);
	return [
		tower(-12, 0, 8, 68, back),
		tower(36, 0, 8, 44, back),
		tower(-36, 0, 8, 40, back),
		tower(0, 0, 16, 80, look),
		tower(11.5, -52, 6, 15, look),
		rampart(0, 0, 44, 46, look),
		tower(-24, 0, 12, 56, look),
		tower(25, 0, 12, 61, look),
		pane(-11, -32, 3.4, look) + pane(11.5, -32, 3.4, look),
		circle(0, -37, 5, ball(GOLD)) + circle(0, -37, 3.9, "#fffaf0"),
		path("M0-39.6V-37l1.9 1.1", "none", stroke("#5a3a7a", 0.7)),
		rampart(0, 0, 92, 19, look),
		rampart(0, 0.5, 24, 25, { ...look, wall: lighter(look.wall, 0.25) }),
		arch(0, 0.5, 16, 19, mix(look.wall, "#5a48a8", 0.35)),
		arch(0, 0.5, 12.5, 17, linear([darker(look.pane, 0.4), lighter(look.pane, 0.15)])),
		banner(-21) + banner(21) + banner(-33) + banner(33),
		tower(-47, 1, 13, 30, look),
		tower(47, 1, 13, 30, look),
	].join("");
}

export function cottage({ wall, roof, pane: glass }: Masonry): Svg {
	const window = (x: number, y: number) =>
		rect(x - 8, y - 8, 16, 16, 4, linear([lighter(glass, 0.4), glass]), stroke("#fffaf0", 2.4)) +
		path(`M${x} ${y - 8}v16m-8-8h16`, "none", stroke("#fffaf0", 1.5));
	// The side wall reaches to x = 8 and the gabled front starts at -10, so the front covers the
	// joint. The chimney comes first, because the roof must hide its foot.
	return [
		rect(-30, -88, 11, 26, 2, barrel("#c9907a")),
		rect(-48, -44, 56, 44, 3, linear([mix(wall, "#5a48a8", 0.42), mix(wall, "#5a48a8", 0.22)])),
		path("M-10 0V-44L19-76 48-44V0Z", linear([lighter(wall, 0.35), wall]), stroke(wall, 2)),
		path(
			"M-52-42L-32-76H19L-10-42Z",
			linear([roof, darker(roof, 0.22)]),
			stroke(linear([roof, darker(roof, 0.22)]), 6),
		),
		path("M-44-54H-2M-38-65H8", "none", stroke("#ffffff2a", 2)),
		path("M-11-41L19-77 52-41", "none", stroke(lighter(roof, 0.22), 8)),
		arch(9, 1, 17, 29, barrel(WOOD)),
		window(34, -22) + window(-29, -20),
		circle(19, -48, 5.5, glass, stroke("#fffaf0", 2.2)),
	].join("");
}

/** The height at which a windmill's sails turn. */
export const MILL_HUB = 62;

/**
 * The mill without its sails. The roof spans the heights from 56 to 78, so sails placed at
 * `MILL_HUB` turn in front of it. That height must be negated to get a y.
 */
export const mill = (look: Masonry) =>
	path("M-19 0L-12-58H12L19 0Q0 4-19 0Z", stone(look.wall)) +
	arch(0, 2, 10, 17, barrel(WOOD)) +
	pane(0, -29, 5, look) +
	cone(0, -56, 32, 22, look.roof);

/**
 * The hub is at 0, 0, so that the sails can be turned around it. In each sail, the cloth lies on
 * one side of the beam, and the beam is drawn over its edge.
 */
export const sails = () =>
	times(4, (i) =>
		turned(
			i * 90 + 25,
			0,
			0,
			rect(0, -44, 12, 34, 2, linear(["#ffffff", "#f3dcc8"]), stroke(WOOD, 1)),
			path("M0-35h12M0-27h12M0-19h12", "none", stroke("#b9774a80", 0.8)),
			rect(-1.4, -46, 2.8, 46, 1.4, WOOD),
		),
	) + circle(0, 0, 4, ball(GOLD));

export function lighthouse(): Svg {
	const band = (from: number, to: number, colour: string) => {
		// Half the width at both ends of the band. The tower narrows from 16 at the foot to 9 at a
		// height of 70, and neighbouring bands share the same width where they meet.
		const [a, b] = [16 - from * 0.1, 16 - to * 0.1];
		// Only the lower edge is curved. As the bands are drawn from the bottom up, each one
		// covers the straight upper edge of the band below it.
		return path(`M${-a} ${-from}Q0 ${4 - from} ${a} ${-from}L${b} ${-to}H${-b}Z`, stone(colour));
	};
	return [
		times(5, (i) => band(i * 14, i * 14 + 14, i % 2 ? "#f2456e" : "#fff4f0")),
		arch(0, 2, 8, 12, "#5a3a7a"),
		rect(-7, -85, 14, 14, 2, barrel("#ffe98a", "#ffb13c")),
		rect(-13, -73, 26, 4, 2, barrel("#5a4a9a")),
		cone(0, -85, 21, 13, "#f2456e"),
	].join("");
}

/**
 * The shaft ends 4 above the ground, behind the base, and its top is hidden by the capital. The
 * grooves are 26 shorter than the column, so `height` must be more than that.
 */
export const column = (colour: string, height = 100) =>
	rect(-10, 8 - height, 20, height - 12, 2, stone(colour)) +
	times(3, (i) => rect(-6.2 + i * 5.4, 14 - height, 1.6, height - 26, 1, "#5a48a828")) +
	rect(-15, -8, 30, 8, 3, stone(colour)) +
	rect(-15, -height, 30, 9, 4, stone(colour));

export function crystals(colour: string): Svg {
	// A shard is turned around its foot and not its middle, so that the three fan out from one
	// place. The dark ellipse drawn last hides the feet.
	const shard = (turn: number, x: number, size: number) =>
		group(
			{ transform: `translate(${x} 0) rotate(${turn}) scale(${size})` },
			path("M-10 0L-15-62 0-86 15-62 10 0Z", linear([colour, darker(colour, 0.4)]), stroke(colour, 2)),
			path("M0 0L1-58 0-86 15-62 10 0Z", linear([lighter(colour, 0.7), colour])),
			path("M-15-62L1-58 15-62 0-86Z", "#ffffff50"),
		);
	return (
		glow(0, -36, 62, 56, colour, 0.5) +
		shard(-28, -12, 0.66) +
		shard(3, 0, 1) +
		shard(33, 12, 0.55) +
		ellipse(0, 0, 26, 6, ball(darker(colour, 0.55)))
	);
}

export const lamppost = () =>
	glow(0, -82, 44, 44, "#ffe08a", 0.6) +
	rect(-2, -74, 4, 74, 2, barrel("#5a4a9a")) +
	rect(-6, -8, 12, 8, 3, barrel("#5a4a9a")) +
	path("M-5-73L-8-90H8L5-73Z", linear(["#fffbe0", "#ffc93c"]), stroke("#5a4a9a", 1.5)) +
	cone(0, -90, 20, 8, "#5a4a9a");

export const standard = (cloth: string) =>
	rect(-1.8, -96, 3.6, 96, 2, barrel(WOOD)) +
	path("M-15-88H15V-42L0-32-15-42Z", barrel(cloth), stroke(GOLD, 1.5)) +
	path("M0-74l7 10-7 10-7-10z", ball(GOLD)) +
	rect(-19, -91, 38, 4, 2, ball(GOLD)) +
	circle(0, -97, 3.6, ball(GOLD));

/**
 * The rails reach beyond the outer pales. With fences placed 100 apart, the rails meet and the
 * pales continue at a distance of 13, close to the usual 14.5.
 */
export const fence = (colour = "#fff6ec") =>
	rect(-50, -22, 100, 4, 2, darker(colour, 0.18)) +
	rect(-50, -11, 100, 4, 2, darker(colour, 0.18)) +
	times(7, (i) => arch(i * 14.5 - 43.5, 0, 7.5, 30, stone(colour)));

/**
 * The three outlines share their top and their height but not their width. Drawn from wide to
 * narrow, each leaves only the sides of the one before visible, which gives the stripes.
 */
export const hotAirBalloon = (cloth: string) =>
	path("M-9-26L-6-10M9-26L6-10", "none", stroke("#7a5238", 1.2)) +
	rect(-8, -12, 16, 12, 3, barrel(WOOD)) +
	[34, 23, 9]
		.map((r, i) =>
			path(
				`M${-r * 0.28} -24C${-r * 0.5} -38 ${-r} -46 ${-r} -67A${r} 32 0 0 1 ${r} -67C${r} -46 ${r * 0.5} -38 ${r * 0.28} -24Z`,
				i % 2 ? ball("#fff6e0", "#d9b8c8") : ball(cloth),
			),
		)
		.join("");

/** A sagging line between two points, with something hung on it about every `gap` pixels. */
function garland([x1, y1]: Point, [x2, y2]: Point, sag: number, gap: number, hung: (index: number) => Svg): Svg {
	// Only the horizontal distance counts, so the second point must lie to the right of the first.
	// If they are closer than half a gap, only the line is drawn.
	const count = Math.round((x2 - x1) / gap);
	return (
		path(`M${x1} ${y1}Q${(x1 + x2) / 2} ${(y1 + y2) / 2 + sag * 2} ${x2} ${y2}`, "none", stroke("#fff6ecb0", 1.4)) +
		times(count, (i) => {
			// Each thing hangs in the middle of its share of the line, so none is at the ends.
			const t = (i + 0.5) / count;
			// The slope of the same curve as in the path above. A quadratic curve reaches only
			// half as far as its control point, hence `sag * 2` there and 4 * t * (1 - t), which
			// is 1 in the middle, here.
			const slope = Math.atan((y2 - y1 + 4 * sag * (1 - 2 * t)) / (x2 - x1));
			return moved(x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t), turned(slope * 57.3, 0, 0, hung(i)));
		})
	);
}

const PARTY = ["#ff6f8a", "#ffd24a", "#62c8ff", "#7fe08a", "#c08bff"];

export const bunting = (from: Point, to: Point, sag: number, size = 16) =>
	garland(from, to, sag, size * 1.2, (i) => path(`M${-size / 2} 0h${size}L0 ${size * 1.15}Z`, ball(inTurn(PARTY, i))));

/**
 * The bulb's middle is one radius below the line, so that its top touches it.
 */
export const fairyLights = (from: Point, to: Point, sag: number, size = 4) =>
	garland(from, to, sag, size * 8, (i) => {
		const colour = lighter(inTurn(PARTY, i), 0.35);
		return glow(0, size, size * 5, size * 5, colour, 0.6) + circle(0, size, size, lighter(colour, 0.5));
	});
