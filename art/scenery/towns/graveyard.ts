/*
 * Describes a graveyard at night below a dark palace, with a full moon, bats, ghosts and glowing
 * pumpkins. The painted layers set the places, and the moving parts add light and motion at the
 * same coordinates. The pumpkins are listed once for both, while the moon's position is repeated
 * by hand in the painted glow.
 */
import { moved } from "../../svg";
import { fence } from "../parts/buildings";
import type { Diorama } from "../parts/Diorama";
import { dome, hill, meadow, peak, plateau, plaza, ridge, road, stairs } from "../parts/land";
import { airs, bobbing, crossing, drifting, shining, swinging, twinkling } from "../parts/life";
import { glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { grove, standing } from "../parts/pieces";
import { cloudBank, sky, stars, veils } from "../parts/sky";

/**
 * Each ridge is used for a hill and for the grove on it, which keeps the trees and graves on the
 * slope.
 */
const [farHills, nearHills] = [ridge(404, 28, 51), ridge(452, 22, 55)];
/**
 * The x, y and size of each pumpkin. The painted pumpkins and their flickering lights both read
 * this list. The light is centred half a size above the foot and is 1.8 times as large: the first
 * one is at 470, 604 - 30 = 574 and measures 108. `as const` keeps the rows as triples, so that
 * they can be spread into a placement.
 */
const PUMPKINS = [
	[470, 604, 60],
	[1000, 612, 72],
	[1068, 622, 46],
	[1340, 606, 62],
] as const;

export const graveyard: Diorama = {
	// The cloud bank comes before the peaks, so they stand in front of it. The glow at 940, 200
	// belongs to the moon, which `skyParts` puts at 940, 190 after its halo, so that the halo
	// stays behind it.
	sky: () => [
		sky(["#140f3c", [0.28, "#3a2a80"], [0.48, "#8458b8"], [0.58, "#c888c8"]]),
		stars([0, 0, WIDE, 300], 150),
		glow(940, 200, 520, 380, "#d8c0ff", 0.55),
		cloudBank([-40, 300, WIDE + 80, 50], 58, "#9878cc", "#54409c"),
		peak(260, 430, 400, 220, "#44368c"),
		peak(500, 430, 320, 150, "#54449c"),
		peak(1460, 430, 400, 230, "#44368c"),
		mist(310, 420, "#b088d0", 0.7),
	],
	skyParts: [
		twinkling([0, 20, WIDE, 240], 16, 18),
		shining(940, 190, 520, "#fff0b0", 8),
		...swinging("full-moon", 940, 190, 210),
		...swinging("bat", 560, 150, 64),
		...swinging("star", 700, 100, 34),
		...swinging("spider", 1300, 170, 50),
		crossing(["bat", 900, 170, 44], -700),
		crossing(["bat", 1010, 230, 32], -700),
	],
	// The graves near the viewer are hazed less than those on the hill, 0.25 against 0.4, which
	// gives depth. The veils and the mist come last because they have to lie over the graves and
	// trees, not behind them.
	land: () => [
		hazed(
			"#7a5cb4",
			0.45,
			hill(farHills, "#4a4494", "#34307c", 90),
			grove(["night-fir", "night-tree"], [0, 4, WIDE, 16], 36, 48, farHills),
		),
		hill(nearHills, "#56589c", "#343474", 100),
		plateau(1130, 414, 210, 60, "#505c9c", "#5a4a88", 0.15),
		standing(["dark-palace", 1130, 420, 270], ["night-tree", 962, 424, 76], ["night-fir", 1300, 420, 88]),
		hazed("#4a4090", 0.4, grove(["grave", "night-tree", "grave"], [0, 14, 900, 16], 14, 56, nearHills)),
		hill(dome(720, 488, 30), "#5c78a4", "#1c2054", 230),
		meadow([0, 520, WIDE, 200], "#44588c", ["#b8a0ff"]),
		road(
			[
				[1130, 496],
				[1060, 522],
				[930, 544],
				[800, 560],
			],
			[56, 110],
			"#9890c0",
		),
		stairs(1130, 420, 80, "#9890c0"),
		plaza(700, 562, 196, "#9c94c8", "#6a6098"),
		...[260, 362, 1240, 1342].map((x) => moved(x, 520, fence("#54488c"))),
		hazed(
			"#4a4090",
			0.25,
			standing(
				["grave", 400, 560, 88],
				["grave", 1200, 566, 96],
				["grave", 1290, 548, 70],
				["grave", 290, 590, 76],
				["coffin", 1420, 590, 84],
			),
		),
		standing(
			["night-tree", 110, 560, 240],
			["night-tree", 1530, 570, 250],
			["lamppost", 950, 520, 110],
			["taper", 1146, 586, 42],
			["taper", 1250, 592, 34],
			["blue-mushroom", 350, 624, 38],
			...PUMPKINS.map((place) => ["pumpkin", ...place] as const),
		),
		veils([0, 470, WIDE, 130], 12, "#d0c0ff", 0.3),
		mist(600, HIGH, "#100c34", 0.5),
	],
	landParts: [
		...PUMPKINS.map(([x, y, size]) => shining(x, y - size / 2, size * 1.8, "#ff9a3c", 2)),
		bobbing("ghost", 1240, 450, 64),
		bobbing("ghost", 440, 430, 44),
		drifting([100, 380, 1400, 200], 18, airs.wisps),
	],
};
