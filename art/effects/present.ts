import { drawing } from "../drawing";
import type { Recipe } from "../Recipe";
import { loop, skeleton } from "../skeleton";
import { confetti, flash, glitter, shower, wave } from "./parts";
import { GOLD, piece, star } from "./pieces";

const SIDE = 190;
/** Where the lid ends, from the top. */
const SEAM = 88;

/** A strip of the box. The strips overlap, so that no line shows between them. */
const strip = (name: string, from: number, to: number) =>
	piece("sparks", name, [SIDE, to - from], () => drawing("wrapped-gift", SIDE / 2, SIDE / 2 - from, SIDE));

const inBurst = { only: ["burst"], at: [0, 150] } as const;

export const giftBox = strip("presentBox", SEAM - 4, SIDE);
export const giftLid = strip("presentLid", 0, SEAM);

/** It waits on the town's square for the level at which the hero comes out. */
export const present = (): Recipe[] =>
	skeleton("uispine/present", { animation: loop(3.6), shake: 0.7, burst: 1.4 }, [
		{
			name: "box",
			during: {
				animation: {
					y: "2.2 0, 2.4 22 quadOut, 2.6 0 quadIn",
					angle: "1.5 0, 1.6 -4, 1.75 4, 1.9 -3, 2.05 0",
					scaleY: "2.05 1, 2.2 .9, 2.35 1.06, 2.6 1, 2.68 .9, 3.2 1 wobble",
				},
				shake: {
					angle: "0 0, .06 -6, .16 7, .26 -9, .36 10, .46 -10, .56 8, .7 0",
					scaleX: "0 1, .5 1.1, .7 1",
					scaleY: "0 1, .5 1.12, .7 1",
				},
			},
		},
		{
			picture: giftBox,
			parent: "box",
			pivot: [0.5, 1],
			at: [0, -13],
			during: { burst: { scaleX: "0 1, .25 1.7 quadOut", scaleY: "0 1, .25 .4 quadOut", alpha: ".1 1, .25 0" } },
		},
		{
			picture: giftLid,
			parent: "box",
			at: [0, SIDE - 13 - SEAM / 2],
			during: {
				burst: {
					x: "0 0, .8 220",
					y: "0 0, .5 400 quadOut, .8 340 quadIn",
					angle: "0 0, .8 -200",
					alpha: ".55 1, .8 0",
				},
			},
		},
		glitter("#fff3c4", 5, [260, 180], 3.6, { at: [0, 110], only: ["animation"] }),
		flash("#fff3c4", 620, 0.5, inBurst),
		wave(GOLD, 620, 0.55, inBurst),
		shower(star, 9, 46, 320, 0.9, inBurst),
		...confetti(420, 1.25, inBurst),
	]);
