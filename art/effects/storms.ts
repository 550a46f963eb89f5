import { lighter } from "../colour";
import { steady, sway } from "../keys";
import type { Part } from "../skeleton";
import { blurred, linear, path, stroke } from "../svg";
import { comeAndGo, flash, glitter, pop, shower, wave } from "./parts";
import { beam, dot, drawn, glow, piece, puff, ring, twinkle } from "./pieces";

// What a great skill does to a whole side of the field. It strikes after 0.2 seconds and is over after 0.8.

const FLOOR = -110;
/** Seven places on the ground, one after the other. */
const field: Part = { n: 7, every: 0.04, spread: [560, 220], at: [0, FLOOR] };
const struck: Part = { ...field, delay: 0.14 };
const STANDS = [0.5, 0.95] as const;

const lit = (tint: string, most = 0.55): Part => ({
	picture: glow,
	tint,
	size: [1000, 460],
	at: [0, FLOOR],
	alpha: comeAndGo(0.8, most),
});
const ripples = (tint: string) => wave(tint, 280, 0.36, { ...struck, scaleY: 0.35 });
const whirl = (tint: string, size: number, degrees: number): Part[] => [
	{ name: "floor", at: [0, FLOOR], scaleY: 0.38 },
	{
		picture: drawn("battle", "cyclone", 200, { silhouette: "#ffffff" }),
		parent: "floor",
		tint,
		size,
		alpha: 0.75,
		angle: steady(0.8, 0, degrees),
		scale: pop(0.8),
	},
];

const icicles = piece("battle", "icicles", [128, 160], () =>
	[
		[28, 66, -22],
		[100, 54, 20],
		[64, 4, 0],
	]
		.map(([x, top, lean]) => {
			const [foot, tip] = [x - lean * 0.6, `${x + lean} ${top}`];
			return (
				path(`M${foot - 24} 146L${tip}L${foot + 24} 146L${foot} 157Z`, linear(["#d8f6ff", "#4aa8f0"])) +
				path(`M${foot - 24} 146L${tip}L${foot} 157Z`, linear(["#ffffff", "#9fe0ff"]))
			);
		})
		.join(""),
);

const ZIGZAG = "M52 14L30 92L62 110L26 206L60 222L44 306";
const bolt = piece(
	"battle",
	"bolt",
	[96, 320],
	() => blurred(4, path(ZIGZAG, "none", stroke("#ffc21f", 15))) + path(ZIGZAG, "none", stroke("#fffbe0", 6)),
);

const spout = piece("battle", "spout", [96, 200], () =>
	[
		path("M14 196Q38 130 24 44H72Q58 130 82 196Z", linear(["#bfeaff", "#3f9cf5e0", "#3f9cf540"])),
		path("M42 176Q46 120 40 60M57 150Q54 110 58 66", "none", stroke("#ffffffa0", 3)),
		path("M16 56A14 14 0 0 1 16 28A20 20 0 0 1 50 16A17 17 0 0 1 78 28A14 14 0 0 1 80 56Q48 68 16 56Z", "#f2fbff"),
	].join(""),
);

/** By the effect's name. The elements that are not here rain down. */
export const storms: Record<string, ((colour: string) => Part[]) | undefined> = {
	"Big/ice": (colour) => [
		lit(colour),
		ripples("#ffffff"),
		{
			picture: icicles,
			size: 170,
			pivot: STANDS,
			...struck,
			scaleY: "0 0, .09 1 backOut, .3 1, .42 0 quadIn",
			scaleX: "0 .5, .09 1, .3 1, .42 .6",
		},
		shower(drawn("battle", "snowflake"), 10, 56, 380, 0.55, { delay: 0.22, fan: [10, 170], at: [0, FLOOR] }),
	],
	"Big/water": (colour) => [
		lit(colour),
		ripples("#dff4ff"),
		{
			picture: spout,
			size: 140,
			pivot: STANDS,
			...struck,
			scaleY: "0 0, .12 1 backOut, .26 .92, .42 0 quadIn",
			scaleX: "0 .6, .12 1, .42 1.25",
		},
		{
			picture: drawn("battle", "droplet"),
			size: 42,
			...struck,
			n: 14,
			every: 0.018,
			spread: [660, 220],
			y: "0 160, .14 300 quadOut, .42 60 quadIn",
			scale: pop(0.42),
		},
	],
	"Big/wind": (colour) => [
		lit(colour, 0.4),
		...whirl(colour, 720, -420),
		{
			picture: drawn("battle", "tornado", 200, { tint: "#7fe8c0", lightness: 1.15 }),
			size: 300,
			pivot: STANDS,
			n: 3,
			every: 0.07,
			spread: [380, 180],
			at: [0, FLOOR],
			x: sway(0.66, -70, 70),
			angle: "0 -8, .16 8, .33 -8, .5 8, .66 -8",
			scale: pop(0.66),
			alpha: 0.85,
		},
		shower(drawn("battle", "leaf-fluttering-in-wind"), 9, 64, 400, 0.6, { delay: 0.15, angle: steady(0.6, 0, 500) }),
	],
	"Big/light": (colour) => [
		lit(colour, 0.7),
		ripples("#fff6d0"),
		...[colour, "#ffffff"].map(
			(tint, i): Part => ({
				picture: beam,
				tint,
				size: [220 - i * 130, 620],
				pivot: [0.5, 0.9],
				...struck,
				scaleX: "0 0, .08 1 backOut, .26 .9, .42 0 quadIn",
			}),
		),
		{ picture: drawn("battle", "sun", 128), size: 170, at: [0, 230], scale: pop(0.8), angle: steady(0.8, 0, -90) },
		glitter("#ffffff", 8, [600, 320], 0.2, { size: 54 }),
	],
	"Big/dark": (colour) => [
		lit("#1a0838", 0.95),
		...whirl(colour, 780, 300),
		wave(lighter(colour, 0.4), 900, 0.3, { at: [0, FLOOR], scaleY: 0.38, scale: "0 1, .3 .1 quadIn" }),
		flash(colour, 620, 0.4, { delay: 0.2, at: [0, FLOOR + 60] }),
		shower(drawn("battle", "bat", 96, { tint: "#7a4ad8" }), 10, 110, 420, 0.58, {
			delay: 0.2,
			at: [0, FLOOR],
			fan: [15, 165],
			angle: sway(0.58, -16, 16),
			scaleY: "0 1, .1 .6, .2 1, .3 .6, .4 1, .5 .6",
		}),
	],
	"Big/thunder": (colour) => [
		lit(colour),
		ripples(colour),
		{
			picture: bolt,
			size: [130, 420],
			pivot: [0.46, 0.96],
			...struck,
			alpha: "0 1, .08 1, .1 .3, .14 1, .3 0",
			scaleX: "0 1, .1 1, .101 -1",
		},
		flash("#fff6d0", 240, 0.3, struck),
		{ picture: puff, tint: "#6a68a8", size: 250, n: 6, spread: [600, 90], at: [0, 330], scale: pop(0.8) },
	],
	"Big/blood": (colour) => [
		lit(colour),
		ripples(colour),
		{
			picture: drawn("battle", "rose", 128),
			size: 190,
			pivot: STANDS,
			...struck,
			scale: pop(0.42),
			angle: "0 -30, .42 0 wobble",
		},
		shower(dot, 16, 22, 400, 0.55, { tint: colour, delay: 0.22, scaleY: 0.55, angle: steady(0.55, 0, 400) }),
	],
	"Big/poison": (colour) => [
		lit(colour),
		...["#7a4ab8", colour].map(
			(tint, i): Part => ({
				picture: puff,
				tint,
				size: 280 - i * 60,
				...field,
				every: 0.025,
				delay: i * 0.05,
				y: steady(0.6, 10, 90 - i * 40),
				scale: "0 .2, .25 1 quadOut, .6 1.25",
				alpha: comeAndGo(0.6, 0.75),
			}),
		),
		{
			picture: ring,
			tint: lighter(colour, 0.5),
			size: 52,
			...struck,
			n: 12,
			every: 0.02,
			y: "0 30, .42 240 quadOut",
			scale: "0 .2, .34 1, .42 1.6",
			alpha: ".34 1, .42 0",
		},
		shower(twinkle, 6, 30, 300, 0.5, { tint: colour, delay: 0.2 }),
	],
};
