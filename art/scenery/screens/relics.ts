// Pictures for the exploration of the relics, such as a temple hall in the jungle, a board with slabs, and dice.
import { darker, lighter, mix } from "../../colour";
import { drawing } from "../../drawing";
import { plate } from "../../kit/plate";
import { picture, type Recipe, type Svg } from "../../Recipe";
import {
	circle,
	ellipse,
	group,
	linear,
	path,
	radial,
	rect,
	shadowed,
	silhouette,
	starPath,
	stroke,
	times,
} from "../../svg";
import { arch } from "../parts/buildings";
import { scatter } from "../parts/chance";
import { backdrop } from "../parts/Diorama";
import { paving } from "../parts/floors";
import { ball, barrel, glow, HIGH, hazed, vignette, WIDE } from "../parts/light";
import { piece, standing } from "../parts/pieces";
import { rays, sky } from "../parts/sky";

/**
 * Width and height of a cell, shared by the slabs, the grounds and the reach frame. Slab and reach
 * draw a face of 84 and leave the lowest 10 free, which for a slab is the thickness of its edge.
 */
const SLAB: [number, number] = [110, 94];
const TRAY: [number, number] = [744, 556];
const SAND = "#f2cf8c";
const GOLD = "#ffc93c";
/**
 * The order matters: the place in the list becomes the number in the names slab0 to slab3 and dim0
 * to dim3. It also sets the mix of the dim colours, which runs from 0/3 to 3/3, so a fifth carving
 * would push the mix beyond 1.
 */
const CARVINGS = ["fleur-de-lis", "shamrock", "paw-prints", "crescent-moon"];

/**
 * The number of leaves follows from the length, one for each full 24. A vine of 70 gets two
 * leaves, at 14 and 38, so the end of the stem stays bare.
 */
function vine(x: number, length: number) {
	const leaf = (i: number) => {
		const [side, y] = [i % 2 ? 1 : -1, 14 + i * 24];
		return ellipse(x + side * 11, y, 14, 7, ball("#58c060"), {
			transform: `rotate(${side * 35} ${x + side * 11} ${y})`,
		});
	};
	return (
		path(`M${x} 0q10 ${length / 2} 0 ${length}`, "none", stroke("#2c7a48", 4)) + times(Math.floor(length / 24), leaf)
	);
}

function hall(): Svg[] {
	// Odd rows move left by 62, half of the 124 from block to block, so that the joints are
	// staggered. The tint test gives zero for one block in five: blocks 0, 5 and 10 in row 0, and
	// 1, 6 and 11 in row 1, so the dark blocks step sideways from row to row.
	const course = (row: number) =>
		times(14, (i) =>
			rect(i * 124 - (row % 2) * 62, row * 50 + 3, 118, 44, 8, (i * 7 + row * 3) % 5 ? "#ffffff10" : "#0a203820"),
		);
	// The wide arch is the frame. The narrower one on the same foot covers its middle and leaves
	// 22 of the frame at each side. The hazed plants come last, to stand in the opening.
	const gate = (x: number) =>
		arch(x, 300, 220, 250, barrel("#5fa898")) +
		arch(x, 300, 176, 226, linear(["#7fe0e8", "#fdf4b8"])) +
		hazed("#9fe0c0", 0.4, piece("palm-tree", x - 30, 306, 150), piece("bush", x + 30, 304, 100));
	// The list is painted from back to front, so a change of order hides things: the wall before
	// the gates, the floor before the objects on it, and the vignette last, to darken everything.
	return [
		sky(["#123850", [0.42, "#2a7478"]]),
		times(6, course),
		...[470, 800, 1130].map(gate),
		paving("flags", 300, HIGH, "#4c8478", WIDE),
		rect(0, 292, WIDE, 14, 0, linear(["#8cc8b0", "#2c6060"])),
		glow(800, 420, 620, 200, "#ffe9a0", 0.45),
		rays(560, -160, 900, 4, "#fff4d038", [52, 96]),
		standing(
			["column", 635, 318, 290],
			["column", 965, 318, 290],
			["moai", 270, 330, -230],
			["moai", 1330, 330, 230],
			["brazier", 90, 420, 190],
			["brazier", 1510, 420, 190],
			["amphora", 70, 640, 130],
			["stump", 1520, 640, 170],
			["bush", 150, 730, 190],
			["bush", 1450, 735, 200],
		),
		...[
			[40, 260],
			[130, 150],
			[400, 110],
			[560, 70],
			[1050, 90],
			[1200, 130],
			[1470, 170],
			[1560, 280],
		].map(([x, length]) => vine(x, length)),
		scatter([0, 60, WIDE, 560], 36, (x, y, roll) => glow(x, y, roll(4, 8), roll(4, 8), "#eaff9a")),
		vignette(0.55),
	];
}

/**
 * The bed is 32 smaller than the rim in both directions and is drawn from its own origin, so the
 * group moves it by 16 to centre it. The studs come last, to cover the corners.
 */
function tray() {
	const [width, height] = TRAY;
	// Odd numbers go right and the first two go to the top: stud 1 is at 728, 16 and stud 2 at 16,
	// 540. With a radius of 19 around a point 16 from the edge, a stud reaches 3 beyond the tray,
	// which the bleed of the picture has to hold.
	const stud = (i: number) => {
		const [x, y] = [i % 2 ? width - 16 : 16, i < 2 ? 16 : height - 16];
		return circle(x, y, 19, ball(GOLD)) + circle(x, y, 10, ball("#38d8c0"));
	};
	const rim = plate(width, height, {
		radius: 30,
		fill: ["#c89a68", "#96643c"],
		light: [4, "#ffe2b0"],
		edge: [12, "#5c3a28"],
		shadow: [18, 20, "#06142090"],
	});
	const bed = plate(width - 32, height - 32, {
		radius: 18,
		fill: ["#23303c", "#2c3c48"],
		hollow: [6, 10, "#000000a0"],
	});
	return rim + group({ transform: "translate(16 16)" }, bed) + times(4, stud);
}

/**
 * The carving is drawn twice. The light copy lies 2 lower and is mostly covered by the dark one,
 * so a thin light line stays below the shape and it looks cut into the stone.
 */
function slab(carving: string, colour: string) {
	const [width, height] = [SLAB[0], SLAB[1] - 10];
	const mark = (dy: number, ink: string) => silhouette(ink, drawing(carving, width / 2, height / 2 + dy, 46));
	return (
		plate(width, height, {
			radius: 14,
			fill: [lighter(colour, 0.15), darker(colour, 0.08)],
			light: [3, lighter(colour, 0.55)],
			edge: [10, darker(colour, 0.45)],
		}) +
		rect(9, 9, width - 18, height - 18, 8, "none", stroke(darker(colour, 0.16), 2)) +
		mark(2, lighter(colour, 0.45)) +
		mark(0, darker(colour, 0.26))
	);
}

/**
 * Unlike a slab, this fills the full cell, because a hollow has no edge below it. The flecks are
 * scattered in a smaller area, away from the rounded corners.
 */
const ground = (colour: string) =>
	plate(...SLAB, { radius: 14, fill: [darker(colour, 0.12), colour], hollow: [5, 8, "#00000070"] }) +
	scatter([12, 18, 86, 64], 7, (x, y, roll) => ellipse(x, y, roll(2, 5), roll(1.5, 3), lighter(colour, 0.18)));

/** For each number on a die: the places of its dots. The places are numbered from 0 to 8, row by row. */
const PIPS = [[4], [2, 6], [2, 4, 6], [0, 2, 6, 8], [0, 2, 4, 6, 8], [0, 2, 3, 5, 6, 8]];

/**
 * One and four get the red colour, the other numbers blue. The number is taken from the count of
 * places, so a face needs no other data.
 */
function die(places: number[]) {
	const colour = places.length === 1 || places.length === 4 ? "#f0445c" : "#33408c";
	// A place is turned into a column by the remainder and into a row by the division. Place 5 is
	// column 2 and row 1, so its dot is at 89, 55; place 4 is at 60, 55, the middle of the 120 by
	// 110 face. The single dot of a one is larger.
	const pip = (place: number) =>
		circle(
			31 + (place % 3) * 29,
			27 + Math.floor(place / 3) * 28,
			places.length === 1 ? 19 : 10.5,
			radial([darker(colour, 0.3), colour], { cy: 0.3 }),
		);
	const cube = plate(120, 110, { radius: 26, fill: ["#ffffff", "#ece4f4"], edge: [10, "#b0a4cc"] });
	return cube + places.map(pip).join("");
}

/**
 * The parts overlap in this order: box, lid, the strip over their seam, the two bands, the lock
 * and its keyhole. The bands start at 32 and 112 and are 16 wide, which leaves 32 free on both
 * sides of the 160.
 */
const chest = () =>
	shadowed(
		4,
		3,
		"#0a0d2a70",
		rect(14, 72, 132, 66, 12, barrel("#b8683c")),
		path("M12 80V62Q12 22 52 22H108Q148 22 148 62V80Z", ball("#dc8448")),
		rect(8, 72, 144, 14, 6, barrel(GOLD)),
		...[32, 112].map((x) => rect(x, 21, 16, 118, 6, linear([lighter(GOLD, 0.4), darker(GOLD, 0.15)]))),
		rect(64, 64, 32, 40, 10, ball(GOLD)),
		circle(80, 80, 6, "#6a3205"),
		rect(77.5, 82, 5, 13, 2, "#6a3205"),
	);

const gem = (colour: string) =>
	circle(24, 24, 23, barrel("#c89a68")) + circle(24, 24, 17, ball(colour)) + ellipse(29, 17, 6, 4, "#ffffff90");

/**
 * The lower arc has the same radii, 74 and 20, as the top ellipse, so the side looks like a round
 * drum. Change them together.
 */
const pedestal = () =>
	glow(80, 56, 80, 16, "#061420", 0.6) +
	path("M6 24V42A74 20 0 0 0 154 42V24Z", barrel("#c89a68")) +
	ellipse(80, 24, 74, 20, linear([lighter(SAND, 0.3), SAND])) +
	ellipse(80, 24, 58, 14, "none", stroke("#38c8b4", 3));

/**
 * The star is drawn around 0, 0 and flattened before it is moved, so its centre stays at 280, 140.
 * The scale of 0.37 is close to 56 / 150, the shape of the ellipse around it: 146 becomes about 54
 * in height and stays inside.
 */
const felt = () =>
	plate(560, 230, { radius: 60, fill: ["#c89a68", "#96643c"], light: [3, "#ffe2b0"] }) +
	rect(14, 14, 532, 202, 48, radial(["#34b088", "#146058"], { r: 0.7 })) +
	ellipse(280, 140, 150, 56, "none", stroke("#ffe9a070", 3)) +
	group(
		{ transform: "translate(280 140) scale(1 0.37)" },
		path(starPath(0, 0, 6, 146, 84), "none", stroke("#ffe9a050", 4)),
	);

/**
 * Ten steps of 0.63 make 6.3, about a full turn, so the puffs close to a ring. The largest radius
 * is 12, so 70 + 56 + 12 = 138 still fits the width of 140.
 */
const dust = () =>
	times(10, (i) => circle(70 + 56 * Math.cos(i * 0.63), 60 + 46 * Math.sin(i * 0.63), 6 + (i % 3) * 3, "#fff0c8"));

export function relics(): Recipe[] {
	// Without a bleed the drawing has to stay inside its size. The reach frame asks for 12,
	// because its line lies on the border and half of it falls outside.
	const relicPicture = (name: string, size: number | [number, number], draw: () => Svg, bleed = 0) =>
		picture(`image/relic/${name}`, size, draw, { sheet: "relic", bleed });
	return [
		backdrop("image/scene/relic", () => hall().join("")),
		picture("image/relic/tray", TRAY, tray, { bleed: 40, density: 1.5 }),
		picture("image/relic/felt", [560, 230], felt, { density: 1.5 }),
		...CARVINGS.flatMap((carving, i) => [
			relicPicture(`slab${i}`, SLAB, () => slab(carving, SAND)),
			relicPicture(`dim${i}`, SLAB, () => slab(carving, mix("#6f9494", "#7890a4", i / 3))),
		]),
		relicPicture("floor", SLAB, () => ground("#8a6848")),
		relicPicture("lair", SLAB, () => ground("#a83848")),
		relicPicture(
			"reach",
			SLAB,
			() => shadowed(0, 4, GOLD, rect(0, 0, SLAB[0], SLAB[1] - 10, 14, "none", stroke("#fff6d0", 3))),
			12,
		),
		relicPicture("dust", [140, 120], dust),
		relicPicture("chest", 160, chest),
		relicPicture("pedestal", [160, 72], pedestal),
		relicPicture("shade", [140, 40], () => glow(70, 20, 70, 20, "#061420", 0.8)),
		...Object.entries({ open: "#44507c", right: "#58e070", wrong: "#f05858" }).map(([name, colour]) =>
			relicPicture(`gem_${name}`, 48, () => gem(colour)),
		),
		...PIPS.map((places, i) => relicPicture(`die${i + 1}`, 120, () => die(places))),
	];
}
