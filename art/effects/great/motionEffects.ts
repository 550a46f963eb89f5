// The effects of ordinary skills. They move the drawing that the effect has in the catalogue. Only `gather` shows light
// instead, below a hero who uses a special skill (see skillParts.ts).
import type { effects } from "../../../catalogue";
import { darker } from "../../colour";
import type { Look } from "../../drawing";
import { steady } from "../../keys";
import type { Part } from "../../skeleton";
import { pop, wave } from "../parts";
import { beam, glow, streak, twinkle } from "../pieces";
import { burst, CHEST, FLOOR, picturesOf, pillars, ripples, STRIKE, tossed } from "./skillParts";

type Row = (typeof effects.effects)[number];

/** Returns the effect's drawing with a dark edge, because the map behind it isn't darkened. */
const thingOf = ({ name, drawing: [drawing], colour }: Row, look?: Look) =>
	picturesOf(name.replace(/^.*\//, ""))(drawing, 220, look, darker(colour, 0.6));
const rings = (colour: string): Part => ripples(colour, { size: 520 });
const bits = (row: Row, n = 6) => tossed(thingOf(row), n, 56, { out: "0 60, .6 250 cubicOut" });

/** The parts of an effect, by the catalogue's `motion`. */
export const motionEffects: Record<string, (row: Row) => Part[]> = {
	/** Light gathers under the figure that uses a special skill, and shoots up. */
	gather: ({ colour }) => [
		{
			picture: glow,
			add: true,
			tint: colour,
			size: [420, 170],
			scale: `0 1.5, ${STRIKE} .6 quadIn, .5 1.3 quadOut`,
			alpha: `0 0, ${STRIKE} 1, .9 0`,
		},
		{
			picture: beam,
			add: true,
			tint: colour,
			size: [250, 470],
			pivot: [0.5, 0.94],
			delay: STRIKE - 0.1,
			scaleY: "0 0, .12 1 quadOut",
			scaleX: "0 1, .5 .2 quadIn",
			alpha: ".12 1, .5 0",
		},
		{ name: "ground", scaleY: 0.36 },
		wave(colour, 420, STRIKE, {
			parent: "ground",
			n: 2,
			every: 0.12,
			scale: `0 1.2, ${STRIKE} .2 quadIn`,
			alpha: `0 0, .1 1, ${STRIKE} 1`,
		}),
		{
			picture: twinkle,
			add: true,
			tint: colour,
			size: 52,
			n: 12,
			every: 0.02,
			fan: [0, 330],
			at: [0, 70],
			out: "0 260, .3 0 quadIn",
			scale: "0 .3, .1 1, .28 .8, .3 0",
		},
	],
	/** A tool comes down on the target. In its drawing, the head must be at the upper left. */
	swing: (row) => [
		rings(row.colour),
		...burst(row.colour, 290),
		{
			picture: thingOf(row, { flip: true }),
			size: 380,
			pivot: [0.08, 0.92],
			at: [-230, FLOOR - 20],
			angle: `0 20, .22 66 quadOut, .3 70, ${STRIKE} -24 cubicIn, .48 -18, .66 -22`,
			scale: "0 0, .14 1 backOut, .66 1, .78 0 backIn",
		},
		bits(row),
	],
	/** The drawing strikes the target once. */
	smash: (row) => [
		rings(row.colour),
		...burst(row.colour, 280),
		{
			picture: thingOf(row),
			size: 300,
			pivot: [0.5, 0.8],
			at: [0, FLOOR + 30],
			x: `0 -300, .22 -180 quadOut, ${STRIKE} 0 quadIn`,
			y: `0 60, .22 210 quadOut, ${STRIKE} 0 quadIn`,
			angle: `0 0, .22 42 quadOut, .28 46, ${STRIKE} -24 quadIn`,
			scale: "0 0, .14 1 backOut, .64 1, .76 0 backIn",
			scaleY: `${STRIKE} 1, .45 .76 quadOut, .54 1.06, .6 1`,
		},
		bits(row),
	],
	/** The drawing sweeps over the targets, from the attacker's side to the other. */
	sweep: (row) => [
		{ name: "way", at: [0, FLOOR + 40], x: "0 -560, .2 -330 quadOut, .6 380 quadInOut" },
		{
			picture: streak,
			tint: row.colour,
			parent: "way",
			size: [420, 90],
			pivot: [1, 0.5],
			alpha: "0 0, .24 .9, .5 .9, .62 0",
		},
		{
			picture: thingOf(row),
			parent: "way",
			size: 320,
			angle: "0 -30, .2 -40, .32 34, .44 -34, .56 30",
			scale: "0 0, .14 1 backOut, .56 1, .66 0",
		},
		...[-170, 0, 170].flatMap((x, i) => burst(row.colour, 170, STRIKE - 0.06 + i * 0.08, [x, FLOOR + 60])),
		bits(row),
	],
	/** Nine copies of the drawing fall on the targets. */
	hail: (row) => [
		{
			picture: thingOf(row),
			size: 150,
			n: 9,
			every: 0.03,
			spread: [480, 200],
			at: [0, FLOOR + 20],
			delay: STRIKE - 0.24,
			x: "0 -190, .24 0 line",
			y: "0 520, .24 0 quadIn, .32 46 quadOut, .42 0 quadIn",
			angle: steady(0.42, 70, -20),
			scale: "0 .7, .24 1, .36 1, .46 0",
		},
		{
			picture: streak,
			tint: row.colour,
			size: [190, 22],
			angle: -66,
			n: 9,
			every: 0.03,
			spread: [480, 200],
			at: [-40, FLOOR + 120],
			pivot: [1, 0.5],
			delay: STRIKE - 0.24,
			x: "0 -190, .24 0 line",
			y: "0 520, .24 0 quadIn",
			alpha: ".2 .8, .26 0",
		},
		rings(row.colour),
	],
	/** The drawing appears large and shrinks onto the target. */
	snare: (row) => [
		{
			picture: thingOf(row),
			size: 290,
			at: CHEST,
			scale: `0 2.6, ${STRIKE} 1 cubicIn, .46 1.18 quadOut, .54 1, .76 1, .88 0 backIn`,
			angle: `0 -150, ${STRIKE} 0 quadIn`,
			alpha: "0 0, .2 .85, .4 1, .7 .9",
		},
		...burst(row.colour, 210).map((part) => ({ ...part, scaleX: 1.5 })),
		rings(row.colour),
	],
	/** For skills that heal: the drawing swings above the targets, and small copies rise. */
	cheer: (row) => [
		pillars(row.colour, 3, { size: [90, 520], spread: [260, 60] }),
		{
			picture: thingOf(row),
			size: 250,
			at: [0, FLOOR + 270],
			angle: "0 -24, .14 22, .28 -22, .42 20, .56 -16, .7 10, .84 0",
			scale: `0 0, .2 1 backOut, ${STRIKE} 1, .47 1.2 quadOut, .6 1, .8 1, .95 0 backIn`,
		},
		{
			picture: thingOf(row),
			size: 64,
			n: 8,
			every: 0.05,
			spread: [330, 80],
			at: [0, FLOOR + 10],
			delay: STRIKE - 0.1,
			y: "0 0, .55 200 quadOut",
			scale: pop(0.55),
		},
		rings(row.colour),
	],
};
