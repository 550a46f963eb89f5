/*
 * Describes a snowy town around an ice palace, below an aurora and stars. The painted layers hold
 * the landscape and the lamps with their light on the snow, and the moving parts add penguins,
 * glitter and falling snow. Snow in the air is the last part, in front of the other ones.
 */
import { fairyLights } from "../parts/buildings";
import type { Diorama } from "../parts/Diorama";
import { dome, hill, meadow, peak, plateau, plaza, ridge, road, stairs } from "../parts/land";
import { airs, bobbing, drifting, shining, swinging, twinkling } from "../parts/life";
import { glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { grove, standing } from "../parts/pieces";
import { aurora, sky, stars } from "../parts/sky";
import { pond } from "../parts/water";

/**
 * The hills and their firs take the same ridge, so the trees stand on the slope.
 */
const [farHills, nearHills] = [ridge(410, 24, 41), ridge(452, 22, 44)];

/**
 * The penguins stand at the far side of the pond, whose centre is at 1230, 566, so they depend on
 * its place in `land`.
 */
export const snowAcademy: Diorama = {
	// The stars come first because the aurora and the peaks have to cover them. The mist follows
	// the peaks and softens their lower parts, which separates them from the hills.
	sky: () => [
		sky(["#22348c", [0.25, "#4a74d0"], [0.45, "#a8d0f8"], [0.58, "#ffe4ec"]]),
		stars([0, 0, WIDE, 220], 90),
		aurora(170, "#7affd0", 3),
		aurora(110, "#d8a0ff", 7),
		peak(200, 440, 520, 250, "#7898dc", "#ffffff"),
		peak(520, 440, 440, 190, "#8cace6", "#ffffff"),
		peak(1440, 440, 520, 260, "#7898dc", "#ffffff"),
		peak(820, 440, 360, 140, "#a0bcee", "#ffffff"),
		mist(300, 430, "#f0f0ff", 0.85),
	],
	skyParts: [
		twinkling([0, 20, WIDE, 180], 12, 18),
		...swinging("cloud-with-snow", 540, 150, 124),
		...swinging("snowflake", 800, 120, 56),
		...swinging("crescent-moon", 1270, 150, 92),
		...swinging("snowflake", 160, 130, 48),
	],
	// The glows at 470, 940 and 1130 are the light of the lampposts at the same x, and they come
	// first so that the posts stand in front. The fairy lights hang between the last two posts, 76
	// above each foot: 522 - 446 and 518 - 442. They need new ends when a post moves.
	land: () => [
		hazed(
			"#d0e0fa",
			0.45,
			hill(farHills, "#f4f8ff", "#a8c0ec", 80),
			grove(["snow-fir"], [0, 4, WIDE, 18], 44, 42, farHills),
		),
		hill(nearHills, "#ffffff", "#b0c8f0", 100),
		grove(["snow-fir"], [0, 6, 860, 20], 12, 70, nearHills),
		plateau(1070, 426, 250, 44, "#eef6ff", "#8a9cd0", 0.14),
		standing(["ice-palace", 1070, 432, 280], ["snow-fir", 880, 432, 84], ["snow-fir", 1262, 434, 92]),
		hill(dome(720, 490, 30), "#ffffff", "#8aa8e4", 250),
		meadow([0, 520, WIDE, 20], "#d0e0fa"),
		road(
			[
				[1070, 496],
				[1030, 522],
				[930, 544],
				[800, 560],
			],
			[60, 110],
			"#d8e0f8",
		),
		stairs(1070, 432, 68, "#dce6fc"),
		plaza(700, 562, 196, "#dce6fc", "#a8b8e4"),
		pond(1230, 566, 170, 36, "#8ad0f8", "#ffffff"),
		...[470, 940, 1130].map((x) => glow(x, 530, 120, 30, "#ffd880", 0.5)),
		standing(
			["classical-building", 380, 506, 140],
			["snow-house", 240, 526, 110],
			["snow-house", 1390, 510, 104],
			["snow-fir", 90, 560, 200],
			["snow-fir", 1520, 580, 220],
			["lamppost", 470, 528, 104],
			["lamppost", 940, 522, 96],
			["lamppost", 1130, 518, 96],
			["snowman-without-snow", 990, 610, 88],
			["sled", 420, 616, 68],
			["books", 1062, 616, 40],
			["ice-crystals", 1400, 630, 70],
		),
		fairyLights([940, 446], [1130, 442], 18, 3),
		mist(610, HIGH, "#30489c", 0.45),
	],
	landParts: [
		shining(1070, 410, 150, "#ffd880"),
		bobbing("penguin", 1200, 546, 52),
		bobbing("penguin", 1270, 556, 36),
		twinkling([200, 520, 1200, 100], 12, 15),
		drifting([0, 100, WIDE, 440], 46, airs.snow),
	],
};
