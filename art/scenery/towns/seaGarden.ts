/*
 * Describes a palace on the sea floor, where light falls from the surface and reefs take the place
 * of woods. The sky layer is the open water with a distant reef, and the land layer has the near
 * reef, the palace and the sand. Fish, kelp and bubbles are moving parts, so they don't appear on
 * the town's postcard.
 */
import { scatter } from "../parts/chance";
import type { Diorama } from "../parts/Diorama";
import { dome, hill, pebble, plateau, plaza, ridge, road, stairs } from "../parts/land";
import { airs, bobbing, crossing, drifting, leaning, shining, swinging } from "../parts/life";
import { glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { grove, standing } from "../parts/pieces";
import { rays, sky, veils } from "../parts/sky";

/**
 * Each ridge serves a hill and the reef that grows along it.
 */
const [farReef, nearReef] = [ridge(390, 40, 61), ridge(450, 24, 66)];
/**
 * Shared by the far and the near reef, which differ in size and haze instead.
 */
const REEF = ["pink-coral", "kelp", "violet-coral", "coral", "kelp"];

/**
 * The four small fish have the same size and distance, so they cross as one shoal. The second
 * tropical fish has both signs reversed, with a size of -44 and a distance of 480.
 */
export const seaGarden: Diorama = {
	// The rays start at y -180, above the picture, so their source stays out of sight. Here the
	// grove comes before its hill, which hides the lower ends of the corals.
	sky: () => [
		sky(["#58d0f0", [0.22, "#2c98dc"], [0.45, "#2478c8"], [0.62, "#48b8d0"]]),
		glow(980, 0, 700, 340, "#e0fff8", 0.8),
		rays(1000, -180, 860, 12, "#e8fff870", [35, 150]),
		veils([0, 16, WIDE, 60], 16, "#ffffff", 0.5),
		hazed("#2c8cd0", 0.72, grove(REEF, [0, 10, WIDE, 30], 16, 150, farReef), hill(farReef, "#1c58a8", "#1c58a8")),
	],
	skyParts: [
		crossing(["whale", 620, 200, 170], -420),
		...[
			[900, 130],
			[944, 112],
			[950, 154],
			[990, 134],
		].map(([x, y]) => crossing(["fish", x, y, 32], -600)),
		...swinging("star", 1250, 140, 50),
		bobbing("jellyfish", 1330, 250, 70),
		bobbing("jellyfish", 200, 220, 56),
	],
	// Every third pebble is pink, starting with the first. The pebbles come before the road and
	// the plaza, which therefore stay free of them.
	land: () => [
		hazed("#40acd4", 0.35, hill(nearReef, "#a8e0d0", "#48a0b8", 100), grove(REEF, [0, 8, WIDE, 18], 22, 70, nearReef)),
		plateau(1080, 424, 220, 48, "#88e0c8", "#7a8cd0", 0.15),
		standing(["sea-palace", 1080, 430, 270], ["pink-coral", 906, 430, 80], ["violet-coral", 1254, 432, 88]),
		hill(dome(720, 488, 30), "#f8f0c8", "#48a0b4", 250),
		veils([0, 510, WIDE, 150], 18, "#ffffff", 0.35),
		scatter([0, 520, WIDE, 180], 50, (x, y, roll, i) => pebble(x, y, roll(3, 8), i % 3 ? "#c8d8d8" : "#ffb8c8")),
		road(
			[
				[1080, 496],
				[1030, 522],
				[930, 544],
				[800, 560],
			],
			[56, 110],
			"#fff0e0",
		),
		stairs(1080, 430, 70, "#fff0e0"),
		plaza(700, 562, 196, "#ffe4e4", "#d8a8c0"),
		standing(
			["pink-coral", 330, 540, 170],
			["violet-coral", 150, 570, 210],
			["coral", 1400, 556, 180],
			["pink-coral", 1540, 600, 200],
			["spiral-shell", 990, 606, 64],
			["crab", 1110, 600, 58],
			["amphora", 1270, 560, 84],
			["oyster", 440, 606, 58],
			["coin", 1222, 572, 26],
			["gem-stone", 1310, 584, 32],
		),
		mist(600, HIGH, "#103c80", 0.5),
	],
	landParts: [
		shining(1080, 400, 160, "#b8fff0"),
		...[
			[470, 530, 110],
			[900, 516, 84],
			[1180, 530, 96],
			[1340, 640, 130],
			[250, 640, 130],
		].map(([x, y, size]) => leaning("kelp", x, y, size)),
		crossing(["tropical-fish", 1100, 470, 52], -520),
		crossing(["tropical-fish", 460, 350, -44], 480),
		bobbing("blowfish", 880, 300, 48),
		drifting([0, 220, WIDE, 300], 26, airs.bubbles),
	],
};
