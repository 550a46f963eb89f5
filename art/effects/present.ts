import { heroes } from "../../catalogue";
import { drawing } from "../drawing";
import { limbsOf } from "../figures/rig";
import { type Keys, sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { ellipse } from "../svg";
import { confetti, flash, glitter, shower, wave } from "./parts";
import { GOLD, piece, star } from "./pieces";

const SIDE = 190;
/** Where the lid ends, in pixels from the top. */
const SEAM = 88;

/** A strip of the box. The strips overlap, so that no gap shows between them. */
const strip = (name: string, from: number, to: number) =>
	piece("sparks", name, [SIDE, to - from], () => drawing("wrapped-gift", SIDE / 2, SIDE / 2 - from, SIDE));

const inBurst = { only: ["burst"], at: [0, 150] } as const;

export const giftBox = strip("presentBox", SEAM - 4, SIDE);
export const giftLid = strip("presentLid", 0, SEAM);

const GUIDE = 304002;
/** How far the guide rises out of the box, in pixels, and where the lid then leans: x, y and angle. */
const [RISE, ASIDE] = [120, [-112, -72, 74] as const];
const inSight = { parent: "guide", only: ["rise", "greet"] } as const;

/** The tutorial's guide in the box: she looks out, rings her bell, and blinks. */
function guide(): Part[] {
	const { body, faces, weapon } = limbsOf(heroes.get(GUIDE), "portrait");
	const moods: Record<string, Keys> = {
		awake: "0 0, 2.4 0, 2.41 1, 3.3 1, 3.31 0, 3.44 0, 3.45 1, 4.8 1, 4.81 0",
		glad: "0 1, 2.4 1, 2.41 0, 4.8 0, 4.81 1",
		blinking: "0 0, 3.3 0, 3.31 1, 3.44 1, 3.45 0",
	};
	return [
		{
			picture: piece("sparks", "presentInside", [150, 40], () => ellipse(75, 20, 72, 18, "#9c4a10")),
			parent: "box",
			at: [0, 92],
			only: inSight.only,
		},
		{
			name: "guide",
			parent: "box",
			at: [0, 58],
			scaleX: -0.9,
			scaleY: 0.9,
			during: {
				rise: { y: `0 ${-RISE}, .12 ${-RISE}, .5 0 backOut` },
				greet: { y: sway(2.5, 0, 5), angle: "0 0, 1.2 5, 2.4 -2, 3.8 -5, 5 0" },
			},
		},
		{ picture: body.recipe, at: body.slot.at, ...inSight },
		...faces.map(({ mood, recipe, slot }) => ({
			picture: recipe,
			at: slot.at,
			...inSight,
			during: { rise: { alpha: `0 ${Number(mood === "glad")}` }, greet: { alpha: moods[mood] } },
		})),
		{
			name: "arm",
			parent: "guide",
			at: [-48, 66],
			during: {
				greet: { angle: "0 0, .2 16, .5 -12, .8 16, 1.1 -12, 1.4 16, 1.7 -12, 2.1 4, 3.6 -3, 5 0" },
			},
		},
		{ picture: weapon.recipe, at: [weapon.slot.at[0] - 24, weapon.slot.at[1] + 36], ...inSight, parent: "arm" },
	];
}

/** The present in the town. It contains the player's portrait until he reaches a certain level. */
export const present = (): Recipe[] =>
	skeleton("uispine/present", { animation: loop(3.6), rise: 0.6, greet: loop(5), shake: 0.7, burst: 1.4 }, [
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
		...guide(),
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
				rise: {
					x: `0 0, .4 ${ASIDE[0]}`,
					y: `0 0, .18 110 quadOut, .42 ${ASIDE[1]} quadIn`,
					angle: `0 0, .42 ${ASIDE[2]}, .6 ${ASIDE[2]} wobble`,
				},
				greet: { x: `0 ${ASIDE[0]}`, y: `0 ${ASIDE[1]}`, angle: `0 ${ASIDE[2]}` },
				burst: {
					x: "0 0, .8 220",
					y: "0 0, .5 400 quadOut, .8 340 quadIn",
					angle: "0 0, .8 -200",
					alpha: ".55 1, .8 0",
				},
			},
		},
		glitter("#fff3c4", 5, [260, 180], 3.6, { at: [0, 110], only: ["animation", "greet"] }),
		flash("#fff3c4", 620, 0.5, inBurst),
		wave(GOLD, 620, 0.55, inBurst),
		shower(star, 9, 46, 320, 0.9, inBurst),
		...confetti(420, 1.25, inBurst),
	]);
