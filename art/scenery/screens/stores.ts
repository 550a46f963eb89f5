// Backgrounds and parts of the diamond shop, the blind box and the work pass.
import { darker, lighter } from "../../colour";
import { drawing } from "../../drawing";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, ellipse, linear, path, radial, rect, stroke, times } from "../../svg";
import { fairyLights } from "../parts/buildings";
import { inTurn } from "../parts/chance";
import { glow, HIGH, hazed, vignette, WIDE } from "../parts/light";
import { standing } from "../parts/pieces";
import { cloudBank, rays, sky, stars } from "../parts/sky";

/**
 * The page is both the clipping shape and the first thing inside it, so light and rays end at the
 * round corners. The border is drawn again afterwards, outside the clip, or the parts would cover
 * its inner half.
 */
const framed = (width: number, height: number, wall: Parameters<typeof rect>[5], ...parts: Svg[]) => {
	const page = rect(2, 2, width - 4, height - 4, 24, wall);
	return clipped(page, page, ...parts) + rect(2, 2, width - 4, height - 4, 24, "none", stroke("#ffffff", 4));
};

/**
 * The glow, rays and stars all lie in the left 600, which is the large margin in the slice of this
 * picture. Anything added further right would be in the part that stretches.
 */
const vault = () =>
	framed(
		1020,
		608,
		linear(["#0f2a78", [0.5, "#1f62c0"], "#123a8c"]),
		glow(150, 170, 330, 300, "#7fe0ff", 0.7),
		rays(150, 180, 400, 18, "#ffffff50"),
		stars([10, 20, 480, 560], 40, "#e0f8ff"),
	);

/**
 * The showcase is 228 by 268 and starts at 2, so the margin of 2 holds the outer half of its line,
 * 1.5.
 */
const PACK: [number, number] = [232, 272];

/** A showcase with light behind the goods. */
const showcase = () =>
	rect(2, 2, 228, 268, 20, linear(["#4f9cf5", [0.6, "#2a56c0"], "#1d3a94"]), stroke("#a8dcff", 3)) +
	glow(116, 116, 108, 92, "#c8f4ff", 0.7) +
	rays(116, 120, 104, 12, "#ffffff60") +
	ellipse(116, 176, 78, 14, radial(["#0a0d2a90", "#0a0d2a00"]));

const TOYS = ["teddy-bear", "robot", "nesting-dolls", "unicorn", "yo-yo", "wrapped-gift", "kite", "rocket"];

/**
 * There are nine places but eight toys, and the second shelf starts at 3 and asks for numbers up
 * to 11. The list is therefore read through inTurn and not by a plain index. The different starts
 * also keep the same toy from standing above itself.
 */
function shelf(y: number, first: number) {
	return (
		standing(
			...Array.from({ length: 9 }, (_, i): [string, number, number, number] => [
				inTurn(TOYS, first + i),
				60 + i * 108,
				y,
				72,
			]),
		) + rect(0, y, 980, 14, 0, linear(["#f0b878", "#a8623a"]))
	);
}

/**
 * Fourteen stripes of 70 make exactly the 980 of the shop. The arc runs back from right to left
 * and hangs 22 below the straight part, which gives the scalloped hem at 48.
 */
const awningStripe = (i: number) =>
	path(
		`M${i * 70} 0h70v26a35 22 0 0 1 -70 0Z`,
		i % 2 ? linear(["#f4dce8", "#fff8f0"]) : linear(["#d83a78", "#ff6f9c"]),
	);

/**
 * The awning comes after the fairy lights, so it covers their ends at height 40. The front of the
 * counter starts at 500, over the last 4 of its top, and the pale strip from 498 to 506 is drawn
 * last to hide that joint.
 */
const toyShop = () =>
	framed(
		980,
		640,
		linear(["#3a1f84", [0.6, "#8a48c8"], "#5a2a9a"]),
		hazed("#6a38b0", 0.6, shelf(250, 0), shelf(380, 3)),
		glow(390, 330, 300, 260, "#ffe2a8", 0.65),
		rays(390, 340, 380, 18, "#ffffff48"),
		fairyLights([0, 40], [490, 40], 26),
		fairyLights([490, 40], [980, 40], 26),
		times(14, awningStripe),
		rect(0, 452, 980, 52, 0, linear(["#f8cc90", "#e09a58"])),
		rect(0, 500, 980, 140, 0, linear(["#a85a30", "#6a3020"])),
		times(14, (i) => rect(i * 70 + 34, 504, 2, 140, 0, "#00000028")),
		rect(0, 498, 980, 8, 0, "#ffe2b0"),
	);

/**
 * Both upper corners are cut off by 52. The hole is a dark disc with a golden ring, painted on the
 * tag, so nothing behind it shows through.
 */
function priceTag() {
	const colour = "#e8486a";
	const shape = "M56 4H144L196 56V376Q196 396 176 396H24Q4 396 4 376V56Z";
	return (
		path(shape, linear([lighter(colour, 0.2), darker(colour, 0.35)]), stroke("#ffffff", 4)) +
		glow(100, 140, 96, 86, "#ffe2a8", 0.6) +
		circle(100, 26, 9, "#2a1450", stroke("#ffe27a", 4))
	);
}

/**
 * The buildings stand at 520, but the ground is painted afterwards from 496 down and covers their
 * feet. The warning strip then hides the upper edge of the ground.
 */
const yard = () =>
	sky(["#1f3a8c", [0.5, "#5a7ad8"], [0.8, "#ffb890"], "#ffd8a0"]) +
	glow(300, 400, 420, 340, "#fff0c0", 0.7) +
	rays(300, 380, 620, 18, "#ffffff38") +
	cloudBank([0, 430, WIDE, 60], 80, "#ffe0d0", "#a890d0") +
	hazed(
		"#6a68b8",
		0.5,
		standing(
			["factory", 70, 520, 260],
			["building-construction", 400, 520, 380],
			["office-building", 760, 520, 320],
			["factory", 1120, 520, 300],
			["building-construction", 1500, 520, -400],
		),
	) +
	rect(0, 496, WIDE, HIGH - 496, 0, linear(["#9a6a58", "#4a2c40"])) +
	rect(0, 492, WIDE, 16, 0, "#2a2040") +
	times(40, (i) => path(`M${i * 40 + 12} 492h20l-12 16h-20Z`, "#ffc23c")) +
	standing(["construction", 80, 620, 120], ["brick", 1540, 660, 90]) +
	vignette(0.4);

/** A section of the conveyor belt on which the levels of the work pass stand. */
const belt = () =>
	rect(0, 2, 132, 28, 0, linear(["#4a4f78", "#23264a"])) +
	times(
		4,
		(i) => circle(16.5 + i * 33, 16, 8, "#8b93c0", stroke("#14163a", 2)) + circle(16.5 + i * 33, 16, 2.5, "#14163a"),
	) +
	rect(0, 0, 132, 4, 0, "#ffc23c") +
	rect(0, 28, 132, 4, 0, "#ffc23c");

/**
 * The belt has four rollers 33 apart, the first at 16.5, which makes 132. Copies side by side
 * therefore keep the same distance across the joint, as long as the width and the rollers change
 * together.
 */
export const stores = (): Recipe[] => [
	picture("image/poster/diamondPacks", [1020, 608], vault, { density: 1.5, slice: [40, 40, 40, 600] }),
	...["crown", "red-envelope"].map((name) =>
		picture(`image/com/recharge/${name}`, 290, () => drawing(name, 145, 145, 290), { density: 1.5 }),
	),
	picture("image/com/recharge/showcase", PACK, showcase, { density: 1.5 }),
	picture("image/com/ActivityPanel/blindbox/shop", [980, 640], toyShop, { density: 1.5 }),
	picture("image/com/ActivityPanel/blindbox/tag", [200, 400], priceTag, { density: 1.5 }),
	picture("image/com/workPass/yard", [WIDE, HIGH], yard),
	picture("image/com/workPass/belt", [132, 32], belt, { density: 1.5 }),
];
