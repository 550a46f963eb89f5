// Effects of hits, and the heads of shots. A hit is drawn for an attacker on the left, with the origin at the left side
// of the target's face.
import { steady } from "../keys";
import type { Part } from "../skeleton";
import * as element from "./elements";
import { pop, shower, spokes } from "./parts";
import { collision, impact } from "./strikes";

/**
 * The point that an arrow hits: 16 to the right of the origin and 62 below it, since y grows
 * upwards. In "Hit/arrow" `at` follows `...part`, so it replaces any place that `impact` has set.
 * The shaft's pivot [1, 0.5] is the middle of its right end, so the tip stays on this point while
 * the shaft swings and settles at -8 degrees. Its `x` is added to this place: the tip comes from
 * 16 - 70 = -54 and arrives after 0.03 seconds. The `CHEST` of the great skills has another
 * origin, so the two can't be swapped.
 */
const CHEST: Part["at"] = [16, -62];

/** Small things that are thrown up and fall. */
const spray = (picture: Part["picture"] & {}, n: number, size: number, reach: number, more?: Part) =>
	shower(picture, n, size, reach, 0.4, { fan: [20, 160], y: "0 0, .12 24 quadOut, .4 -90 quadIn", ...more });

/** A cut that appears from one end to the other. */
const gash = (angle: number, delay: number): Part[] => [
	{ name: `gash${angle}`, angle },
	{
		picture: element.cut,
		parent: `gash${angle}`,
		size: 360,
		at: [-180, 0],
		pivot: [0, 0.5],
		delay,
		scaleX: "0 0, .06 1 quadOut",
		scaleY: "0 1.3, .14 1, .24 0 quadIn",
	},
];

/**
 * Three talon marks side by side, at x = -28, 20 and 68, with a larger one in the middle. The
 * pivot lies on the upper edge of the picture, so `scaleY` draws each mark from the top down, as
 * if a paw tore through. Each starts 0.025 seconds after the one to its left. Key times count from
 * a part's `delay`, so the last mark starts at 0.05 and has narrowed to nothing at 0.05 + 0.34 =
 * 0.39. That is just within the 0.4 seconds of the orb in "Hit/dark" and the spray in "Hit/blood".
 */
const claws = (picture: Part["picture"]): Part[] =>
	[-48, 0, 48].map((x, i) => ({
		picture,
		size: i === 1 ? 78 : 64,
		at: [x + 20, 100],
		pivot: [0.7, 0],
		delay: i * 0.025,
		scaleY: "0 0, .08 1 quadOut",
		scaleX: ".2 1, .34 0 quadIn",
	}));

/**
 * One half of a bite. `side` is 1 for the upper jaw and -1 for the lower one. It turns the picture
 * over through `scaleY` and also mirrors the way, so one picture serves for both. The upper jaw
 * drops from 110 to 30 in 0.09 seconds and springs back to 38, while the lower one goes from -110
 * to -30 and -38. Other values of `side` would stretch the fangs as well as move them. "Hit/bite"
 * delays its impact by 0.08 seconds, so that the burst begins as the jaws meet. Shrinking uses
 * `scale`, which leaves the flip in `scaleY` alone.
 */
const jaw = (side: number): Part => ({
	picture: element.fangs,
	size: 190,
	scaleY: side,
	y: `0 ${side * 110}, .09 ${side * 30} quadIn, .13 ${side * 38}`,
	scale: ".22 1, .3 0",
});

/** Returns the parts of a hit, by the effect's name. `colour` comes from the effect's row in the catalogue. */
export const hits: Record<string, ((colour: string) => Part[]) | undefined> = {
	"Hit/slash": () => [...impact("#ff9d2e", 120, 0.22), ...gash(-38, 0), ...gash(24, 0.06)],
	"Hit/punch": () => [spokes("#ffffff", 8, 170, 0.22), ...impact("#ff9d2e", 220, 0.28), collision(110, 0.26)],
	"Hit/bite": () => [...impact("#ff4d4d", 150, 0.2).map((part) => ({ ...part, delay: 0.08 })), jaw(-1), jaw(1)],
	"Hit/arrow": () => [
		...impact("#ffd86b", 110, 0.16).map((part) => ({ ...part, at: CHEST })),
		{
			picture: element.shaft,
			size: 190,
			at: CHEST,
			pivot: [1, 0.5],
			x: "0 -70, .03 0",
			angle: ".03 -8, .06 -24, .1 0, .14 -14, .18 -8",
			alpha: ".2 1, .25 0",
		},
	],
	"Hit/fire": () => [
		{ picture: element.fireball, size: 190, scale: "0 .3, .07 1 quadOut, .2 0 quadIn" },
		{
			picture: element.flame,
			size: 104,
			n: 4,
			every: 0.03,
			spread: [170, 30],
			at: [0, -108],
			pivot: [0.5, 0.95],
			y: "0 0, .31 90 quadIn",
			scale: pop(0.31),
			scaleY: "0 .6, .12 1.3, .2 1, .31 1.5",
		},
	],
	"Hit/ice": () => [
		{
			picture: element.shard,
			size: 66,
			n: 6,
			fan: [0, 300],
			aim: true,
			angle: -90,
			out: 46,
			scale: "0 .2, .06 1 backOut, .14 1, .141 0",
		},
		...impact("#8fe3ff", 90, 0.16),
		shower(element.shard, 10, 34, 170, 0.26, { delay: 0.14, angle: steady(0.26, 0, 300), y: "0 0, .26 -60 quadIn" }),
	],
	"Hit/water": () => [
		{
			picture: element.splash,
			size: 230,
			at: [0, -108],
			pivot: [0.5, 0.95],
			scaleY: "0 .1, .1 1.1 quadOut, .32 0 quadIn",
			scaleX: "0 .5, .32 1.25 quadOut",
		},
		spray(element.drop, 8, 38, 170, { angle: 0 }),
	],
	"Hit/wind": () =>
		[0, 1, 2].map((i) => ({
			picture: element.gust,
			size: 130 - i * 16,
			pivot: [0.1, 0.5],
			delay: i * 0.03,
			angle: `0 ${i * 120}, .34 ${i * 120 - 420} quadOut`,
			scale: pop(0.34),
		})),
	"Hit/earth": () => [
		{ picture: element.smoke, size: 120, n: 3, spread: [170, 10], at: [0, -92], delay: 0.08, scale: pop(0.32) },
		{
			picture: element.rock,
			size: 150,
			x: "0 -70, .08 0 quadIn",
			y: "0 130, .08 10 quadIn",
			scaleY: ".08 1, .12 .75",
			scale: ".14 1, .16 0",
		},
		shower(element.rock, 6, 56, 150, 0.27, { delay: 0.13, fan: [10, 170], y: "0 0, .27 -100 quadIn" }),
	],
	"Hit/light": () => [
		{ picture: element.spark, size: 170, angle: 45, scale: pop(0.3) },
		{ picture: element.spark, size: 290, scale: "0 .1, .07 1 quadOut, .2 .85, .36 0 quadIn" },
		shower(element.spark, 5, 46, 150, 0.4, { angle: 0 }),
	],
	"Hit/dark": () => [
		{
			picture: element.voidOrb,
			size: 170,
			scale: "0 1.3, .1 .9, .26 .8, .4 0 backIn",
			alpha: "0 0, .05 1",
			angle: steady(0.4, 0, 400),
		},
		...claws(element.darkTalon),
	],
	"Hit/thunder": (colour) => [
		...impact(colour, 150, 0.3),
		{
			picture: element.bolt,
			size: 96,
			pivot: [0.3, 0.98],
			alpha: "0 1, .08 1, .09 0, .13 0, .14 1, .26 1, .27 0",
			scaleX: ".1 1, .101 -1",
		},
		shower(element.bolt, 5, 26, 140, 0.34, { delay: 0.06, aim: true, angle: 90 }),
	],
	"Hit/blood": () => [...claws(element.redTalon), spray(element.bloodDrop, 6, 36, 150, { angle: 0 })],
	"Hit/poison": () => [
		{ picture: element.fumes, size: 150, n: 2, spread: [90, 20], at: [0, -40], every: 0.04, scale: pop(0.36) },
		{
			picture: element.blister,
			size: 56,
			n: 6,
			every: 0.025,
			spread: [160, 60],
			y: "0 -20, .27 110 quadOut",
			scale: "0 .2, .22 1, .26 1.4, .27 0",
		},
	],
	"Hit/arcane": () => [
		{
			picture: element.runes,
			size: 220,
			angle: steady(0.4, 0, -90),
			scale: "0 1.4, .1 1 quadOut, .28 1, .4 0 backIn",
			alpha: "0 0, .05 1",
		},
		{ picture: element.charm, size: 110, scale: pop(0.3) },
		shower(element.charm, 5, 44, 160, 0.3, { delay: 0.1 }),
	],
};

/** The head of a shot, by the effect's name. `angle` makes it point forward. Heads without an `angle` spin. */
export const shots: Record<string, Part | undefined> = {
	"Fly/fire": { picture: element.flame, size: 84, angle: 90 },
	"Fly/ice": { picture: element.shard, size: 56, angle: -90 },
	"Fly/water": { picture: element.drop, size: 70, angle: 90 },
	"Fly/blood": { picture: element.bloodDrop, size: 64, angle: 90 },
	"Fly/wind": { picture: element.gust, size: 92, angle: 0 },
	"Fly/thunder": { picture: element.bolt, size: 48, angle: 90 },
	"Fly/earth": { picture: element.rock, size: 84 },
	"Fly/light": { picture: element.spark, size: 124 },
	"Fly/dark": { picture: element.voidOrb, size: 84 },
	"Fly/poison": { picture: element.blister, size: 72 },
	"Fly/arcane": { picture: element.charm, size: 92 },
};
