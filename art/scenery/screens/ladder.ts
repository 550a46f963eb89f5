// The ladder, an arena with a ranking: an evening sky, a stone gate, and the clouds on which the heroes stand.
import { picture, type Recipe } from "../../Recipe";
import { blurred, circle, ellipse, linear, path, radial, rect, starPath, stroke, times, turned } from "../../svg";
import { backdrop } from "../parts/Diorama";
import { glow, HIGH, vignette, WIDE } from "../parts/light";
import { hanging } from "../parts/pieces";
import { cloudBank, rays, sky, stars, veils } from "../parts/sky";

/**
 * The glow and the rays share the centre (1180, 170) and have to move together. The lower, white
 * cloud bank comes after the lilac one and so lies in front of it.
 */
const heavens = () => [
	sky(["#232478", [0.35, "#5a4ecc"], [0.7, "#d884d0"], [0.9, "#ffcfa8"]]),
	stars([0, 0, WIDE, 380], 90),
	glow(1180, 170, 520, 380, "#ffe9b8", 0.5),
	rays(1180, 170, 900, 18, "#fff2cc38"),
	veils([0, 300, WIDE, 200], 9),
	hanging(["glowing-star", 560, 130, 58], ["crescent-moon", 700, 170, 78], ["star", 1500, 150, 50]),
	cloudBank([-40, 560, WIDE + 80, 30], 52, "#f4d8ff", "#a888e0"),
	cloudBank([-60, HIGH - 90, WIDE + 120, 30], 66, "#ffffff", "#c0b0f0"),
	vignette(0.35),
];

/**
 * Both strokes have the radius 168: the dark one covers 143 to 193 from the centre, the light one
 * 147 to 189, which leaves a dark edge of 4 on each side. The twelve joints span exactly the light
 * band, and the stars sit 15 degrees further, halfway between joints. Stars 0, 3, 6 and 9 are
 * gold.
 */
const gate = () =>
	circle(200, 200, 150, radial(["#fff6d0b0", "#ffd88a40", "#ffd88a00"])) +
	circle(200, 200, 168, "none", stroke("#3c348c", 50)) +
	circle(200, 200, 168, "none", stroke(linear(["#e8e4ff", "#8c84d8"]), 42)) +
	times(12, (i) =>
		turned(
			i * 30,
			200,
			200,
			rect(198, 11, 4, 42, 0, "#3c348c80"),
			turned(15, 200, 200, path(starPath(200, 32, 4, 13, 4), i % 3 ? "#fff" : "#ffc94d")),
		),
	) +
	circle(200, 200, 146, "none", stroke("#ffd86b", 4));

/**
 * The sine lowers the middle puffs by up to 10, so the cloud sags. `step` draws it twice, with dy
 * 5 and then -2, and 7 pixels of the lilac copy remain visible as shade.
 */
const puffs = (fill: string, dy: number) =>
	times(7, (i) => circle(34 + i * 32, 66 + dy + 10 * Math.sin((i / 6) * Math.PI), 26 + 4 * (i % 2), fill));

const step = () =>
	blurred(5, ellipse(130, 98, 104, 14, "#2a207040")) +
	puffs("#b8a8ee", 5) +
	puffs("#ffffff", -2) +
	path("M40 32V46A90 22 0 0 0 220 46V32Z", linear(["#c88420", "#ffd86b", "#b06c14"], { x2: 1, y2: 0 })) +
	ellipse(130, 32, 90, 22, "#ffe9a8") +
	ellipse(130, 32, 82, 18, radial(["#ffffff", "#cfc8ff"]));

export const ladder = (): Recipe[] => [
	backdrop("image/scene/ladder", () => heavens().join("")),
	picture("image/com/tianti/gate", 400, gate, { sheet: "ladder", density: 1.5 }),
	picture("image/com/tianti/step", [260, 116], step, { sheet: "ladder" }),
];
