/*
 * Describes an autumn lane that leads past a pagoda, in warm colours, with leaves on the ground
 * and in the air. The painted layers hold the woods, the roads and the pond. The moving parts are
 * laid over them at matching places, such as the duck and the glitter on the pond.
 */
import { scatter } from "../parts/chance";
import type { Diorama } from "../parts/Diorama";
import { bush, dome, hill, meadow, peak, plaza, ridge, road } from "../parts/land";
import { bobbing, drifting, flock, leaning, shining, swinging, twinkling } from "../parts/life";
import { glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { centred, grove, standing } from "../parts/pieces";
import { cloudBank, rays, sky, veils } from "../parts/sky";
import { pond } from "../parts/water";

/**
 * A hill and its grove must share a ridge, or the trees would leave the slope.
 */
const [farHills, nearHills] = [ridge(388, 30, 31), ridge(440, 26, 34)];
/**
 * Both rows of hills use this list, so they have the same mixture of trees. The gold tree takes
 * two of the four places.
 */
const WOODS = ["gold-tree", "red-tree", "gold-tree", "fir"];

export const mapleLane: Diorama = {
	// The glow and the rays have the same x as the sun in `skyParts`, 1020, and have to move with
	// it.
	sky: () => [
		sky(["#7a6ad0", [0.2, "#f092a0"], [0.38, "#ffbc80"], [0.54, "#fff0c0"]]),
		glow(1020, 230, 600, 380, "#fff4c0", 0.8),
		rays(1020, 200, 900, 20, "#fff4d030"),
		veils([0, 60, WIDE, 200], 10, "#ffe8d8"),
		cloudBank([-40, 280, WIDE + 80, 50], 56, "#fff0d8", "#f8b0a0"),
		peak(260, 420, 520, 210, "#c888a8", "#fff0e4"),
		peak(560, 420, 380, 150, "#dc9ca8"),
		peak(1340, 420, 540, 220, "#c888a8", "#fff0e4"),
		mist(280, 410, "#ffe4b8", 0.8),
	],
	skyParts: [
		shining(1020, 190, 360, "#fff4b8", 6),
		...swinging("sun", 1020, 190, 128),
		...flock(900, 150, "#7a3a58"),
		...swinging("cloud", 560, 150, 128),
		...swinging("maple-leaf", 780, 116, 52),
		...swinging("cloud", 1240, 150, 100),
	],
	// The leaves come after the roads, the plaza and the pond, so they lie on top of them, but
	// before the trees and the deer, which cover them. Odd indexes give maple leaves and even ones
	// fallen leaves. The chipmunk is 36 above the foot of the wood and follows it in the list, so
	// it seems to sit on it: move both together. The glitter in `landParts` spans 1130 to 1350,
	// which is centred on the pond at 1240.
	land: () => [
		hazed("#ffd0a8", 0.45, hill(farHills, "#e8a850", "#c87848", 90), grove(WOODS, [0, 4, WIDE, 24], 46, 46, farHills)),
		hill(nearHills, "#f0c860", "#c8903c", 110),
		grove(WOODS, [0, 6, WIDE, 22], 22, 78, nearHills),
		standing(["pagoda", 1130, 486, 230], ["hut", 960, 476, 84]),
		hill(dome(760, 482, 30), "#f0d070", "#a86430", 240),
		meadow([0, 510, WIDE, 210], "#d0a044"),
		road(
			[
				[1130, 494],
				[1060, 520],
				[930, 544],
				[800, 560],
			],
			[60, 110],
			"#fbe8c4",
		),
		road(
			[
				[640, 570],
				[470, 552],
				[300, 580],
				[-20, 570],
			],
			[90, 90],
			"#fbe8c4",
		),
		plaza(700, 562, 196, "#fbe4c8"),
		pond(1240, 572, 150, 32, "#6ab8d8", "#f8e0b0"),
		scatter([0, 520, WIDE, 170], 34, (x, y, roll, i) =>
			centred(i % 2 ? "maple-leaf" : "fallen-leaf", x, y, roll(14, 26)),
		),
		standing(
			["lamppost", 1010, 516, 84],
			["red-tree", 1400, 530, 230],
			["gold-tree", 1540, 580, 250],
			["red-tree", 390, 520, 190],
			["gold-tree", 230, 540, 210],
			["red-tree", 60, 560, 250],
			["deer", 1250, 520, 84],
			["brown-mushroom", 470, 616, 40],
			["mushroom", 1030, 612, 38],
			["wood", 960, 610, 46],
			["chipmunk", 958, 574, 34],
		),
		bush(150, 690, 160, "#d8602c"),
		bush(1470, 690, 170, "#e08a2c"),
		mist(600, HIGH, "#5a2838", 0.45),
	],
	landParts: [
		bobbing("duck", 1220, 562, 40),
		twinkling([1130, 560, 220, 26], 5, 14),
		leaning("sheaf-of-rice", 1390, 620, 76),
		leaning("sheaf-of-rice", 1110, 624, 56),
		drifting([0, 120, WIDE, 360], 16, { of: "maple-leaf", size: 24, way: [-240, 340], period: 12 }),
	],
};
