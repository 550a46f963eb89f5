import { steady, sway } from "../keys";
import type { Recipe } from "../Recipe";
import { ball, barrel } from "../scenery/parts/light";
import { anvil } from "../scenery/screens/places";
import { loop, type Part, skeleton } from "../skeleton";
import { circle, linear, rect, stroke } from "../svg";
import { blast, flash, pop, shower, spokes } from "./parts";
import { dot, drawn, GOLD, glow, piece, puff, star } from "./pieces";

// The top of the anvil in the workshop's picture is the origin of `hearth` and `hammer`.

const EMBER = "#ffb04a";

/** A hammer that lies with its head to the left. */
const mallet = piece("forge", "mallet", [190, 104], () =>
	[
		rect(50, 42, 134, 20, 10, linear(["#f0c088", "#a86838"])),
		rect(134, 38, 52, 28, 12, linear(["#ff8080", "#c82840"])),
		rect(8, 10, 60, 84, 12, barrel("#b4bce4")),
		...[3, 81].map((y) => rect(3, y, 70, 20, 9, barrel("#ffc850"), stroke("#fff0c0", 2))),
		circle(38, 52, 9, ball("#ff6f70")),
	].join(""),
);

const FLICKER = 1.6;
const flame = (x: number, size: number, delay: number): Part => ({
	picture: drawn("forge", "fire", 190),
	size,
	at: [x, -14],
	pivot: [0.5, 0.95],
	delay,
	scaleY: sway(FLICKER, 1, 1.16),
	angle: sway(FLICKER, -4, 4),
});

const hearth = () =>
	skeleton("uispine/hearth", loop(FLICKER), [
		{ picture: glow, tint: "#ff8a3c", size: 560, at: [0, 70], alpha: sway(FLICKER, 0.2, 0.4) },
		flame(-72, 130, 0.5),
		flame(72, 122, 1.1),
		flame(0, 190, 0),
		{
			picture: dot,
			tint: "#ffd880",
			size: 7,
			n: 12,
			every: FLICKER / 12,
			at: [0, 60],
			spread: [230, 60],
			y: steady(FLICKER, 0, 190),
			x: sway(FLICKER, -10, 10),
			scale: pop(FLICKER),
		},
	]);

const BLOWS = [0.22, 0.46];
const SWING = 1.1;
const STANDS = { x: 10, y: -228, angle: -84 };
/** The hammer moves over the anvil, strikes twice and moves back. */
const swing = {
	x: `0 ${STANDS.x}, .14 0, .7 0, 1 ${STANDS.x}`,
	y: `0 ${STANDS.y}, .14 0 quadOut, .7 0, 1 ${STANDS.y} quadIn`,
	angle: `0 ${STANDS.angle}, .14 -64, .22 4 quadIn, .36 -58 quadOut, .46 6 quadIn, .7 -40 quadOut, 1 ${STANDS.angle}`,
};
const onWork = { at: [0, 90] } as const;

const hammer = () =>
	skeleton("uispine/hammer", { idle: loop(3), strike: SWING, fizzle: SWING }, [
		{
			picture: mallet,
			pivot: [0.94, 0.5],
			size: 156,
			at: [124, 156],
			during: {
				idle: { x: `0 ${STANDS.x}`, y: `0 ${STANDS.y}`, angle: sway(3, STANDS.angle, STANDS.angle - 3) },
				strike: swing,
				fizzle: swing,
			},
		},
		...BLOWS.flatMap((delay) => {
			const blow = { ...onWork, delay, only: ["strike", "fizzle"] };
			return [
				flash("#fff3c4", 300, 0.25, blow),
				spokes(GOLD, 12, 200, 0.35, blow),
				shower(dot, 14, 12, 250, 0.55, { ...blow, tint: EMBER, y: "0 0, .55 -70 quadIn" }),
			];
		}),
		shower(star, 9, 44, 290, 0.6, { ...onWork, delay: BLOWS[1], only: ["strike"] }),
		shower(puff, 8, 110, 130, 0.6, { ...onWork, delay: BLOWS[1], only: ["fizzle"], tint: "#6a6488" }),
	]);

export const forgeEffects = (): Recipe[] => [
	piece("forge", "anvil", [340, 150], () => anvil(180, 149)),
	...hearth(),
	...hammer(),
	...skeleton("uispine/sparks", { idle: 0.1, animation: 0.6 }, blast(GOLD, 320, 0.55, { only: ["animation"] })),
];
