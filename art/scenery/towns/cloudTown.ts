/*
 * Describes a hill town with a palace and a windmill as two painted layers, `sky` and `land`, and
 * the moving parts that go with each. The layers are functions that build their SVG when called,
 * whereas the parts are lists built when the module loads. The town's postcard calls just the two
 * functions, so whatever must be seen there has to be painted. Some objects are half painted and
 * half moving, such as the mill and its sails, and both halves take their places from the
 * constants at the top.
 */
import { rect } from "../../svg";
import { bunting, MILL_HUB, PALACE_SPIRES } from "../parts/buildings";
import type { Diorama } from "../parts/Diorama";
import { bush, dome, hill, islet, meadow, peak, plateau, plaza, ridge, road, stairs } from "../parts/land";
import {
	airs,
	bobbing,
	drifting,
	flag,
	flock,
	leaning,
	prop,
	riding,
	shining,
	speck,
	swinging,
	turning,
	twinkling,
} from "../parts/life";
import { glow, hazed, mist, WIDE } from "../parts/light";
import { grove, stand, standing } from "../parts/pieces";
import { cloudBank, rainbow, rays, sky, veils } from "../parts/sky";
import { pond, waterfall } from "../parts/water";

/**
 * The painted palace, its poles and its flags all follow from this. `scale` multiplies offsets
 * that are meant for a palace of size 100, so the palace itself is painted at 2.6 * 100 = 260.
 */
const PALACE = { x: 1070, y: 394, scale: 2.6 };
/**
 * Shared by the painted mill and the turning sails. The hub's height is stated for a mill of size
 * 100, so it is multiplied by 84 / 100 before it is subtracted from `y`; without that, the sails
 * would miss the hub.
 */
const MILL = { x: 1240, y: 400, size: 84 };
/**
 * Converts the spires' offsets to scene coordinates: an offset of 10, -20 would become 1070 + 26 =
 * 1096 and 394 - 52 = 342. A pole is painted from there 22 upwards, and its flag is attached 11
 * up, at the pole's middle.
 */
const spires = PALACE_SPIRES.map(([x, y]) => [PALACE.x + x * PALACE.scale, PALACE.y + y * PALACE.scale]);
/**
 * The hill and the groves on it must get the same ridge, or the trees would float above the slope
 * or sink into it.
 */
const farHills = ridge(424, 24, 3);
const nearHills = ridge(458, 22, 8);

/**
 * All measures are multiples of `size`, so the farm keeps its proportions at any size. At 40, the
 * picture is 96 by 104, with the islet at 48, 52 and the building at 54, 55.2.
 */
const skyFarm = (name: string, size: number, building: string) =>
	prop(name, [size * 2.4, size * 2.6], () =>
		hazed(
			"#bcdcff",
			0.22,
			islet(size * 1.2, size * 1.3, size, "#8fd86a", "#c99a86"),
			standing(["fir", size * 0.6, size * 1.3, size * 0.75], [building, size * 1.35, size * 1.38, size * 0.95]),
		),
	);

/**
 * Many of the town's buttons are in front of the left and the right side of the scene, so avoid eye-catching details
 * there.
 */
export const cloudTown: Diorama = {
	// Later entries cover earlier ones, so the distant things come first. The glow and the rays
	// are placed around 1196, 176, where `skyParts` has the sun, so move them together. The last
	// cloud bank starts 40 before the left edge and is 80 wider than the scene, which keeps both
	// its ends out of sight.
	sky: () => [
		sky(["#2f72e4", [0.24, "#5fb0fa"], [0.44, "#b4e4ff"], [0.58, "#fff0d4"]]),
		glow(1196, 190, 520, 400, "#fff6d0", 0.75),
		rays(1196, 176, 900, 18, "#ffffff30"),
		veils([0, 70, WIDE, 170], 9),
		rainbow(1040, 450, 360),
		cloudBank([-40, 270, 620, 70], 62, "#ffffff", "#c4d8fa"),
		cloudBank([1240, 262, 400, 70], 62, "#fffaf0", "#d4d8f6"),
		peak(150, 440, 440, 220, "#8fa8ec", "#f6faff"),
		peak(600, 440, 380, 170, "#9cb6f0", "#f6faff"),
		peak(390, 440, 460, 240, "#84a0ea", "#ffffff"),
		peak(1480, 440, 460, 230, "#94a4ea", "#fffaf4"),
		peak(820, 440, 300, 130, "#aac0f2", "#f6faff"),
		mist(290, 430, "#eef0ff", 0.8),
		cloudBank([-40, 356, WIDE + 80, 40], 44, "#ffffff", "#d0d4f8"),
	],
	skyParts: [
		shining(1196, 176, 330, "#fff4b8", 6),
		riding(skyFarm("farm", 40, "red-house"), 822, 168),
		...swinging("sun", 1196, 176, 100),
		...flock(900, 150, "#ffffff"),
		...swinging("cloud", 610, 180, 130),
		...swinging("cloud", 912, 104, 88),
		bobbing("red-balloon", 890, 290, 62),
		bobbing("blue-balloon", 584, 286, 40),
	],
	// The poles come before the palace, which therefore covers them where they overlap. In the
	// same way, the plaza comes after both roads and the waterfall after the pond. The second and
	// the fourth bush are 3 lower than the others and get a second colour.
	land: () => [
		hazed(
			"#cfe6f4",
			0.42,
			hill(farHills, "#8fd47a", "#4fa878", 90),
			grove(["fir", "tree", "fir"], [0, 4, 880, 14], 26, 34, farHills),
			grove(["fir"], [1280, 4, 320, 14], 10, 36, farHills),
		),
		hill(nearHills, "#aee27a", "#58b464", 110),
		grove(["tree", "fir", "pink-tree", "fir"], [0, 6, 400, 20], 9, 64, nearHills),
		grove(["fir", "tree", "pink-tree"], [1330, 6, 270, 20], 6, 66, nearHills),
		standing(
			["fir", 500, 470, 58],
			["gold-house", 610, 478, 62],
			["blue-house", 690, 474, 56],
			["tree", 560, 470, 50],
			["fir", 752, 470, 56],
			["red-house", 410, 486, 66],
		),
		glow(1060, 492, 330, 46, "#12404a", 0.5),
		plateau(1070, 396, 232, 54, "#8fd462", "#d9a88c", 0.16),
		standing(["fir", 892, 392, 66], ["mill", MILL.x, MILL.y, MILL.size], ["pink-tree", 872, 408, 62]),
		...spires.map(([x, y]) => rect(x - 1, y - 22, 2, 22, 1, "#ffe9a8")),
		stand("palace", PALACE.x, PALACE.y + 6, PALACE.scale * 100),
		...[936, 984, 1020, 1124, 1160].map((x, i) =>
			bush(x, 412 + (i % 2) * 3, 30, "#4fb858", i % 2 ? "#ffb0cf" : undefined),
		),
		hill(dome(700, 486, 34), "#b4e670", "#3c9c58", 230),
		meadow([0, 520, WIDE, 200], "#6cc05c", ["#ffffff", "#ffe27a", "#ffb0cf"]),
		pond(1178, 536, 102, 36, "#48bcf0", "#f0dca8"),
		waterfall(1204, 416, 44, 92, "#62ccf8"),
		road(
			[
				[1070, 486],
				[1030, 516],
				[930, 540],
				[800, 560],
			],
			[56, 110],
			"#f8e4b8",
		),
		stairs(1070, 402, 88, "#fae8e4"),
		road(
			[
				[640, 570],
				[480, 556],
				[330, 574],
				[160, 560],
				[-20, 580],
			],
			[90, 90],
			"#f8e4b8",
		),
		plaza(700, 562, 196, "#f8e4c4"),
		bunting([1096, 440], [1180, 438], 9, 11),
		standing(
			["blue-house", 900, 506, 84],
			["red-house", 980, 496, 70],
			["pink-tree", 832, 500, 70],
			["lamppost", 1116, 500, 62],
			["fir", 1556, 556, 150],
			["gold-house", 290, 532, 96],
			["pink-tree", 170, 540, 140],
			["tree", 50, 546, 150],
			["fence", 400, 528, 76],
			["ewe", 470, 522, 40],
			["rose-bush", 1040, 572, 48],
			["fountain", 968, 604, 88],
			["fence", 1180, 616, 96],
			["rabbit", 1098, 616, 40],
			["mushroom", 452, 622, 34],
			["bush", 120, 680, 150],
			["rose-bush", 236, 690, 110],
			["bush", 1520, 690, 170],
		),
		mist(600, 720, "#14504a", 0.45),
	],
	landParts: [
		...spires.map(([x, y], i) => flag(x, y - 11, 26, i ? "#4fc0ff" : "#ffd24a")),
		turning(["sails", MILL.x, MILL.y - (MILL_HUB * MILL.size) / 100, MILL.size], 12),
		drifting([1188, 450, 32, 20], 9, { of: speck, size: 13, way: [0, 70], period: 1 }),
		twinkling([1100, 520, 150, 34], 7, 15),
		bobbing("swan", 1136, 538, 42),
		bobbing("boat", 1222, 528, 56),
		leaning("sunflower", 1246, 628, 64),
		leaning("tulip", 1042, 630, 38),
		leaning("tulip", 496, 628, 38),
		leaning("blossom", 890, 630, 38),
		bobbing("butterfly", 1080, 572, 22),
		drifting([0, 200, WIDE, 320], 14, airs.petals),
	],
};
