/*
 * Builds the abyss screen from a painted backdrop and a skeleton that moves on top of it. Both
 * take their positions from `PIT`, so the whirl and the light stay over the painted hole when it
 * is moved. The backdrop is painted from back to front, from the sky to the pit, the things around
 * it and the dark edges.
 */
import { darker, lighter, mix } from "../../colour";
import type { Recipe, Svg } from "../../Recipe";
import { clipped, ellipse, linear, path, rect, stroke, times, turned } from "../../svg";
import { backdrop } from "../parts/Diorama";
import { hill, peak, ridge } from "../parts/land";
import { airs, crossing, drifting, living, prop, shining, swinging, toAndFro } from "../parts/life";
import { glow, HIGH, hazed, mist, vignette, WIDE } from "../parts/light";
import { standing } from "../parts/pieces";
import { sky, stars } from "../parts/sky";

const PIT = { x: WIDE / 2, y: 430, rx: 310, ry: 124 };
const STONE = "#8a7ac0";
const DEEP = "#0d0620";
const LIGHT = "#e060ff";
const [STEPS, JOINTS] = [46, 36];

/** A stair that winds down the wall of the pit towards the light. */
function stair(): Svg {
	// Starts with the deepest step, so that the higher ones are painted over it. `depth` runs from
	// 1 down to exactly 0, which needs at least two steps.
	return times(STEPS, (fromBelow) => {
		const depth = 1 - fromBelow / (STEPS - 1);
		// The stair winds through 3.1 half turns while its reach shrinks from 0.87 to 0.37 of the
		// mouth. The top step, at 0.92 of a half turn, lands at about 539, 457.
		const angle = Math.PI * (0.92 + depth * 3.1);
		const reach = 0.87 - depth * 0.5;
		const [x, y] = [PIT.x + Math.cos(angle) * PIT.rx * reach, PIT.y + Math.sin(angle) * PIT.ry * reach + depth * 34];
		const [size, stone] = [31 - depth * 19, mix(lighter(STONE, 0.25), "#7a2ca8", depth)];
		return (
			rect(x - size, y - size * 0.2, size * 2, size * 0.85, size * 0.4, darker(stone, 0.5)) +
			ellipse(x, y, size, size * 0.38, stone, stroke(lighter(stone, 0.3), 1.2))
		);
	});
}

function pit(): Svg {
	const { x, y, rx, ry } = PIT;
	const mouth = ellipse(x, y, rx, ry, "#3c2a78");
	// The line runs 38 by 22 outwards, the same amounts by which the stone rim exceeds the mouth,
	// so it ends on the outer edge. Change them together.
	function joint(at: number) {
		const [cos, sin] = [Math.cos, Math.sin].map((of) => of((2 * Math.PI * at) / JOINTS));
		return path(`M${x + cos * rx} ${y + sin * ry}l${cos * 38} ${sin * 22}`, "none", stroke(darker(STONE, 0.4), 2));
	}
	// Expects 0 to 4: each ring is lower, smaller and darker than the last, which makes the hole
	// look deep.
	const ring = (at: number) =>
		ellipse(x, y + 14 + at * 7, rx * (0.94 - at * 0.11), ry * (0.94 - at * 0.11), mix("#2c1c60", DEEP, at / 4));
	// The lower, darker ellipse gives the rim its thickness. The rings, light and stair are
	// clipped to the mouth so that they cannot spill over the stone.
	return [
		glow(x, y, rx * 1.7, ry * 1.8, LIGHT, 0.3),
		ellipse(x, y + 14, rx + 38, ry + 22, darker(STONE, 0.55)),
		ellipse(x, y, rx + 38, ry + 22, linear([darker(STONE, 0.2), STONE]), stroke(lighter(STONE, 0.3), 2)),
		times(JOINTS, joint),
		clipped(mouth, mouth, times(5, ring), glow(x, y + 36, 190, 78, LIGHT, 0.8), stair()),
	].join("");
}

/**
 * The order is from far to near, with more haze on the peaks than on the turrets. `standing` sorts
 * only within one call, so the turrets need their own to stay behind the hill.
 */
const shaft = () =>
	[
		sky(["#0d0a24", [0.45, "#5c38a0"]]),
		stars([0, 0, WIDE, 280], 130),
		glow(PIT.x, 300, 520, 300, LIGHT, 0.35),
		hazed(
			"#4a2c8c",
			0.55,
			...[90, 330, 540, 1060, 1290, 1520].map((x, i) => peak(x, 330, 340, 250 - (i % 3) * 50, "#2a1c58")),
		),
		hazed("#4a2c8c", 0.4, standing(["dark-turret", 590, 305, 120], ["dark-turret", 1010, 305, 130])),
		hill(ridge(296, 8, 3), "#46367c", "#1c1438", 380),
		mist(250, 320, "#9a68e0", 0.12),
		pit(),
		standing(
			["dark-column", 640, 312, 112],
			["dark-column", 960, 312, 112],
			["brazier", 530, 350, 104],
			["brazier", 1070, 350, 104],
			["violet-crystals", 1110, 560, 104],
			["skull", 1030, 590, 44],
			["taper", 990, 600, 46],
			["violet-crystals", 500, 620, 70],
			["grave", 110, 470, 110],
			["night-tree", 60, 380, 190],
			["violet-crystals", 90, 690, 150],
			["night-tree", 1540, 390, -200],
			["grave", 1490, 500, 100],
			["violet-crystals", 1520, 700, 160],
		),
		vignette(0.5, DEEP),
	].join("");

/**
 * The arms start at 100, 100, the middle of the picture, so that it spins without wobbling.
 */
const whirl = prop("whirl", [200, 200], () =>
	times(3, (arm) =>
		turned(
			arm * 120,
			100,
			100,
			path("M100 100q22-8 26 16t-34 40t-66-52t44-92q-38 36-32 86t54 46t26-30t-18-14Z", "#ffc8ff"),
		),
	),
);

/**
 * Raw parts measure y upwards, hence `-PIT.y`, while the helpers take y downwards. The `scaleY` of
 * 0.4 equals 124 / 310, the flatness of the mouth, and sits on the parent so that the whirl turns
 * within the tilted plane. Its 1440 degrees in 24 seconds are four whole turns, so the loop has no
 * jump.
 */
export const abyss = (): Recipe[] => [
	backdrop("image/com/abyss/shaft", shaft),
	...living(
		"uispine/abyss/life",
		[WIDE, HIGH],
		[
			{ name: "bottom", at: [PIT.x, -PIT.y - 36], scaleY: 0.4, alpha: toAndFro(4, 0.85, 0.55) },
			{ parent: "bottom", picture: whirl, size: 190, angle: "0 0, 24 1440 line" },
			shining(PIT.x, PIT.y + 10, 300, LIGHT),
			drifting([PIT.x - 220, 280, 440, 130], 22, airs.wisps),
			...swinging("spider", 1040, 170, 54),
			crossing(["bat", 640, 130, 50], 520),
			crossing(["bat", 1000, 220, -38], -460),
		],
	),
];
