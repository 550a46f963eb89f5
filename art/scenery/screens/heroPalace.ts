// The hero palace: its hall, its altars, its blue fire, and a golden light that other screens show, too.
import { comeAndGo, flash, glitter, pop, shower, sunburst, wave } from "../../effects/parts";
import { beam, dot, drawn, GOLD, glow, ring, twinkle } from "../../effects/pieces";
import { steady, sway } from "../../keys";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { loop, type Part, skeleton } from "../../skeleton";
import { blurred, circle, ellipse, linear, moved, path, radial, rect, starPath, stroke, times } from "../../svg";

const WIDTH = 1577;
const HEIGHT = 720;
const FLOOR = 380;
/**
 * Six bays of 263 make 1578, one more than WIDTH, so the windows and columns span the whole hall.
 * Change the two together.
 */
const BAY = 263;
const SOUL = "#6fe0ff";
/**
 * Makes a gradient run from left to right, which gives columns and drums a round look.
 */
const ACROSS = { x2: 1, y2: 0 };
const gilt = linear(["#b8741c", "#ffe9a0", [0.55, "#ffc23c"], "#9a5a14"], ACROSS);
const marble = linear(["#3a3496", "#8f86e8", [0.55, "#6a5fd0"], "#2c2878"], ACROSS);

/**
 * The remainder keeps the stars between x = 80 and 185, inside the window, and `bay` shifts them
 * so that neighbouring windows differ. In bay 0 they start at 80, 127 and 174. The last path is
 * the light that falls on the floor, wider at its near end.
 */
const nightWindow = (bay: number) =>
	path("M62 330V150A70 82 0 0 1 202 150V330Z", linear(["#151a58", "#3a56c0", "#9a7ce8"]), stroke("#7a6fdc", 6)) +
	times(6, (i) =>
		path(starPath(80 + ((i * 47 + bay * 31) % 106), 118 + i * 30, 4, 4 + (i % 3) * 2, 1.5), "#fff3c4c0"),
	) +
	path("M132 68V330M62 190H202", "none", stroke("#5a50bc", 4)) +
	blurred(14, path(`M70 ${FLOOR + 16}H194L250 620H14Z`, linear(["#b49cff50", "#b49cff00"])));

/**
 * Drawn around x = 0, so that it can be moved onto the border between two bays. The first and the
 * last column are therefore half outside the picture. The base ends 6 below the floor line and
 * hides the seam.
 */
const column = () =>
	rect(-22, 0, 44, FLOOR, 0, linear(["#26226c", "#5a52b8", "#221e64"], ACROSS)) +
	rect(-32, FLOOR - 24, 64, 30, 6, linear(["#5a52b8", "#2c2878"]));

/**
 * Both sets of lines suggest depth. The 15 long ones are 131 apart at the wall and 300 apart at
 * the front. The cross lines lie 0, 41, 104, 189 and 296 below the wall's foot, with gaps that
 * grow towards the viewer. The columns come after the windows, and the last rectangle darkens the
 * sides over everything.
 */
const hall = () =>
	rect(0, 0, WIDTH, FLOOR, 0, linear(["#1d1a58", "#3a3290"])) +
	rect(0, FLOOR, WIDTH, HEIGHT - FLOOR, 0, linear(["#4a3fa8", "#201c60"])) +
	times(15, (i) =>
		path(
			`M${WIDTH / 2 + (i - 7) * 131} ${FLOOR}L${WIDTH / 2 + (i - 7) * 300} ${HEIGHT}`,
			"none",
			stroke("#ffffff12", 2),
		),
	) +
	times(5, (i) => rect(0, FLOOR + i * (30 + i * 11), WIDTH, 2, 0, "#ffffff16")) +
	times(6, (bay) => moved(bay * BAY, 0, nightWindow(bay))) +
	times(7, (bay) => moved(bay * BAY, 0, column())) +
	rect(0, 0, WIDTH, HEIGHT, 0, radial(["#15124830", "#151248b0"], { r: 0.75 }));

/**
 * `x` and `y` are the middle of the top face. The arc below has the same flattening as that face,
 * a fifth of the radius, so the two curves match. The drum's lowest point is at `y + height +
 * radius / 5`, and the picture must have room for it.
 */
const drum = (x: number, y: number, radius: number, height: number, side = marble) =>
	path(`M${x - radius} ${y}v${height}a${radius} ${radius / 5} 0 0 0 ${2 * radius} 0v${-height}Z`, side) +
	ellipse(x, y, radius, radius / 5, radial(["#c9bcff", "#7a6ce0"]), stroke("#ffe08a", 3));

/**
 * The lower drum is painted first. The upper one starts at 30 and is 26 high, so it rests exactly
 * on the lower top face at 56.
 */
const altar = () =>
	ellipse(150, 80, 150, 30, radial(["#0a0d2ab0", "#0a0d2a00"])) +
	drum(150, 56, 138, 16, gilt) +
	drum(150, 30, 120, 26) +
	ellipse(150, 30, 96, 18, "none", { ...stroke("#ffffffb0", 2), "stroke-dasharray": "3 9" });

/**
 * Painted from the ground up: shadow, foot, stem, bowl, rim. Each piece overlaps the one before
 * it, as the stem ends at 106 on a foot whose face is at 104, so no gap shows.
 */
const brazier = () =>
	ellipse(120, 116, 100, 14, radial(["#0a0d2ab0", "#0a0d2a00"])) +
	drum(120, 104, 62, 10, gilt) +
	rect(100, 70, 40, 36, 8, gilt) +
	path("M16 16Q24 88 120 88Q216 88 224 16Z", marble) +
	rect(6, 6, 228, 20, 10, gilt, stroke("#fff3c4", 2)) +
	times(3, (i) => circle(70 + i * 50, i === 1 ? 56 : 50, i === 1 ? 13 : 8, radial(["#ffffff", SOUL]), stroke(GOLD, 3)));

/**
 * Dots start at even intervals: 8 in 3 seconds means one every 0.375. Each lives for 0.8 of
 * `seconds`, here 2.4, and `y` and `scale` must share that length so that a dot shrinks away as it
 * arrives. Pass the length of the idle loop as `seconds`, so that the stream fits the loop.
 */
const rising = (tint: string, n: number, width: number, height: number, seconds: number): Part => ({
	picture: dot,
	tint,
	size: 9,
	n,
	every: seconds / n,
	spread: [width, 20],
	y: steady(seconds * 0.8, 0, height),
	scale: pop(seconds * 0.8),
	only: ["idle"],
});

/**
 * Parts marked "arrive" belong to the short animation of 0.8 seconds, and their own times, 0.8,
 * 0.6 and 0.7, stay within it. The violet beam has no such limit and is there in both animations.
 */
const altarLight: Part[] = [
	{ picture: beam, tint: "#9a7cff", add: true, size: [330, 320], pivot: [0.5, 0.9], alpha: 0.45 },
	{
		picture: beam,
		tint: GOLD,
		add: true,
		size: [340, 340],
		pivot: [0.5, 0.9],
		alpha: comeAndGo(0.8, 0.6),
		only: ["arrive"],
	},
	{
		picture: ring,
		tint: "#ffe9a8",
		size: [300, 70],
		scale: "0 .4, .6 1.2 quadOut",
		alpha: ".2 1, .6 0",
		only: ["arrive"],
	},
	shower(twinkle, 8, 30, 170, 0.7, { tint: "#fff3c4", fan: [20, 160], only: ["arrive"] }),
	rising("#e0d4ff", 8, 220, 230, 3),
];

/**
 * The hue is turned by 180 degrees, which makes the orange fire blue. The pivot near the bottom
 * keeps its base in place while it stretches. Height and width move in opposite directions, so it
 * gets thinner as it gets taller. The flare's keys end at .5, the length of that animation, and
 * start and end at a scale of 1.
 */
const flame: Part[] = [
	{ picture: glow, tint: "#3a9cff", add: true, size: 400, at: [0, 70], alpha: 0.7 },
	{
		picture: drawn("toys", "fire", 220, { hue: 180 }),
		size: 210,
		pivot: [0.5, 0.82],
		during: {
			idle: { scaleY: sway(1.6, 0.96, 1.07), scaleX: sway(1.6, 1.03, 0.97), angle: sway(1.6, -2, 2) },
			flare: { scaleY: "0 1, .12 1.28 quadOut, .5 1 wobble", scaleX: "0 1, .12 .9 quadOut, .5 1 wobble" },
		},
	},
	rising("#c8f4ff", 8, 130, 250, 1.6),
	flash(SOUL, 320, 0.4, { at: [0, 60], only: ["flare"] }),
	wave("#ffffff", 260, 0.45, { at: [0, 60], only: ["flare"] }),
];

const halo: Part[] = [
	{ picture: glow, tint: "#ff9a26", add: true, size: 280, alpha: sway(4, 0.4, 0.6) },
	sunburst("#ffc24a", 300, 4, { alpha: 0.5 }),
	glitter("#fff3c4", 5, [190, 190], 4, { size: 24 }),
];

const furniture = (name: string, size: [number, number], draw: () => Svg) =>
	picture(`image/com/HeroPalace/${name}`, size, draw, { sheet: "palace" });

/**
 * The lengths here must agree with the ones inside the parts: 3 and 0.8 for the altar, 1.6 and 0.5
 * for the flame, 4 for the halo. The hall is kept off the "palace" sheet that `furniture` uses.
 */
export const heroPalace = (): Recipe[] => [
	picture("image/com/HeroPalace/hall", [WIDTH, HEIGHT], hall, { density: 1 }),
	furniture("altar", [300, 110], altar),
	furniture("brazier", [240, 130], brazier),
	...skeleton("uispine/palace/altar", { idle: loop(3), arrive: 0.8 }, altarLight),
	...skeleton("uispine/palace/flame", { idle: loop(1.6), flare: 0.5 }, flame),
	...skeleton("uispine/palace/halo", loop(4), halo),
];
