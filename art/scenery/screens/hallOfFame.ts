// The hall of the leaderboards, with banners and a podium.
import { darker, lighter } from "../../colour";
import { drawing } from "../../drawing";
import { picture, type Recipe } from "../../Recipe";
import { circle, clipped, ellipse, group, linear, path, radial, rect, starPath, stroke, times } from "../../svg";
import { backdrop } from "../parts/Diorama";
import { ball, barrel, glow, HIGH, vignette, WIDE } from "../parts/light";
import { rays, stars } from "../parts/sky";

const GOLD = "#ffc93c";
/**
 * The cloth is 212 wide, and its point hangs 46 below the sides.
 */
const CLOTH = "M10 14H222V478L116 524L10 478Z";

/** The colour and the drawing of each banner, in the order of the rankings in `LISTED_BOARDS`. */
const BANNERS = [
	["#3cb86a", "world-map"],
	["#9a52e0", "japanese-castle"],
	["#3c8ce8", "shield"],
	["#f59a2e", "trophy"],
	["#f2456e", "fire"],
];

/**
 * The same outline is used three times: for the cloth, for the clip that holds the rays and the
 * glow inside it, and for the gold edge. The edge comes after the light so that it isn't washed
 * out, and the rod comes last and hides the top of the cloth.
 */
const banner = (colour: string, emblem: string) =>
	[
		path(CLOTH, linear([lighter(colour, 0.25), colour, [0.72, darker(colour, 0.45)], darker(colour, 0.7)])),
		clipped(
			path(CLOTH, "#fff"),
			group({ opacity: 0.4 }, rays(116, 270, 260, 14, "#ffffff")),
			glow(116, 280, 110, 120, "#ffffff", 0.45),
		),
		path(CLOTH, "none", stroke(GOLD, 5)),
		drawing(emblem, 116, 126, 76),
		ellipse(116, 364, 88, 20, radial([lighter(colour, 0.6), darker(colour, 0.2)]), stroke(GOLD, 3)),
		path(starPath(116, 484, 5, 16, 7), ball(GOLD)),
		rect(4, 6, 224, 16, 8, linear(["#fff3c4", GOLD, "#b8741c"])),
		times(2, (i) => circle(11 + i * 210, 14, 11, ball(GOLD))),
	].join("");

/**
 * `x` is the middle of the step. The block reaches down to 290, the height of the podium's
 * picture, so both numbers must change together. The medal's height doesn't depend on `top`, which
 * puts the medals in one row.
 */
const step = (x: number, top: number, colour: string, medal: string) =>
	rect(x - 72, top, 144, 290 - top, 10, barrel("#6a5fd0", "#2c2878")) +
	rect(x - 72, top - 6, 144, 18, 8, barrel(colour)) +
	drawing(medal, x, 246, 64);

/**
 * The middles lie 144 apart, which is the width of a step, so the three fill the picture's 432
 * without a gap. A smaller `top` means a higher step.
 */
const podium = () =>
	step(72, 110, "#dfe6f5", "2nd-place-medal") +
	step(360, 140, "#e0965a", "3rd-place-medal") +
	step(216, 30, GOLD, "1st-place-medal");

/**
 * The pillars run down to 620 and the floor starts at 610, so the floor hides their ends. The gilt
 * strip then covers the seam.
 */
const hall = () =>
	[
		rect(0, 0, WIDE, HIGH, 0, radial(["#5a4cd0", "#1c1a5c"], { cy: 0.3, r: 0.8 })),
		stars([0, 0, WIDE, 560], 70, "#ffe9a8"),
		times(7, (i) => rect(50 + i * 240, 0, 60, 620, 0, barrel("#4a42a8", "#221e64"), { opacity: 0.6 })),
		rect(0, 610, WIDE, 110, 0, linear(["#8a2a5e", "#3c1440"])),
		rect(0, 604, WIDE, 8, 0, linear(["#ffe9a0", "#b8741c"])),
		vignette(0.5),
	].join("");

const onSheet = { sheet: "rank", density: 1.5 };

/**
 * Banners are numbered from 1 by their position in `BANNERS`, so reordering that list gives the
 * rankings other pictures.
 */
export const hallOfFame = (): Recipe[] => [
	backdrop("image/rank/hall", hall),
	picture("image/rank/podium", [432, 290], podium, onSheet),
	...BANNERS.map(([colour, emblem], at) =>
		picture(`image/rank/banner${at + 1}`, [232, 530], () => banner(colour, emblem), onSheet),
	),
];
