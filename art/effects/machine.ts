/*
 * Draws the capsule machines and animates them as they enter, shake, leave and stand idle. Each
 * row of `machines` passes through `machine`, which builds the pictures and hangs the capsules,
 * glass, lid, housing and crank on the globe. The globe hangs on the foot, so the motions in
 * `standing` carry the whole machine, while capsules, lid and crank add movements of their own.
 * Heroes and places in the globe are matched by their index.
 */
import { darker, lighter } from "../colour";
import { drawing } from "../drawing";
import { heroHead } from "../figures/stills";
import { sway } from "../keys";
import type { Recipe, Svg } from "../Recipe";
import { loop, type Motion, type Part, skeleton } from "../skeleton";
import { circle, clipped, ellipse, linear, moved, path, radial, rect, stroke } from "../svg";
import { glitter } from "./parts";
import { glow, piece } from "./pieces";

/**
 * A gradient from left to right with its brightest stop at 0.36, which makes flat shapes look
 * round.
 */
const across = (colour: string) =>
	linear([darker(colour, 0.25), [0.18, colour], [0.36, lighter(colour, 0.45)], [0.7, colour], darker(colour, 0.4)], {
		x2: 1,
		y2: 0,
	});

/** The lower part of a capsule of radius 50 around 0, 0. `capsuleLid` is the upper part. */
export const capsuleCup = (colour: string): Svg =>
	path("M-48 14Q0 34 48 14A50 50 0 0 1 -48 14Z", linear([lighter(colour, 0.45), colour]), stroke("#fff", 2.5));
/**
 * Both halves share the ends -48, 14 and 48, 14, which lie exactly 50 from the middle. The cup
 * takes the short arc below and the lid the long one above, so they close without a gap. The
 * default fill is translucent to keep the content visible.
 */
export const capsuleLid = (fill = "#ffffff38"): Svg =>
	path("M-48 14Q0 34 48 14A50 50 0 1 0 -48 14Z", fill, stroke("#ffffffd0", 2.5)) +
	path("M-38 -14A41 41 0 0 1 -10 -39", "none", stroke("#ffffffe0", 6));

/**
 * Chosen by the remainder of the hero's id, so a hero has the same colour in every machine: 203002
 * % 5 = 2 gives the red cup.
 */
const cups = ["#ffb746", "#62a8ff", "#ff6f70", "#6fdc78", "#c07bff"];

/**
 * The name holds only the id, because nothing else changes the drawing. The head lies between the
 * disc and the cup, so it seems to sit inside.
 */
const capsule = (id: number) =>
	piece("summon", `capsule${id}`, 104, () =>
		moved(
			52,
			52,
			circle(0, 0, 50, "#b9a8f0e0"),
			heroHead(id, 0, -4, 84, 42),
			capsuleCup(cups[id % cups.length]),
			capsuleLid("#ffffff14"),
		),
	);

/**
 * Nearly clear up to 0.7 of the radius, since this glass is laid over the capsules.
 */
const globe = piece(
	"summon",
	"globe",
	368,
	() =>
		circle(184, 184, 178, radial([[0.7, "#ffffff08"], "#ffffff50"]), stroke("#ffffffc0", 4)) +
		path("M46 124A152 152 0 0 1 136 42", "none", stroke("#ffffffd0", 15)) +
		circle(37, 156, 8, "#ffffffd0"),
);

/**
 * The middle of the bar, 35 + 13 = 48, is the middle of the picture, so the crank turns around its
 * knob.
 */
const crank = piece(
	"summon",
	"crank",
	96,
	() =>
		rect(4, 38, 88, 26, 13, "#5a2c0a80") +
		rect(4, 35, 88, 26, 13, linear(["#fffaf0", "#ffdf9a"])) +
		circle(48, 48, 7, "#c8701c"),
);

/** The body of the machine. The middle of its globe is 0, 0. */
function housing(colour: string, trim: string, emblem: string): Svg {
	const hatch = "M16 292V240A48 48 0 0 1 112 240V286Q60 298 16 292Z";
	// Also serves to clip the curve below, whose ends at 170 reach past the shell's edge, about
	// 165 at that height.
	const shell = path("M-152 118Q0 176 152 118L186 300Q0 346 -186 300Z", across(colour));
	return [
		ellipse(0, 330, 205, 34, radial([[0.6, "#0a0d2a80"], "#0a0d2a00"])),
		shell,
		clipped(shell, path("M-170 190Q0 240 170 190", "none", stroke("#ffffff50", 3))),
		path("M-152 118Q0 176 152 118", "none", stroke("#fff", 6)),
		path("M-194 292Q0 342 194 292V318Q0 372 -194 318Z", across(trim)),
		circle(-78, 244, 46, "#141a4040"),
		circle(-78, 240, 44, "#fff6dc"),
		circle(-78, 240, 35, across(trim)),
		path(hatch, linear([darker(colour, 0.9), darker(colour, 0.6)]), stroke("#fff6dc", 7)),
		circle(0, 176, 27, "#fff6dc", stroke(trim, 4)),
		drawing(emblem, 0, 176, 38),
	].join("");
}

const lid = (trim: string): Svg =>
	circle(80, 20, 18, across(trim)) + path("M10 66L20 46Q80 22 140 46L150 66Q80 44 10 66Z", across(trim));

/** The places of the capsules in the globe, from back to front: x, y and angle. */
const heap = [
	[-8, 58, -8],
	[-92, 24, 14],
	[80, 30, -16],
	[-46, -6, 6],
	[38, -10, -10],
	[-124, -46, 20],
	[122, -40, -18],
	[-2, -66, 4],
	[-72, -88, -12],
	[72, -90, 14],
];

/**
 * The keys become part of the recipe names. Each row needs ten heroes, one for each place in
 * `heap`, and the first ones lie at the back.
 */
const machines = {
	PuTong: {
		colour: "#62a8ff",
		trim: "#3a4fc0",
		emblem: "scroll",
		heroes: [203002, 201002, 303002, 203001, 103001, 202001, 303003, 203003, 204003, 503001],
	},
	YouQing: {
		colour: "#ff8fb8",
		trim: "#d0407c",
		emblem: "red-heart",
		heroes: [304002, 404001, 204001, 304001, 104003, 303002, 504002, 304003, 201002, 203001],
	},
	GaoJi: {
		colour: "#ffb746",
		trim: "#e8483f",
		emblem: "glowing-star",
		heroes: [105004, 205004, 405008, 305006, 405007, 105007, 505008, 205010, 305007, 405006],
	},
	XianZhi: {
		colour: "#a070f0",
		trim: "#f0b040",
		emblem: "crystal-ball",
		heroes: [405009, 505004, 405008, 505003, 405007, 505008, 405006, 505007, 405004, 505009],
	},
};

/**
 * These act on the foot, so the machine squashes against the ground. It lands at 0.22, and the
 * capsules and the lid jump just after that.
 */
const standing: Record<string, Motion> = {
	enter: {
		y: "0 260, .22 0 quadIn",
		alpha: "0 0, .1 1",
		scaleY: "0 1.08, .22 1.08, .29 .88 quadOut, .9 1 wobble",
		scaleX: "0 .94, .22 .94, .29 1.08 quadOut, .9 1 wobble",
	},
	take: {
		angle: ".1 0, .2 2.5, .3 -2.5, .4 3, .5 -3, .6 2, .7 0",
		scaleY: ".6 1, .75 .9 quadOut, .85 1.02",
		scaleX: ".6 1, .75 1.06 quadOut, .85 1",
	},
	out: { scaleY: ".08 .92, .3 1.1", scale: ".08 1, .3 .6 quadIn", alpha: ".1 1, .3 0" },
};

/** A capsule machine, about 390 wide and 580 high. Its middle is at the origin. */
function machine([name, { colour, trim, emblem, heroes }]: [string, (typeof machines)["GaoJi"]]): Recipe[] {
	// The remainders of `i` vary times and directions, so that the capsules don't move in step. In
	// `take`, low ones are thrown higher: y = -90 rises by 60 + 31.5 = 91.5, but y = 58 by only
	// 39.7. In `idle` the last one starts at 1.8 and rests at 2.8, before the loop of 3 seconds
	// ends.
	const capsules = heap.map(
		([x, y, angle], i): Part => ({
			picture: capsule(heroes[i]),
			parent: "globe",
			size: 94,
			at: [x, y],
			angle,
			during: {
				enter: {
					y: `.24 0, ${0.42 + (i % 3) * 0.02} ${42 + y * 0.3} quadOut, ${0.85 + (i % 4) * 0.06} 0 bounceOut`,
					angle: `.24 0, .5 ${i % 2 ? 30 : -30}, 1.1 0 backOut`,
				},
				take: {
					y: `${0.02 * (i % 4)} 0, .2 ${60 - y * 0.35} quadOut, .38 0 quadIn, ${0.52 + (i % 3) * 0.03} ${75 - y * 0.4} quadOut, .85 0 bounceOut`,
					x: `0 0, .25 ${-x * 0.3}, .55 ${i % 2 ? 18 : -18}, .85 0`,
					angle: `0 0, .85 ${i % 2 ? 360 : -360} quadOut`,
				},
				idle: { angle: `${i * 0.2} 0, ${i * 0.2 + 0.15} 10, ${i * 0.2 + 1} 0 wobble` },
			},
		}),
	);
	// The order sets what covers what: capsules, glass, lid, housing, crank. The housing's picture
	// shows heights 108 to 368 below the globe's middle, so its own middle belongs at -238. The
	// crank's turns end at 0, which is its resting angle of 28.
	return skeleton(`uispine/ZhaoHuan_${name}`, { enter: 1.1, take: 0.85, out: 0.3, idle: loop(3) }, [
		{ name: "foot", at: [0, -280], during: standing },
		{ name: "globe", parent: "foot", at: [0, 345], picture: glow, tint: lighter(colour, 0.3), size: 560 },
		...capsules,
		{ picture: globe, parent: "globe" },
		{
			picture: piece("summon", `lid${name}`, [160, 70], () => lid(trim)),
			parent: "globe",
			at: [0, 186],
			during: { enter: { y: ".26 0, .42 26 quadOut, .7 0 bounceOut" } },
		},
		{
			picture: piece("summon", `housing${name}`, [420, 260], () => moved(210, -108, housing(colour, trim, emblem))),
			parent: "globe",
			at: [0, -238],
		},
		{
			picture: crank,
			parent: "globe",
			at: [-78, -240],
			angle: 28,
			during: {
				enter: { angle: "0 360, .3 360, 1 0 backOut" },
				take: { angle: "0 720, .75 0 backOut" },
				idle: { angle: sway(3, 0, -10) },
			},
		},
		glitter("#ffffff", 4, [300, 260], 3, { parent: "globe", at: [0, 30], only: ["idle"] }),
	]);
}

export const summonMachines = () => Object.entries(machines).flatMap(machine);
