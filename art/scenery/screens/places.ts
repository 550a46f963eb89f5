/*
 * Paints the backgrounds of whole screens and lists them as recipes. Each scene is a function that
 * returns SVG pieces from back to front, and `places` joins them inside a callback, so that order
 * decides what covers what. Scenes that need no painting of their own reuse a still of a battle
 * map with darkened edges. The curtain and the anvil are exported as separate parts, and the
 * curtain also serves the summoning scene here. Ground curves are functions from x to y, which
 * lets people, trees and flags follow the same line as the hill under them.
 */
import { scenes } from "../../../catalogue";
import { darker, lighter, mix } from "../../colour";
import type { Recipe, Svg } from "../../Recipe";
import { ellipse, linear, path, radial, rect, stroke, times } from "../../svg";
import { mapStill } from "../maps/maps";
import { arch, bunting, fairyLights } from "../parts/buildings";
import { scatter } from "../parts/chance";
import { backdrop } from "../parts/Diorama";
import { paving } from "../parts/floors";
import { dome, hill, meadow, peak, plaza, ridge, road } from "../parts/land";
import { ball, barrel, glow, HIGH, hazed, mist, vignette, WIDE } from "../parts/light";
import { centred, grove, hanging, piece, standing } from "../parts/pieces";
import { cloudBank, rays, sky, stars, veils } from "../parts/sky";
import { ripples, waves } from "../parts/water";

// Backgrounds of whole screens.

export function curtain(side: 1 | -1, cloth: string): Svg {
	// Side -1 gives the left edge, 0, and side 1 the right edge, WIDE. `x` then measures from that
	// edge towards the middle, so one set of numbers serves both curtains.
	const edge = WIDE / 2 + (side * WIDE) / 2;
	const x = (inward: number) => edge - side * inward;
	return (
		times(6, (i) => {
			// The widest fold comes first: the tops go 330, 272, 214 and so on down to 40, the
			// waists 150 down to 20. Drawn the other way round, the first fold would cover the
			// rest.
			const [top, waist] = [330 - i * 58, 150 - i * 26];
			const fold = `M${x(top)} 0Q${x(top)} 280 ${x(waist)} 430Q${x(waist + 50)} 540 ${x(waist + 44)} ${HIGH}H${edge}V0Z`;
			// The gradient runs from the screen's edge inwards for either side, so the dark end is
			// at the outside. The cord, drawn last, ends at 152, just past the widest waist.
			return path(
				fold,
				linear([darker(cloth, 0.45), cloth, lighter(cloth, 0.12)], { x1: (1 + side) / 2, x2: (1 - side) / 2, y2: 0 }),
			);
		}) + path(`M${edge} 452Q${x(90)} 462 ${x(152)} 430`, "none", stroke("#ffc95a", 9))
	);
}

/**
 * The clouds come before the paving, which hides whatever of them hangs below y 560. The curtains
 * follow the hanging things and so cover any that reach the sides.
 */
const summon = () => [
	rect(0, 0, WIDE, HIGH, 0, radial(["#b88cff", [0.35, "#7046d0"], "#1e1660"], { cy: 0.42, r: 0.7 })),
	rays(800, 300, 860, 22, "#ffffff38"),
	stars([0, 0, WIDE, 480], 130),
	cloudBank([-40, 470, WIDE + 80, 40], 56, "#9a78e8", "#4a34a8"),
	paving("checks", 560, HIGH, "#5c44b8", WIDE),
	glow(800, 620, 620, 110, "#e0c0ff", 0.7),
	plaza(800, 630, 330, "#9a78e8", "#ffd880"),
	hanging(
		["star", 440, 130, 46],
		["crescent-moon", 530, 230, 76],
		["star", 1070, 190, 42],
		["ringed-planet", 1150, 96, 68],
	),
	curtain(-1, "#4a2ca8"),
	curtain(1, "#4a2ca8"),
	vignette(0.4),
];

/**
 * The point (x, y) is the middle of the foot, and everything else is relative to it; the top is
 * 146 higher. The neck reaches y - 100 and the head's underside is at y - 98, so the head, drawn
 * last, hides the joint.
 */
export const anvil = (x: number, y: number) =>
	glow(x, y, 150, 26, "#140c20", 0.7) +
	rect(x - 84, y - 56, 168, 58, 14, barrel("#9a6240")) +
	path(`M${x - 62} ${y - 56}q36-14 30-44h70q-6 30 28 44z`, barrel("#6a7098")) +
	path(
		`M${x - 140} ${y - 146}H${x + 96}v28q-30 20-60 20H${x - 40}Q${x - 110} ${y - 104} ${x - 140} ${y - 146}Z`,
		ball("#8a92bc"),
		stroke("#a8b0d8", 4),
	);

/**
 * The bricks of the wall have random places, but y - (y % 34) snaps them to rows: 100 becomes 98.
 * A brick is 28 high, which leaves a joint of 6. The flames stand at y 524, and the paving drawn
 * after them from 520 hides their feet.
 */
const forge = () => [
	sky(["#241630", "#5a3038"]),
	scatter([0, 10, WIDE, 480], 70, (x, y, roll) => rect(x, y - (y % 34), roll(60, 84), 28, 7, "#ffb0800e")),
	glow(520, 380, 560, 420, "#ff8a3c", 0.5),
	path("M440 0H600L620 170L720 230V520H320V230L420 170Z", barrel("#9a5c50")),
	scatter([340, 250, 310, 240], 16, (x, y) => rect(x, y, 52, 22, 6, "#ffffff16")),
	rect(304, 216, 432, 30, 10, barrel("#b87860")),
	arch(520, 520, 300, 250, "#c88868"),
	arch(520, 520, 256, 228, linear(["#3a1420", "#d8481c", "#ffc850"])),
	...[
		[450, 130],
		[590, 120],
		[520, 190],
	].map(([x, size]) => piece("flame", x, 524, size)),
	rect(860, 300, 560, 16, 6, barrel("#9a6240")),
	hazed(
		"#3a2038",
		0.3,
		...["shield", "crossed-swords", "axe", "bow-and-arrow", "hammer-and-pick"].map((name, i) =>
			piece(name, 920 + i * 110, 300, 92),
		),
	),
	paving("flags", 520, HIGH, "#7a5058", WIDE),
	glow(520, 570, 460, 90, "#ffb04a", 0.6),
	anvil(520, 650),
	standing(
		["wood", 250, 560, 96],
		["wood", 190, 590, 80],
		["toolbox", 790, 590, 92],
		["red-crystals", 1450, 600, 110],
		["ice-crystals", 90, 620, 90],
	),
	hanging(["lantern", 230, 150, 76], ["lantern", 820, 110, 68], ["lantern", 1440, 140, 76]),
	scatter([340, 160, 380, 320], 26, (x, y, roll) => glow(x, y, roll(3, 7), roll(3, 7), "#ffd880")),
	vignette(0.55),
];

function arena(): Svg[] {
	// `map` passes the index as `row`. Later tiers are nearer, so they have fewer but larger
	// people: 64, 58 and 52.
	const tier = (y: number, row: number) => {
		const curve = dome(800, y, 70);
		const crowd = scatter([0, 0, WIDE, 6 + row], 64 - row * 6, (x, v, roll, i) =>
			ellipse(
				x,
				curve(x) - 8 - v,
				roll(9, 11) + row,
				15 + row,
				ball(["#ff8fa8", "#ffd86b", "#7fc8ff", "#b89aff", "#8fe0a0"][(i * 7 + row) % 5]),
			),
		);
		// The hill comes after its crowd and hides the lower part of the people.
		return crowd + hill(curve, "#7a68d0", "#3a3090", 130);
	};
	// The arches and the flags use the curve at 490, while the field's own curve is at 478. The
	// field is drawn after the arches and covers their feet by 12; the flags come later and stand
	// on it.
	return [
		sky(["#181a58", [0.25, "#4a3ca8"], [0.42, "#c078c8"]]),
		stars([0, 0, WIDE, 200], 80),
		hazed("#40389c", 0.5, ...[220, 268, 320].map(tier)),
		hill(dome(800, 376, 70), "#a890dc", "#4a3c9c", 170),
		times(13, (i) => arch(32 + i * 128, dome(800, 490, 70)(32 + i * 128), 68, 92, linear(["#1c1858", "#3a2c84"]))),
		hill(dome(800, 478, 70), "#e8b888", "#6a4478", 260),
		plaza(800, 600, 420, "#e8c498"),
		...[160, 480, 1120, 1440].map((x, i) =>
			piece(i % 2 ? "blue-standard" : "red-standard", x, dome(800, 490, 70)(x), 190),
		),
		rays(240, -60, 900, 3, "#fff4d050", [35, 70]),
		rays(1360, -60, 900, 3, "#fff4d050", [116, 151]),
		bunting([-20, 40], [800, 10], 60, 30),
		bunting([800, 10], [1620, 40], 60, 30),
		vignette(0.6),
	];
}

function guild(): Svg[] {
	// Both are functions of x. `far` shapes the distant hill and also places the firs, so the
	// trees keep to the ridge if its numbers change.
	const [far, near] = [ridge(344, 22, 81), dome(800, 360, 90)];
	return [
		sky(["#1c2474", [0.22, "#4a44ac"], [0.38, "#c078c0"], [0.5, "#ffb890"]]),
		stars([0, 0, WIDE, 220], 110),
		glow(990, 96, 200, 200, "#fff0b0", 0.4),
		hanging(["full-moon", 990, 96, 96], ["star", 1110, 150, 36], ["cloud", 720, 130, 110]),
		...[
			[220, 190],
			[520, 130],
			[1120, 140],
			[1420, 200],
		].map(([x, height]) => peak(x, 380, height * 2.5, height, "#6a58b0", "#e8d8f4")),
		mist(260, 380, "#f8a8a0", 0.6),
		hazed("#6a58a8", 0.5, hill(far, "#4a8870", "#34605c", 90), grove(["fir"], [0, 4, WIDE, 16], 44, 50, far)),
		hill(near, "#88b868", "#24545c", 360),
		meadow([0, 460, WIDE, 260], "#4c8860", ["#ffe27a"]),
		road(
			[
				[-40, 560],
				[260, 530],
				[520, 500],
				[800, 540],
				[1080, 500],
				[1340, 530],
				[1640, 560],
			],
			[90, 90],
			"#d0b488",
		),
		road(
			[
				[800, 396],
				[796, 450],
				[800, 520],
			],
			[70, 130],
			"#d0b488",
		),
		plaza(800, 550, 220, "#e0c49c"),
		glow(800, 540, 380, 130, "#ffc060", 0.55),
		fairyLights([70, 330], [600, 306], 40),
		fairyLights([1000, 306], [1530, 330], 40),
		hazed(
			"#303480",
			0.25,
			standing(["fir", 70, 480, 180], ["fir", 1530, 480, 180], ["tree", 170, 440, 100], ["tree", 1430, 440, 100]),
		),
		standing(["lamppost", 600, 390, 100], ["lamppost", 1000, 390, 100]),
		vignette(0.4),
	];
}

/**
 * The distance between wave lines grows from 52 to 100 and the colour deepens from i / 5 = 0 to 1,
 * which makes the lower rows look nearer.
 */
const islands = () => [
	sky(["#4890f4", [0.2, "#8cccff"], [0.36, "#fff4dc"]]),
	glow(900, 90, 440, 300, "#fff6d0", 0.75),
	veils([0, 40, WIDE, 130], 8),
	cloudBank([-40, 196, WIDE + 80, 36], 46, "#ffffff", "#c8e0fa"),
	hanging(["sun", 900, 90, 104], ["cloud", 540, 130, 120], ["cloud", 1100, 140, 92], ["cloud", 130, 170, 130]),
	...[262, 314, 378, 454, 542, 642].map((y, i) =>
		waves(y, 130, mix("#70d8f8", "#1c74c8", i / 5), i * 37, WIDE, 70 + i * 14),
	),
	ripples([0, 290, WIDE, 400], 70),
	piece("boat", 90, 400, 80),
	centred("spouting-whale", 1500, 500, 100),
];

/** A plain room, as the background of cards and lists. */
const hall = () => [
	rect(0, 0, WIDE, HIGH, 0, radial(["#6a60dc", "#222268"], { cy: 0.25, r: 0.75 })),
	times(20, (i) => rect(i * 80 + 20, 0, 40, 560, 0, "#ffffff08")),
	paving("planks", 560, HIGH, "#9a6248", WIDE),
	rect(0, 544, WIDE, 18, 0, linear(["#e0a874", "#8a5434"])),
	fairyLights([-20, 16], [800, 6], 34, 5),
	fairyLights([800, 6], [1620, 16], 34, 5),
	vignette(0.5),
];

/**
 * The keys become file names under image/scene/, so renaming one changes the path of its picture.
 */
const painted = { forge, arena, guild, islands, hall };
/** Backgrounds that show a battle map. The numbers are the ids of these maps in the catalogue. */
const mapped = {
	tower: 2001,
	forest: 2002,
	lair: 1012,
	demonLord: 2005,
	abyss: 2003,
	guildBoss: 2007,
	temple: 2010,
};

/**
 * The map is looked up and drawn inside the callback, when the backdrop is painted, and not while
 * this list is built.
 */
export const places = (): Recipe[] => [
	backdrop("image/com/DrawCard/zh_bg", () => summon().join("")),
	...Object.entries(painted).map(([name, paint]) => backdrop(`image/scene/${name}`, () => paint().join(""))),
	...Object.entries(mapped).map(([name, id]) =>
		backdrop(`image/scene/${name}`, () => mapStill(scenes.get(id)) + vignette(0.45)),
	),
];
