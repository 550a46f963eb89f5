// Pictures that aren't taken from the package of drawings. Some are white and grey, so that they can be tinted.
import { darker } from "../../colour";
import {
	circle,
	clipped,
	ellipse,
	linear,
	masked,
	path,
	radial,
	rect,
	starPath,
	stroke,
	times,
	turned,
} from "../../svg";
import * as element from "../elements";
import { piece } from "../pieces";

/**
 * Passed on so that the skill files can take the general elements and the special shapes from one
 * place.
 */
export { element };

/**
 * A single number means a square: `splat` has 200 and is drawn in coordinates from 0 to 200.
 */
type Size = number | [number, number];
/**
 * Shared pictures go into the one group "battle", while `only` makes a group for each skill. That
 * lets the same picture name, such as "billow", exist for two skills.
 */
const shared = (name: string, size: Size, draw: () => string) => piece("battle", name, size, draw, 1.25);
/** A picture that only one skill uses. */
const only = (skill: string, name: string, size: Size, draw: () => string) =>
	piece(`skill-${skill}`, name, size, draw, 2);

/** A thin line with pointed ends. */
export const slit = shared("slit", [512, 24], () => path("M2 12Q256 -10 510 12Q256 34 2 12Z", "#fff"));

/**
 * Some control points lie outside the 40 by 56 box, but the curve doesn't reach them. It stays
 * between about 3 and 37 across and ends near 53 at the bottom, so nothing is cut off.
 */
const PETAL = "M20 2Q44 24 34 44Q20 62 6 44Q-4 24 20 2Z";
export const petal = shared("petal", [40, 56], () => path(PETAL, linear(["#fff", "#b0b0b0"])));

const SPLAT =
	"M100 30Q126 2 138 42Q178 28 166 64Q200 84 166 106Q194 152 148 144Q142 192 108 158Q76 198 66 152Q16 168 42 118Q2 104 38 82Q12 38 62 54Q70 8 100 30Z";
/**
 * Later shapes lie on top, so the shine has to follow the body. The loose drops fit closely: the
 * lower right one reaches 186 + 10 + 2.5 = 198.5 of 200, counting half its edge.
 */
export const splat = shared(
	"splat",
	200,
	() =>
		path(SPLAT, "#d4d4d4", stroke("#505050", 7)) +
		path("M66 84Q78 58 108 60", "none", stroke("#fff", 12)) +
		circle(128, 66, 6, "#fff") +
		[
			[22, 30, 10],
			[180, 24, 11],
			[186, 174, 10],
		]
			.map(([x, y, r]) => circle(x, y, r, "#d4d4d4", stroke("#505050", 5)))
			.join(""),
);

/**
 * The middle is only about 6 percent opaque and the rim fully white, so whatever is inside the
 * ball stays visible.
 */
export const orb = shared(
	"orb",
	100,
	() =>
		circle(50, 50, 47, radial([[0.6, "#ffffff10"], [0.9, "#ffffff90"], "#fff"])) +
		turned(-38, 32, 28, ellipse(32, 28, 13, 6, "#fff")),
);

/**
 * One blade is drawn pointing up and repeated at 0, 90, 180 and 270 degrees around the centre. The
 * white triangle lights one half of each blade. The hub comes last because it hides the place
 * where the blades meet.
 */
export const shuriken = only(
	"shades",
	"shuriken",
	96,
	() =>
		times(4, (i) =>
			turned(
				i * 90,
				48,
				48,
				path("M48 48L28 36L48 3L58 34Z", "#8f9ae0", stroke("#241858", 4)) + path("M48 48L58 34L48 3Z", "#fff"),
			),
		) + circle(48, 48, 11, "#ff3c64", stroke("#241858", 4)),
);

/** A magnifying glass. What is behind it stays visible. */
export const lens = only(
	"caseClosed",
	"lens",
	320,
	() =>
		path("M214 214L292 292", "none", stroke("#3a1e4c", 48)) +
		path("M218 218L290 290", "none", stroke("#b8602c", 32)) +
		path("M212 226L276 290", "none", stroke("#ffb070", 7)) +
		circle(130, 130, 106, radial([[0.5, "#a0e4ff10"], "#a0e4ff70"])) +
		circle(130, 130, 108, "none", stroke("#3a1e4c", 30)) +
		circle(130, 130, 108, "none", stroke("#ffc84a", 18)) +
		path("M62 108A76 76 0 0 1 110 58", "none", stroke("#ffffffd0", 13)),
);

/** The print of a shoe that walks to the right. */
export const footprint = only("caseClosed", "footprint", [90, 44], () =>
	[stroke("#8a5a10", 8), stroke("#ffe27a", 2)]
		.map(
			(line) =>
				path("M40 8Q76 -2 84 20Q80 42 42 36Q34 22 40 8Z", "#ffe27a", line) + ellipse(18, 22, 13, 12, "#ffe27a", line),
		)
		.join(""),
);

/**
 * Listed from the outer band inwards for `arch` and from top to bottom for `trail`. `trail` relies
 * on there being seven, as its longest stripe is number 3 and the last ends at 88 of 90. It also
 * appends "00" for transparency, so the colours must have six digits.
 */
const RAINBOW = ["#ff5a6e", "#ff9d3c", "#ffe14d", "#6fe07a", "#4fb8ff", "#7c7bff", "#d07bff"];

/** A rainbow that stands on its ends. */
export const arch = only("encore", "arch", [480, 240], () =>
	masked(
		rect(0, 0, 480, 240, 0, linear([[0.55, "#fff"], "#000"])),
		...RAINBOW.map((colour, i) => {
			// The radius falls from 230 to 152. Steps of 13 under a line width of 14 let the bands
			// overlap by 1, which leaves no gaps.
			const r = 230 - i * 13;
			// Draws half a circle from the left foot over the top to the right foot. The outermost
			// band reaches 230 + 7 = 237 from the centre, within the 240 available.
			return path(`M${240 - r} 240A${r} ${r} 0 0 1 ${240 + r} 240`, "none", { stroke: colour, "stroke-width": 14 });
		}),
	),
);

/** The seven colours of a rainbow, which fade to the left. */
export const trail = only("gallop", "trail", [480, 90], () =>
	RAINBOW.map((colour, i) =>
		rect(
			Math.abs(3 - i) * 14,
			i * 12 + 3,
			476 - Math.abs(3 - i) * 14,
			13,
			6,
			linear([`${colour}00`, [0.5, colour]], { x2: 1, y2: 0 }),
		),
	).join(""),
);

/** A fox's tail that points up. */
export const tail = only(
	"foxfire",
	"tail",
	[110, 260],
	() =>
		path("M55 256Q20 200 12 130Q4 50 60 6Q108 60 98 134Q90 204 55 256Z", "#ff8a2c", stroke("#8a2c10", 6)) +
		path("M18 92Q20 40 60 10Q104 50 98 100Q80 78 66 104Q48 74 18 92Z", "#fff6e8"),
);

/** The outline of a wave that rolls to the right. */
const BILLOW = "M4 262Q30 130 116 66Q196 8 270 40Q326 66 314 122Q296 84 254 92Q214 104 222 148Q232 196 330 262Z";
/**
 * Each row is x, y and radius. The bubbles are drawn outside the clipping in `billow`, so they can
 * stick out over the outline of the wave.
 */
const FOAM = [
	[300, 30, 13],
	[324, 64, 9],
	[268, 14, 8],
];
/**
 * A function, because more than one skill uses the wave and each needs it in its own group. The
 * dark outline is drawn first and the clipped colours cover its inner half. Clipping also lets the
 * wide highlights follow the edge without spilling over it. The mask fades the lower 40 percent,
 * so the wave has no hard foot.
 */
export const billow = (skill: string) =>
	only(skill, "billow", [336, 262], () =>
		masked(
			rect(0, 0, 336, 262, 0, linear([[0.6, "#fff"], "#000"])),
			path(BILLOW, "#fff", stroke("#123a8c", 9)),
			clipped(
				path(BILLOW, "#fff"),
				rect(0, 0, 336, 262, 0, linear(["#7fe4ff", [0.45, "#2f9cff"], "#1f5ce0"])),
				path("M30 262Q60 150 140 92Q190 60 230 72", "none", stroke("#b8f4ff", 12)),
				path("M76 262Q100 180 168 128", "none", stroke("#8ad8ff", 9)),
				path("M116 66Q196 8 270 40Q326 66 314 122Q296 84 254 92", "none", stroke("#fff", 26)),
			),
			...FOAM.map(([x, y, r]) => circle(x, y, r, "#fff", stroke("#123a8c", 4))),
		),
	);

/** A judge's hammer. Its handle points to the lower left. */
export const gavel = only("verdict", "gavel", 320, () =>
	turned(
		45,
		160,
		160,
		rect(144, 120, 32, 240, 14, linear(["#ffb050", "#9c4a14"], { x2: 1, y2: 0 }), stroke("#5a2408", 8)) +
			rect(52, 20, 216, 112, 22, linear(["#ffe08a", [0.4, "#ffb02c"], "#d06a10"]), stroke("#5a2408", 9)) +
			[74, 214]
				.map((x) => rect(x, 16, 32, 120, 8, linear(["#fff6d0", "#ffd040", "#e08a1a"]), stroke("#5a2408", 7)))
				.join("") +
			path("M122 44H196", "none", stroke("#fff6d0", 10)),
	),
);

/**
 * The first pass draws every pad 9 larger in dark brown, the second draws the coloured pads. With
 * both in one pass, the rim of one pad could cover its neighbour.
 */
export const paw = only("honey", "paw", 200, () =>
	[9, 0]
		.map((rim) =>
			[
				[100, 128, 56, 46],
				[34, 84, 21, 28],
				[76, 44, 22, 31],
				[126, 44, 22, 31],
				[167, 84, 21, 28],
			]
				.map(([x, y, rx, ry]) =>
					ellipse(x, y, rx + rim, ry + rim, rim ? "#5a2c0c" : linear(["#ffe9a8", [0.5, "#ffb83c"], "#e07a14"])),
				)
				.join(""),
		)
		.join(""),
);

/** The back of a playing card. */
export const card = only(
	"perfectPlan",
	"card",
	[180, 260],
	() =>
		rect(4, 4, 172, 252, 20, "#ffd86b", stroke("#2a0c50", 7)) +
		rect(15, 15, 150, 230, 12, linear(["#b05cff", "#4a1ea0"])) +
		path("M90 40L150 130L90 220L30 130Z", "none", stroke("#e8b8ff", 5)) +
		path(starPath(90, 132, 5, 44, 20), "#ffd86b", stroke("#2a0c50", 5)),
);

/** Gusts around a transparent funnel, so that the figures behind it stay visible. */
export const whirlwind = only("mountainWind", "whirlwind", [260, 340], () => {
	const wind = linear(["#12a07c", [0.45, "#4ff0c4"], [0.7, "#f0fffa"], "#2fd0a4"], { x2: 1, y2: 0 });
	// Gust 0 is the lowest and smallest, with y 318 and radius 15. Gust 8 is at y 54 with radius
	// 111, close to the funnel's mouth, so the steps here and the funnel's outline must fit each
	// other.
	const gust = (i: number) => {
		const x = 130 + 9 * Math.sin(i * 1.7);
		const y = 318 - i * 33;
		const r = 15 + i * 12;
		// Half an ellipse that ends at the same height. `deep` is its depth as a share of the
		// radius.
		const arc = (deep: number, sweep: number, to: number) => `A${r} ${r * deep} 0 0 ${sweep} ${to} ${y}`;
		// Both arcs sag downwards, the first by 0.42 of the radius and the way back by 0.2, which
		// leaves a crescent. At radius 111 it is about 24 thick in the middle.
		const crescent = `M${x - r} ${y}${arc(0.42, 0, x + r)}${arc(0.2, 1, x - r)}Z`;
		// The second copy without an edge covers the inner half of the dark line. Otherwise the
		// line would swallow the lowest gust, which is just over 3 thick.
		return turned(i % 2 ? -7 : 6, x, y, path(crescent, wind, stroke("#06604c", 5)) + path(crescent, wind));
	};
	// The upper edge runs from 18 to 242, the same as the ellipse of the mouth below (130 plus and
	// minus 112). Change the two together.
	const funnel = path("M120 330Q100 170 18 44A112 24 0 0 0 242 44Q160 170 140 330Z", "#5fe8c440");
	return funnel + ellipse(130, 44, 112, 24, "#8fffe028", stroke("#d8fff2c0", 5)) + times(9, gust);
});

/**
 * All dark lines are drawn before the light ones, so no link's edge crosses its neighbour. Links
 * are 60 wide and 66 apart, and a bar bridges each of the eight gaps: the first runs from 52 to 82
 * over the gap from 64 to 70.
 */
export const chain = only("longNight", "chain", [600, 44], () =>
	[stroke("#2c1a5c", 17), stroke("#d8c8ff", 9)]
		.map(
			(line) =>
				times(9, (i) => ellipse(34 + i * 66, 22, 30, 13, "none", line)) +
				times(8, (i) => path(`M${52 + i * 66} 22H${82 + i * 66}`, "none", line)),
		)
		.join(""),
);

/** A sword that points down. */
export const greatsword = only(
	"dawnCross",
	"greatsword",
	[130, 420],
	() =>
		path("M65 412L42 350V120H88V350Z", "#fff", stroke("#8a5a14", 7)) +
		path("M65 412L88 350V120H65Z", "#ffe9a0") +
		path("M10 104Q65 84 120 104L112 130Q65 112 18 130Z", "#ffc63c", stroke("#8a5a14", 6)) +
		path("M54 92V30H76V92Z", "#c03c5c", stroke("#8a5a14", 6)) +
		circle(65, 20, 15, "#ffc63c", stroke("#8a5a14", 6)),
);

/** One of two wings. It points up and to the right. */
export const wing = only("dawnCross", "wing", [300, 340], () =>
	times(6, (i) =>
		turned(
			8 + i * 13,
			40,
			300,
			path(
				"M26 300Q6 150 40 20Q76 150 56 300Z",
				linear(["#fff", [0.7, "#fff3c8"], "#ffd06a"]),
				stroke(darker("#ffb83c", 0.2), 5),
			),
		),
	),
);
