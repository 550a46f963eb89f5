// The star wheel on its terrace, and the fortune teller's tent.
import { blast, confetti, glitter, sunburst } from "../../effects/parts";
import { drawn, GOLD, glow as light } from "../../effects/pieces";
import { edged, twinkle } from "../../icons/parts";
import { sway } from "../../keys";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { loop, skeleton } from "../../skeleton";
import {
	blurred,
	circle,
	ellipse,
	linear,
	path,
	radial,
	rect,
	shadowed,
	starPath,
	stroke,
	times,
	turned,
} from "../../svg";
import { barrel, glow, HIGH, vignette, WIDE } from "../parts/light";
import { hanging, standing } from "../parts/pieces";
import { aurora, cloudBank, rays, sky, stars } from "../parts/sky";

const brass = () => linear(["#fff3c4", "#f0a830", "#c27a18"]);
/**
 * `stroke` returns an object of attributes, so spreading it lets one more be added. The first
 * number in `dashes` is the length drawn and the second is the gap: "1 9" leaves a short dot every
 * 10 units, "2 14" one every 16.
 */
const dashed = (colour: string, width: number, dashes: string) => ({
	...stroke(colour, width),
	"stroke-dasharray": dashes,
});

/** The place of the wheel's middle on the background. */
const HUB = [WIDE / 2 - 70, 330] as const;

/**
 * Paints from back to front, since later shapes cover earlier ones: sky and lights, then clouds,
 * then the stone floor, the wheel's foot and the telescope, with the vignette over them. `foot`
 * and `middle` also colour the clouds, so these match the sky. `shine` must be a six-digit hex
 * colour, because two more digits are appended to it as alpha: `38` is 56 of 255, about 22
 * percent.
 */
function terrace([top, middle, foot]: string[], shine: string, stone: string) {
	// The rays, the glow, the floor and the brass foot are placed from this x, so that they stay
	// under the wheel if the hub moves sideways. The heights of the floor and the foot are fixed
	// numbers and don't follow `y`.
	const [x, y] = HUB;
	return (
		sky([top, [0.5, middle], foot]) +
		aurora(150, shine, 3) +
		stars([0, 0, WIDE, 520], 150) +
		rays(x, y, 720, 18, `${shine}38`) +
		glow(x, y, 420, 420, shine, 0.55) +
		cloudBank([0, 560, WIDE, 60], 90, foot, middle) +
		hanging(["crescent-moon", 1080, 130, 64], ["star", 470, 110, 40], ["ringed-planet", 90, 420, 84]) +
		ellipse(x, 770, 1100, 200, linear([stone, top]), stroke(`${shine}a0`, 4)) +
		ellipse(x, 690, 470, 84, "none", dashed(`${shine}70`, 3, "2 14")) +
		path(`M${x - 60} 540H${x + 60}Q${x + 70} 620 ${x + 170} 640H${x - 170}Q${x - 70} 620 ${x - 60} 540Z`, brass()) +
		ellipse(x, 642, 200, 24, barrel("#e0a040")) +
		standing(["telescope", 310, 640, 170]) +
		vignette(0.45)
	);
}

/**
 * Returns a function, because `picture` takes a drawing to call and not a finished one. The wedge
 * covers 45 degrees and is repeated every 90, so lighter and plain eighths alternate. The eight
 * lines stand at the borders of those eighths. Of the 32 marks on the rim, those with `i % 4`
 * equal to 0 are stars, 45 degrees apart, so each star stands at the end of a line; the rest are
 * dots.
 */
const disc = (colours: string[]) => () =>
	shadowed(6, 6, "#0a0d2a90", circle(260, 260, 256, brass(), stroke("#fff6d8", 3))) +
	circle(260, 260, 238, radial(colours), stroke("#a8620f", 4)) +
	times(4, (i) => turned(i * 90, 260, 260, path("M260 260V24A236 236 0 0 1 427 93Z", "#ffffff14"))) +
	stars([100, 100, 320, 320], 46) +
	circle(260, 260, 178, "none", dashed("#ffd86bb0", 2.5, "1 9")) +
	times(8, (i) => turned(i * 45, 260, 260, path("M260 140V26", "none", stroke("#ffd86b60", 2)))) +
	times(32, (i) => turned(i * 11.25, 260, 260, i % 4 ? circle(260, 13, 4, "#fffbe8") : edged("star", 260, 13, 34)));

/**
 * Ticks stand 10 degrees apart, and every third one is longer, which gives 12 long ones. The pale
 * star is turned by 45 degrees and painted first, so its points show between those of the brass
 * star. The brass points reach 116 from the middle, past the rim at 108, and stay 4 inside the
 * picture's edge of 240.
 */
const dial = () =>
	circle(120, 120, 108, radial(["#2a2478", "#171450"]), stroke(brass(), 7)) +
	times(36, (i) => turned(i * 10, 120, 120, path(`M120 20V${i % 3 ? 26 : 32}`, "none", stroke("#ffd86bc0", 2)))) +
	turned(45, 120, 120, path(starPath(120, 120, 4, 76, 20), "#8f7be8")) +
	path(starPath(120, 120, 4, 116, 22), brass(), stroke("#fff6d8", 1.5));

/** A trail of light behind a prize that moves clockwise. It is drawn for a prize at the top of the wheel. */
const trail = () =>
	blurred(
		3,
		path("M220 4A216 216 0 0 0 46 130A200 200 0 0 1 220 80Z", linear(["#ffd86b00", "#fff3c4d0"], { x2: 1, y2: 0 })),
	);

/**
 * The outer points touch the border of a square picture of size `side`, and the notches lie at
 * 0.34 of it: for 84, the radii are 42 and 28.56. `count` is the number of points.
 */
const sunRays = (side: number, count: number) =>
	path(starPath(side / 2, side / 2, count, side / 2, side * 0.34), radial(["#fff", [0.7, "#fff3c4e0"], "#ffd86b90"]));

/**
 * `side` must be -1 for the left curtain or 1 for the right one, because it is also a factor in
 * `at`.
 */
function curtain(side: number) {
	const edge = side < 0 ? 0 : WIDE;
	// Turns a distance from the curtain's own edge into an x, so one set of numbers draws both
	// sides: a reach of 100 is x = 100 on the left and WIDE - 100 on the right.
	const at = (reach: number) => edge - side * reach;
	// Fold 0 is the widest and is painted first, and each later fold is narrower and lies on top
	// of it. The top shrinks from 470 to 98 and the waist from 210 to 48, so a strip of each fold
	// stays visible.
	const fold = (i: number) => {
		const [top, waist] = [470 - i * 62, 210 - i * 27];
		const shape = `M${edge} 0H${at(top)}Q${at(top - 30)} 250 ${at(waist)} 380Q${at(waist + 50)} 520 ${at(waist + 40)} ${HIGH}H${edge}Z`;
		return path(shape, linear(i % 2 ? ["#8c1f5c", "#4a1248"] : ["#b8306c", "#651858"]), stroke("#3a0d3c60", 2));
	};
	// The cord ends at 212, just past the widest waist of 210 at the same height of 380. It comes
	// after the folds, or they would hide it.
	return times(7, fold) + path(`M${edge} 360Q${at(110)} 400 ${at(212)} 380`, "none", stroke("#ffc23c", 9));
}

/**
 * Each scallop is 160 wide, and the row starts at -80, half a scallop outside the picture. The
 * shape starts at y = -4 to keep the gold line along its top out of sight.
 */
const valance = () =>
	times(11, (i) =>
		path(`M${i * 160 - 80} -4v26q80 62 160 0v-26Z`, linear(["#651858", "#c23a74"]), stroke("#ffc23c", 4)),
	);

/**
 * The order decides what hides what: the valance covers the tops of the curtains, and the table,
 * painted after both, covers the lower part of the curtains. The two thin rings on the table are
 * flattened by the same factors, 1.7 across and 0.55 down, so a reach of 300 gives radii of 510
 * and 165.
 */
const tent = () =>
	sky(["#1c1248", "#3a1f78", "#1c1248"]) +
	stars([300, 30, 1000, 200], 60, "#ffe9a0") +
	glow(WIDE / 2, 230, 560, 260, "#b48cff", 0.5) +
	curtain(-1) +
	curtain(1) +
	hanging(["lantern", 440, 120, 60], ["lantern", 1160, 120, 60]) +
	valance() +
	shadowed(0, 14, "#0a0d2ac0", ellipse(WIDE / 2, 560, 800, 410, linear(["#8a4a2a", "#3a1a20"]), stroke("#ffc23c", 5))) +
	ellipse(WIDE / 2, 562, 776, 392, radial(["#2f7f9c", [0.6, "#1f4a88"], "#1a2260"], { cy: 0.3 })) +
	ellipse(WIDE / 2, 564, 748, 370, "none", dashed("#ffd86b80", 3, "2 12")) +
	[300, 250]
		.map((reach) => ellipse(WIDE / 2, 380, reach * 1.7, reach * 0.55, "none", stroke("#ffd86b30", 2)))
		.join("") +
	standing(["taper", 110, 560, 110], ["taper", 1490, 560, 110], ["violet-crystals", 1540, 640, 90]) +
	vignette(0.5);

/**
 * `size` is the radius of the dotted circle. The star scales with it and stays inside: for 40, its
 * points reach 28 and its notches 8.
 */
const moonMark = (x: number, y: number, size: number, colour: string) =>
	circle(x, y, size, "none", dashed(colour, 2, "1 7")) + path(starPath(x, y, 4, size * 0.7, size * 0.2), colour);

/**
 * The frame leaves 3 units on each side of the 152 by 236 picture, which gives its line room. The
 * mark sits at the exact middle, 76, 118.
 */
const place = () => rect(3, 3, 146, 230, 14, "#10164450", stroke("#ffd86b70", 2)) + moonMark(76, 118, 40, "#ffd86b70");

/**
 * Seven places of width 106 stand 118 apart, which leaves gaps of 12. The first starts at 18 and
 * the last ends at 18 + 6 * 118 + 106 = 832, so 18 are left at the right of 850, too. The marks
 * start at 71 = 18 + 53, the middle of the first place; change the two rows together.
 */
const rack = () =>
	rect(2, 2, 846, 192, 22, linear(["#141a40b0", "#141a40e0"]), stroke(brass(), 3)) +
	times(7, (i) => rect(18 + i * 118, 15, 106, 166, 10, "#ffffff0c", dashed("#c9d3ff50", 2, "6 7"))) +
	times(7, (i) => moonMark(71 + i * 118, 98, 24, "#c9d3ff40"));

/**
 * The three cards turn around one point near their lower edge, 75, 150, so they fan out at the top
 * and stay together at the bottom. The last angle lies on top.
 */
const deck = () =>
	[-16, -4, 9]
		.map((angle) =>
			turned(
				angle,
				75,
				150,
				shadowed(2, 2, "#0a0d2a90", rect(29, 16, 92, 140, 10, linear(["#8a5ae8", "#43289c"]), stroke("#fff", 3))),
				rect(37, 24, 76, 124, 6, "none", stroke("#ffd86b", 1.5)),
				moonMark(75, 86, 30, "#ffd86b"),
			),
		)
		.join("") + twinkle(126, 26, 13);

/**
 * The first folder in `path` chooses the sheet: "prizeWheel/dial" goes to "fortune-prizeWheel".
 * Parts under the same folder therefore share a sheet, and moving one to another folder also moves
 * it to another sheet.
 */
const part = (path: string, size: number | [number, number], draw: () => Svg, density = 1.5) =>
	picture(`image/com/${path}`, size, draw, { sheet: `fortune-${path.split("/")[0]}`, density });
const backdrop = (path: string, draw: () => Svg) => picture(`image/com/${path}`, [WIDE, HIGH], draw, { density: 1 });
/**
 * The stars on the rim are 34 wide with their middle 13 from the edge, so they reach about 4 past
 * the 520 square. The bleed gives them and the shadow room; without it they would be cut off.
 */
const wheelFace = (name: string, colours: string[]) =>
	picture(`image/com/prizeWheel/${name}`, 520, disc(colours), { density: 1.5, bleed: 18 });

/**
 * Soft, blurred shapes such as the trail and the corona get a density of 0.5, as they have no fine
 * detail to lose. In the looping skeletons, the sways have the same period as the loop, 3 or 2
 * seconds, so a pass ends where the next begins. "cardsUnite" plays for 0.9 seconds, and its
 * confetti and blast are timed to fit into that.
 */
export const fortune = (): Recipe[] => [
	backdrop("FindTreasurePanel/night", () => terrace(["#10164e", "#23409c", "#5a8ad8"], "#7fe0ff", "#4a5cb8")),
	backdrop("FindTreasurePanel/dusk", () => terrace(["#26104e", "#7a2a8c", "#f08a8a"], "#ffc86b", "#9a4a9c")),
	backdrop("divination/tent", tent),
	wheelFace("disc", ["#4f8df0", "#2c48b0", "#1a2068"]),
	wheelFace("discRoyal", ["#e8609c", "#8c2a94", "#3c1468"]),
	part("prizeWheel/dial", 240, dial),
	part("prizeWheel/trail", 440, trail, 0.5),
	part("prizeWheel/hit", 190, () => glow(95, 95, 95, 95, "#ffd86b") + blurred(2, sunRays(190, 14)), 1),
	part("FindTreasurePanel/sun", 84, () => sunRays(84, 12)),
	part("FindTreasurePanel/star", 48, () => edged("star", 24, 24, 44)),
	part("FindTreasurePanel/medallion", 200, () =>
		circle(100, 100, 96, radial(["#6a4ad8", "#241868"]), stroke(brass(), 6)),
	),
	part("FindTreasurePanel/corona", 600, () => blurred(10, circle(300, 300, 254, "none", stroke("#fff3c4", 30))), 0.5),
	part(
		"FindTreasurePanel/beam",
		[70, 280],
		() => blurred(5, path("M35 274L14 14H56Z", linear(["#fff", "#ffd86b40"]))),
		1,
	),
	part("divination/place", [152, 236], place),
	part("divination/rack", [850, 196], rack),
	part("divination/deck", [150, 170], deck),
	part("divination/picked", [176, 260], () =>
		shadowed(0, 4, GOLD, rect(10, 10, 156, 240, 16, "none", stroke("#fff3c4", 6))),
	),
	...skeleton("uispine/prizeWheelHub", loop(3), [
		{ picture: light, tint: GOLD, size: 190, alpha: sway(3, 0.5, 0.9) },
		{ picture: drawn("toys", "glowing-star", 96), scale: sway(3, 0.95, 1.1), angle: sway(3, -6, 6) },
		glitter("#ffffff", 6, [440, 440], 3, { size: 26 }),
	]),
	...skeleton("uispine/luckyCard", loop(2), [
		{ picture: light, tint: GOLD, size: [330, 440], alpha: sway(2, 0.7, 1) },
		sunburst(GOLD, 400, 2),
	]),
	...skeleton("uispine/cardsUnite", 0.9, [...confetti(380, 0.9), ...blast(GOLD, 520, 0.8)]),
];
