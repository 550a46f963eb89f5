/*
 * Describes a harbour at night, with a moonlit bay in the sky layer and a pier with lamps and a
 * lighthouse in the land layer. The water behind the pier belongs to the sky layer, so the ship
 * and the boats are among its moving parts. Lights that belong together share coordinates: the
 * moon with its reflection, and the lighthouse with its beam.
 */
import { linear, path, rect, stroke, times } from "../../svg";
import { fairyLights } from "../parts/buildings";
import type { Diorama } from "../parts/Diorama";
import { paving } from "../parts/floors";
import { hill, plateau, plaza, ridge } from "../parts/land";
import { airs, bobbing, crossing, drifting, prop, shining, swinging, toAndFro, twinkling } from "../parts/life";
import { barrel, glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { grove, standing } from "../parts/pieces";
import { cloudBank, sky, stars, veils } from "../parts/sky";
import { ripples, waves } from "../parts/water";

/**
 * Used for the hill and for the houses and firs on it, so that these follow its outline.
 */
const coast = ridge(372, 26, 21);
/**
 * The light is a triangle with its narrow end on the right, and it fades out towards the wide left
 * end. The pivot at 1, 0.5 puts the narrow end on the lamp, and scaling from 1 to -1 flips the
 * beam to the other side, as if the lamp turned.
 */
const beam = prop(
	"beam",
	[420, 90],
	() => path("M420 42L0 0V90L420 48Z", linear(["#fff0b000", "#fff0b0a0"], { x2: 1, y2: 0 })),
	1,
);

/**
 * A post is 18 wide, so its middle is 9 to the right of its edge, and the ropes start at i * 130 +
 * 19. Thirteen posts leave twelve gaps. The planks start at 530 and cover the posts' feet, which
 * reach 546.
 */
const pier = () => [
	times(13, (i) => rect(i * 130 + 10, 486, 18, 60, 7, barrel("#8a6078"))),
	times(12, (i) => path(`M${i * 130 + 19} 496q65 34 130 0`, "none", stroke("#d8b8a0", 3.5))),
	paving("planks", 530, HIGH, "#94687c", WIDE),
];

/**
 * The beam is a plain part, whose y points up, hence -215. `shining` takes the scene's y, which
 * points down, so the same lamp is at 215 there.
 */
export const harbour: Diorama = {
	// The last glow and the narrower ripples are the moon's reflection. They lie below the moon at
	// x 960, so they have to move with it.
	sky: () => [
		sky(["#0e1548", [0.28, "#2a3488"], [0.46, "#6a5cbc"], [0.56, "#e89ab8"]]),
		glow(560, 120, 760, 130, "#8a7aff", 0.3),
		stars([0, 0, WIDE, 340], 190),
		veils([0, 250, WIDE, 80], 7, "#ffb8d8", 0.3),
		cloudBank([-40, 312, WIDE + 80, 36], 46, "#a890d8", "#6858b4"),
		hill(coast, "#3a4290", "#2a3078", 60),
		hazed("#343c8c", 0.3, grove(["lit-house", "night-fir", "night-fir"], [0, 10, WIDE, 8], 30, 32, coast)),
		rect(0, 404, WIDE, 200, 0, linear(["#7a74cc", "#2c48a0", "#1c2c78"])),
		glow(960, 440, 120, 70, "#fff0b0", 0.6),
		ripples([0, 410, WIDE, 70], 60, "#c8c8ff"),
		ripples([900, 410, 110, 80], 16, "#fff0b0"),
	],
	skyParts: [
		twinkling([0, 20, WIDE, 280], 22, 20),
		shining(960, 160, 420, "#fff0b0", 6),
		...swinging("crescent-moon", 960, 160, 140),
		...swinging("glowing-star", 560, 140, 64),
		...swinging("star", 720, 96, 36),
		...swinging("star", 1110, 116, 40),
		...swinging("star", 170, 170, 46),
		crossing(["ship", 560, 398, 52], -260),
		bobbing("boat", 470, 420, 110),
		bobbing("boat", 950, 424, 124),
	],
	// The lamps at 330, 1080 and 1500 appear three times: as glows on the planks, as ends of the
	// fairy lights and as lampposts. Change all three together.
	land: () => [
		waves(452, 80, "#2c50b0", 20),
		plateau(1240, 420, 190, 44, "#3f7a88", "#6a5a98", 0.16),
		standing(
			["lighthouse", 1210, 426, 270],
			["lit-house", 1310, 430, 92],
			["lit-house", 1124, 432, 70],
			["night-fir", 1386, 424, 84],
			["night-fir", 1076, 424, 50],
		),
		...pier(),
		plaza(700, 566, 196, "#4a64c8", "#ffd880"),
		...[330, 1080, 1500].map((x) => glow(x, 570, 220, 60, "#ffd880", 0.5)),
		fairyLights([-20, 380], [330, 410], 40),
		fairyLights([1080, 410], [1500, 410], 54),
		standing(
			["lamppost", 330, 560, 190],
			["lamppost", 1080, 560, 190],
			["lamppost", 1500, 560, 190],
			["anchor", 1160, 596, 84],
			["package", 1290, 590, 80],
			["package", 1346, 606, 58],
			["ring-buoy", 430, 580, 60],
			["black-cat", 990, 590, 62],
			["basket", 200, 600, 70],
		),
		mist(600, HIGH, "#141a40", 0.5),
	],
	landParts: [
		{ picture: beam, at: [1210, -215], pivot: [1, 0.5], scaleX: toAndFro(12, 1, -1) },
		shining(1210, 215, 170, "#ffe98a", 2),
		twinkling([880, 420, 160, 60], 6, 15, "#fff0b0"),
		drifting([200, 420, 1200, 140], 10, airs.fireflies),
	],
};
