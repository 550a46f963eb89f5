/*
 * Turns lists of parts into the win and defeat headings and the light behind the podium. `letters`
 * makes one part per character, and the caller's `motion` gives that character its movement.
 * Decoration and word of a win share the timings in `winning`, so they enter and idle in step; the
 * defeat pair has only an entrance. `during` and `only` tie keys to one of these animations.
 */
import { steady, sway } from "../keys";
import { type WordColour, word } from "../lettering";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { confetti, glitter, shower, sunburst, wave } from "./parts";
import { drawn, GOLD, glow, piece, puff, star, streak } from "./pieces";

// The headings of a battle's result, and the light behind the podium. Each heading consists of two skeletons: the
// decoration, and the word in front of it.

const ENTER = 1.2;
/**
 * `cheer` loops over twice this length: its 10 copies of confetti, one every 4 / 5 = 0.8 seconds,
 * fill the 8 seconds.
 */
const IDLE = 4;
const winning = { enter: ENTER, idle: loop(IDLE) };
/**
 * Spread into the wave, shower and confetti to keep them out of the idle loop.
 */
const entering: Part = { only: ["enter"] };

/**
 * The left wing hangs from a parent with `scaleX` -1, so its x of 84 and its angles come out
 * mirrored.
 */
const crest: Part[] = [
	{ picture: glow, tint: "#ff9a26", add: true, size: 620, alpha: 0.55, during: { enter: { scale: "0 0, .4 1" } } },
	sunburst("#ffc24a", 720, IDLE, {
		alpha: 0.55,
		during: { enter: { scale: "0 0, .5 1 backOut", angle: `0 51.43, ${ENTER} 0 quadOut` } },
	}),
	...[1, -1].flatMap((side): Part[] => [
		{ name: `side${side}`, scaleX: side },
		{
			picture: drawn("results", "wing", 190, { lightness: 1.1 }),
			parent: `side${side}`,
			at: [84, -34],
			pivot: [0.1, 0.75],
			during: {
				enter: { scale: ".2 0, .5 1 backOut", angle: "0 70, .25 70, 1 0 wobble", alpha: "0 0, .2 0, .25 1" },
				idle: { angle: sway(IDLE, 0, 7) },
			},
		},
	]),
	{
		picture: drawn("results", "crown", 130),
		at: [0, 52],
		pivot: [0.5, 0.85],
		during: {
			enter: { y: "0 200, .3 200, .85 0 bounceOut", alpha: "0 0, .3 0, .4 1" },
			idle: { angle: `1 3, 3 -3, ${IDLE} 0` },
		},
	},
	wave("#fff3c4", 720, 0.6, { delay: 0.2, ...entering }),
	shower(star, 9, 46, 360, 0.9, { delay: 0.2, ...entering }),
	...confetti(520, 0.9, { delay: 0.2, ...entering }),
];

/**
 * Centres exactly two characters, at x -62 and 62. The picture's name holds colour and index but
 * not the letter, and `piece` returns the first recipe made for a name, so another word needs
 * another colour.
 */
const letters = (words: string, colour: WordColour, motion: (i: number) => Part) =>
	[...words].map(
		(letter, i): Part => ({
			picture: piece("results", `${colour}${i}`, 176, () => word(letter, 88, 84, 112, colour)),
			at: [(i - 0.5) * 124, 0],
			...motion(i),
		}),
	);

const victory: Part[] = [
	...letters("胜利", "gold", (i) => ({
		angle: i * -9,
		during: {
			enter: {
				scale: `0 3, ${i * 0.1} 3, ${0.2 + i * 0.1} .85 quadIn, .9 1 wobble`,
				alpha: `0 0, ${i * 0.1} 0, ${0.12 + i * 0.1} 1`,
			},
			idle: { y: `${1 + i * 0.15} 0, ${1.2 + i * 0.15} 12 quadOut, ${1.7 + i * 0.15} 0 bounceOut` },
		},
	})),
	glitter(GOLD, 6, [420, 170], IDLE, { only: ["idle"] }),
];

/**
 * The last streak starts at 0.1 + 15 × 0.045 = 0.775 seconds and has faded at 1.175, just inside
 * `ENTER`. A cloud's `x` is an offset from `at`: the one at -150 starts at -300 and slides in.
 */
const drizzle: Part[] = [
	{ picture: glow, tint: "#4c5aa8", size: [720, 420], alpha: "0 0, .4 .7" },
	{
		picture: streak,
		tint: "#aebcff",
		size: [54, 5],
		angle: -100,
		n: 16,
		every: 0.045,
		delay: 0.1,
		spread: [400, 40],
		y: steady(0.4, 70, -110),
		alpha: "0 0, .1 .9, .4 0",
	},
	...[
		[-150, 76, 150],
		[150, 80, 140],
		[0, 104, 200],
	].map(
		([x, y, size]): Part => ({
			picture: drawn("results", "cloud", 200, { tint: "#8f9dc8", lightness: 0.8 }),
			size,
			at: [x, y],
			x: `0 ${x}, .6 0 cubicOut`,
			alpha: "0 0, .3 1",
		}),
	),
];

/** The word for defeat. Its second character tips over. */
const defeat: Part[] = [
	shower(puff, 6, 60, 190, 0.5, { delay: 0.2, fan: [-10, 190], at: [0, -50], angle: 0, alpha: 0.5 }),
	...letters("失败", "grey", (i) => ({
		y: `0 220, ${0.55 + i * 0.08} 0 bounceOut${i ? ", .75 0, .9 -14 quadIn" : ""}`,
		angle: i ? `.7 0, ${ENTER} -20 wobble` : 0,
		alpha: "0 0, .1 1",
	})),
];

/** Light and confetti behind the podium. */
const cheer: Part[] = [
	sunburst("#fff3c4", 1300, 2 * IDLE, { alpha: 0.35 }),
	...confetti(560, IDLE, { at: [0, 10], n: 10, every: IDLE / 5 }),
	glitter(GOLD, 8, [560, 420], IDLE, { at: [0, 80] }),
];

export const resultEffects = (): Recipe[] => [
	...skeleton("uispine/cheer", loop(2 * IDLE), cheer),
	...["win_tx", "Win"].flatMap((name) => skeleton(`uispine/${name}`, winning, crest)),
	...["win_tx1", "Win_text"].flatMap((name) => skeleton(`uispine/${name}`, winning, victory)),
	...skeleton("uispine/rose_tx", { enter: ENTER }, drizzle),
	...skeleton("uispine/rose_tx1", { enter: ENTER }, defeat),
];
