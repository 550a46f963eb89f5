import type { Keys } from "../keys";
import type { Mood } from "./doll/Doll";

/**
 * A movement of a figure that faces left. Times are in seconds, distances in pixels of a figure 200 high, and angles in
 * degrees counter-clockwise. `x`, `y` and `tilt` move the base. `stretch` changes the height of the body, `head` bends
 * it, and `turn` spins it together with the weapon. `flash` is a light on the weapon, and `arc` the trail behind it.
 * While `aim` is 1, the string of the bow is pulled back.
 */
export type Move = Partial<Record<Trait, Keys>> & {
	length: number;
	loop?: boolean;
	/** The times of the animation's events by their names, in seconds, such as `hit` in an attack. */
	events?: Record<string, number>;
	/** The time, in seconds, at which the figure lands so hard that it raises dust. */
	lands?: number;
	/**
	 * The moods that the face shows, each with the time at which it begins. Before the first one, the figure is awake.
	 */
	moods?: readonly (readonly [seconds: number, Mood])[];
};

export type Trait =
	| "x"
	| "y"
	| "tilt"
	| "stretch"
	| "turn"
	| "head"
	| "weaponX"
	| "weaponY"
	| "swing"
	| "glow"
	| "white"
	| "grey"
	| "alpha"
	| "flash"
	| "arc"
	| "aim";

export const moves: Record<string, Move> = {
	idle: {
		length: 2,
		moods: [
			[1.5, "blinking"],
			[1.6, "awake"],
		],
		loop: true,
		stretch: ".9 1.04, 2 1",
		head: "0 -1.5, 1.1 2, 2 -1.5",
		weaponY: "1 5, 2 0",
		swing: "0 -2, 1.2 4, 2 -2",
	},
	idle1: {
		length: 1.9,
		y: "1 0, 1.16 24 quadOut, 1.32 0 quadIn",
		tilt: ".3 -6, .75 -6, 1 4, 1.32 0",
		stretch: ".75 .97, .98 .86, 1.12 1.08 quadOut, 1.32 1.04, 1.39 .86 quadOut, 1.9 1 wobble",
		head: ".3 -13 backOut, .7 -13, .95 10 backOut, 1.3 8, 1.6 0",
		swing: ".35 -14, .75 -14, 1 14, 1.3 0",
	},
	run: {
		length: 0.36,
		loop: true,
		y: ".04 0, .18 30 quadOut, .32 0 quadIn",
		tilt: "0 6, .14 17, .32 5, .36 6",
		stretch: "0 .86, .1 1.1 quadOut, .3 1.06, .36 .86 quadOut",
	},
	jump1: {
		length: 0.95,
		events: { jump1start: 0.1, jump1over: 0.5 },
		lands: 0.5,
		y: ".1 0, .3 80 quadOut, .5 0 quadIn",
		tilt: ".1 -7 quadOut, .2 16, .44 -5, .57 8 quadOut, .95 0 wobble",
		stretch: ".09 .78 quadOut, .16 1.17 quadOut, .3 1.02, .49 1.1, .55 .75 quadOut, .95 1 wobble",
		swing: ".1 20, .25 -16, .45 -20, .57 36 quadOut, .95 0 wobble",
	},
	/** A jump backwards, such as the one to the figure's place after an attack. */
	jump2: {
		length: 0.65,
		events: { jump2start: 0.05, jump2over: 0.3 },
		lands: 0.3,
		y: ".05 0, .17 60 quadOut, .3 0 quadIn",
		tilt: ".05 8 quadOut, .14 -16, .3 -6, .36 -14 quadOut, .65 0 wobble",
		stretch: ".05 .82 quadOut, .1 1.14 quadOut, .18 1.02, .29 1.1, .35 .75 quadOut, .65 1 wobble",
		swing: ".16 16, .29 -10, .36 24 quadOut, .65 0 wobble",
	},
	attack: {
		length: 0.9,
		events: { hit: 0.3 },
		x: ".15 15 quadOut, .21 18, .3 -50 quadIn, .43 -54, .62 0",
		y: ".21 0, .26 16, .3 0, .43 0, .53 18 quadOut, .62 0 quadIn",
		tilt: ".15 -15 quadOut, .21 -18, .3 19 quadIn, .43 13, .6 -6, .9 0 wobble",
		stretch: ".15 .86 quadOut, .21 .85, .27 1.18, .33 .85 quadOut, .43 1, .55 1.06, .67 .87 quadOut, .9 1 wobble",
		arc: ".23 0, .29 1, .46 0",
		head: ".28 0, .36 16 quadOut, .6 0",
		swing: ".15 -38 quadOut, .21 -48, .3 86 quadIn, .35 102 quadOut, .43 95, .66 -10, .9 0",
		weaponX: ".15 10, .21 12, .3 4, .43 4, .66 0",
		weaponY: ".15 80 quadOut, .21 86, .3 16 quadIn, .43 16, .66 0",
	},
	skill1: {
		length: 1.15,
		events: { hit: 0.4 },
		y: ".14 0, .28 28 quadOut, .33 28, .39 0 quadIn",
		tilt: ".14 5, .32 -10, .4 9 quadIn, .85 6, 1.15 0",
		stretch: ".13 .8 quadOut, .26 1.15 quadOut, .35 1.12, .44 .8 quadOut, .85 1 wobble",
		swing: ".14 22, .28 -14 backOut, .33 -18, .4 60 quadIn, .85 52, 1.12 0",
		weaponY: ".14 -6, .28 54 quadOut, .33 58, .4 16, .85 16, 1.12 0",
		glow: ".1 0, .34 .7 quadIn, .4 1.2 quadOut, 1.1 0",
	},
	/** A high jump with a hard landing. The default for `skill2` and `skill3`. */
	slam: {
		length: 1.7,
		events: { hit: 0.9 },
		lands: 0.88,
		x: ".34 10, .76 0, .88 -30 quadIn, 1.25 -30, 1.6 0",
		y: ".34 0, .62 96 quadOut, .76 100, .88 0 cubicIn",
		tilt: ".34 -8, .76 -14, .88 8, .95 12 quadOut, 1.6 0 wobble",
		stretch: ".3 .72 quadOut, .44 1.2 quadOut, .7 1, .85 1.16, .94 .66 quadOut, 1.6 1 wobble",
		swing: ".3 -10, .76 -30, .9 22 quadIn, 1.3 16, 1.65 0",
		weaponY: ".3 4, .62 84 backOut, .78 88, .9 0 quadIn",
		weaponX: ".3 26, .62 10, .9 -18, 1.3 -18, 1.65 0",
		glow: ".16 0, .8 .9, .9 1.6 quadOut, 1.5 0",
	},
	hit: {
		moods: [
			[0, "hurt"],
			[0.45, "awake"],
		],
		length: 0.6,
		x: ".05 14 quadOut, .35 0",
		tilt: ".05 -17 quadOut, .6 0 wobble",
		stretch: ".05 .8 quadOut, .5 1 wobble",
		white: "0 .6, .03 .6, .12 0",
		swing: ".07 -36 quadOut, .6 0 wobble",
	},
	stun: {
		moods: [[0, "dizzy"]],
		length: 1.2,
		loop: true,
		tilt: "0 -6, .6 6, 1.2 -6",
		stretch: "0 .95, .3 .9, .6 .95, .9 .9, 1.2 .95",
		head: "0 -2, .2 -12, .8 14, 1.2 -2",
		swing: "0 46",
		weaponY: "0 -12",
	},
	die: {
		moods: [
			[0, "hurt"],
			[0.86, "asleep"],
		],
		length: 1.5,
		x: ".06 12 quadOut, .5 0, .86 -112 quadIn, 1.1 -120",
		tilt: ".07 -17 quadOut, .25 7, .48 -32, .58 -35, .86 -104 quadIn, .96 -94 quadOut, 1.06 -104 quadIn",
		stretch: ".06 .8 quadOut, .3 1.05, .84 1.07, .9 .86 quadOut, 1.3 1 wobble",
		white: "0 .9, .05 .9, .14 0",
		grey: ".85 0, 1.4 1",
		swing: ".58 20, .9 0",
		weaponX: ".6 0, .9 26",
		weaponY: ".6 0, .9 -20",
		alpha: "1 1, 1.5 .4",
	},
	victory: {
		moods: [
			[0.05, "glad"],
			[1.45, "awake"],
		],
		length: 1.7,
		lands: 0.66,
		y: ".16 0, .41 84 quadOut, .66 0 quadIn, .82 0, .97 32 quadOut, 1.12 0 quadIn",
		tilt: ".16 5, .41 0, .82 -6, .97 7, 1.12 0",
		stretch:
			".15 .75 quadOut, .25 1.18 quadOut, .41 1.02, .65 1.1, .72 .76 quadOut, .94 1.1, 1.11 1.04, 1.18 .82 quadOut, 1.7 1 wobble",
		turn: ".18 0, .66 360 line",
		swing: ".15 24, .38 -14 backOut, .98 -20, 1.2 12, 1.6 0",
		weaponY: ".15 -8, .38 52 backOut, 1.15 52, 1.5 0",
		weaponX: ".38 -12, 1.15 -12, 1.5 0",
	},
	show: {
		moods: [
			[0.03, "glad"],
			[0.9, "awake"],
		],
		length: 1.05,
		y: ".1 0, .26 36 quadOut, .42 0 quadIn",
		tilt: ".1 0, .26 8, .42 -6, 1.05 0 wobble",
		stretch: ".06 .8 quadOut, .2 1.14 quadOut, .41 1.05, .49 .8 quadOut, 1.05 1 wobble",
		head: ".45 0, .56 12 quadOut, .75 11, 1.05 0",
		swing: ".1 20, .26 48 quadOut, .4 6, .54 40, .74 0",
		weaponY: ".1 -4, .3 4 quadOut, .55 0 quadIn",
	},
};
