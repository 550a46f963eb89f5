/*
 * Assembles the effects of the summon screens: the capsule that leaps out and bursts, the reveal
 * and idle effects of cards, the dealt fan, and the light around them. Tables map names to parts,
 * and `summonEffects` turns each entry into a skeleton, next to those from the machine and the
 * wheel. The capsule's animation is split over three skeletons, for the back, the middle and the
 * front, which stay in step because their keys are derived from `OPENS`. Looping effects need
 * parts whose cycles fit the loop's length.
 */
import { FAN_RADIUS } from "../../assets/Script/configs/sharedNumbers";
import { drawing } from "../drawing";
import { steady, sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { blurred, linear, moved, rect, stroke } from "../svg";
import { fateWheel } from "./fateWheel";
import { capsuleCup, capsuleLid, summonMachines } from "./machine";
import { blast, comeAndGo, confetti, flash, glitter, pop, shower, spokes, sunburst, wave } from "./parts";
import { beam, confetto, dot, GOLD, glow, piece, puff, star, streak, twinkle } from "./pieces";

const R = "#62a8ff";
const SR = "#c07bff";
/**
 * Colours the capsule's cup, the pillar of `ssr_zhong` and the glow of `heroHalo`. The bursts and
 * the halo for `ssr` take `GOLD` instead.
 */
const SSR = "#ffb746";

/** In seconds: the length of the animation for a summon. The capsule opens at `OPENS`. */
const DRAW = 2;
/**
 * Key times in `draw` ascend only while this is between 1.33 and 1.7: the squash at `OPENS - 0.03`
 * follows a key at 1.3, and the fade from `OPENS + 0.2` has to start before `DRAW - 0.1`.
 */
const OPENS = 1.45;

/**
 * Moves a drawing made around the origin to the middle of its 104-pixel picture. Lid and cup share
 * that frame, so they fit together when placed at the same point and size. They are shown at 240,
 * about 2.3 times as large, which is why the density is 3.5 and not the default 1.5.
 */
const half = (name: string, draw: () => string) => piece("summon", name, 104, () => moved(52, 52, draw()), 3.5);
const cup = half("cup", () => capsuleCup(SSR));
const lid = half(
	"lid",
	() => capsuleLid("#ff6f70") + drawing("star", 4, -10, 40, { saturation: 1.4, lightness: 1.15 }),
);

/** A capsule leaps out of the machine's hatch, rattles twice, and bursts. */
const draw: Part[] = [
	{ picture: glow, tint: "#ffffff", add: true, size: 480, alpha: `0 0, .6 0, ${OPENS} 1 quadIn, ${DRAW} 0` },
	spokes("#fff3c4", 12, 380, 0.3, { delay: 0.7, every: 0.04, out: "0 420, .3 120 quadIn" }),
	{
		name: "capsule",
		at: [0, -110],
		x: "0 64, .3 0",
		y: "0 -100, .17 150 quadOut, .3 0 quadIn, .45 70 quadOut, .6 0 quadIn",
		scale: "0 .33, .3 1",
		angle: ".65 0, .72 16, .82 -16, .92 0, 1 0, 1.06 20, 1.14 -20, 1.22 20, 1.3 0",
		scaleY: `.29 1.1, .34 .76 quadOut, .45 1.05, .6 1, .65 .9, .8 1, 1.3 1, ${OPENS - 0.03} .74, ${OPENS + 0.06} 1.1`,
		scaleX: `.29 .92, .34 1.2 quadOut, .45 .97, .6 1, .65 1.08, .8 1, 1.3 1, ${OPENS - 0.03} 1.2, ${OPENS + 0.06} 1`,
		white: `1.2 0, ${OPENS} .8, ${OPENS + 0.15} 0`,
		alpha: `${OPENS + 0.2} 1, ${DRAW - 0.1} 0`,
	},
	...[lid, cup].map((picture, i): Part => {
		// The cup goes the opposite way at 0.6 of the lid's distance. With the values below, the
		// lid ends at x 180, y 300 and -70 degrees, and the cup at x -108, y -180 and 42 degrees.
		const flies = (to: number) => `${OPENS} 0, ${DRAW} ${i ? -to * 0.6 : to} cubicOut`;
		// The 110 cancels the parent's -110, so the resting capsule is centred on the origin. The
		// parent's own origin is then near the capsule's foot, and it squashes and rattles about
		// that point instead of its middle.
		return { picture, parent: "capsule", size: 240, at: [0, 110], x: flies(180), y: flies(300), angle: flies(-70) };
	}),
	...blast("#fff3c4", 900, DRAW - OPENS, { delay: OPENS }),
];

/** A glow around a card of 152 × 236. */
const cardEdge = piece(
	"summon",
	"cardEdge",
	[212, 296],
	() => blurred(8, rect(30, 30, 152, 236, 16, "none", stroke("#fff", 18))),
	1,
);

/**
 * The 2 seconds match `loop(2)`, which plays the idle effects, so the pulse has no jump where the
 * loop starts again.
 */
const halo = (tint: string): Part => ({ picture: cardEdge, tint, alpha: sway(2, 0.8, 1), scale: sway(2, 1, 1.03) });
const cardGlitter = (tint: string, n: number) => glitter(tint, n, [150, 220], 2, { size: 30 });
/**
 * Eight embers, one every 0.25 seconds, fill the 2-second loop, so the stream has no gap. Each
 * lives for 1.4 seconds, so several are in the air at once.
 */
const embers = (tint: string): Part => ({
	picture: dot,
	tint,
	size: 8,
	n: 8,
	every: 0.25,
	spread: [170, 40],
	y: steady(1.4, -110, 60),
	scale: pop(1.4),
});
/**
 * Reaches 480 pixels above the origin and 160 below it, because the pivot is at three quarters of
 * the height. It has closed again at 0.9 seconds, the length of the reveals with an underscore in
 * their name.
 */
const pillar = (tint: string): Part => ({
	picture: beam,
	add: true,
	tint,
	size: [320, 640],
	pivot: [0.5, 0.75],
	scaleX: "0 0, .2 1 backOut, .6 1, .9 0",
	alpha: 0.85,
});

/**
 * The effects that reveal a card. Those with `shang` in their name are drawn in front of the card, and those with
 * `zhong` or `xia` behind it.
 */
const reveals: Record<string, Part[]> = {
	fanpai: [flash("#ffffff", 300, 0.3), shower(twinkle, 6, 30, 150, 0.4)],
	r: blast(R, 300, 0.5),
	sr_shang: [shower(twinkle, 10, 44, 230, 0.8, { tint: "#f0d6ff" })],
	sr_zhong: [pillar(SR), ...blast(SR, 420, 0.7)],
	ssr_shang: [shower(star, 10, 46, 280, 0.9), ...confetti(320, 0.8)],
	ssr_zhong: [pillar(SSR), ...blast(GOLD, 540, 0.8), wave("#ffffff", 680, 0.7, { delay: 0.15 })],
	ssr_xia: [sunburst(GOLD, 720, 0.9, { scale: "0 0, .3 1 backOut", alpha: comeAndGo(0.9) })],
};

/**
 * Cards of `r` and `sr` have a separate `_xia` entry for the halo, whereas `ssr_card_idle` holds
 * halo, embers and glitter in one list.
 */
const idles: Record<string, Part[]> = {
	r_card_idle: [cardGlitter("#cfe8ff", 2)],
	r_card_idle_xia: [halo(R)],
	sr_card_idle: [cardGlitter("#f0d6ff", 4)],
	sr_card_idle_xia: [halo(SR), embers("#f0d6ff")],
	ssr_card_idle: [halo(GOLD), embers("#fff3c4"), cardGlitter("#fff3c4", 6)],
	sr_idle: [glitter("#f0d6ff", 4, [150, 70], 2)],
	ssr_idle: [glitter("#fff3c4", 7, [210, 80], 2)],
};

/**
 * The outer rectangle is 152 × 236, the same card size that `cardEdge` surrounds. `dealing`
 * divides by this picture's height of 244, so the two numbers have to change together.
 */
const cardBack = piece("summon", "cardBack", [160, 244], () =>
	[
		rect(4, 4, 152, 236, 16, linear(["#6a5ae0", "#2f2a88"]), stroke("#fff", 5)),
		rect(16, 16, 128, 212, 9, "none", stroke(GOLD, 2.5)),
		drawing("glowing-star", 80, 122, 84),
	].join(""),
);

/** Confetti that keeps falling, from a little above the origin. */
const snow = ["#ff6f70", GOLD, "#62c8ff", "#8dec78", "#d79bff"].map(
	(tint, i): Part => ({
		picture: confetto,
		tint,
		size: 9 + (i % 3) * 3,
		n: 7,
		every: 4 / 7,
		delay: i * 0.9,
		at: [i * 37 - 74, 130],
		spread: [1300, 60],
		y: steady(4, 0, -560 - i * 40),
		angle: steady(4, i * 50, i % 2 ? 700 : -540),
		alpha: comeAndGo(4),
	}),
);

/** Ten cards rise as a pack and spread into a fan. After a second, the real cards replace them. */
const dealing: Part[] = [
	flash(GOLD, 900, 1, { add: true }),
	...Array.from({ length: 10 }, (_, i): Part => {
		// Runs from 27 down to -27 degrees in steps of 6, which keeps the fan of ten symmetrical.
		const angle = 27 - 6 * i;
		// The pivot is `FAN_RADIUS` below the card's middle, and `at` lowers it by the same
		// distance. An unturned card is therefore centred on the origin, and turning swings it
		// along an arc. The cards land between 0.3 and 0.408 seconds, about when the turn begins
		// at 0.4.
		return {
			picture: cardBack,
			at: [0, -FAN_RADIUS],
			pivot: [0.5, 0.5 + FAN_RADIUS / 244],
			y: `0 -460, ${0.3 + i * 0.012} 0 backOut`,
			angle: `.4 0, .85 ${angle} backOut`,
		};
	}),
	glitter("#fff3c4", 8, [900, 300], 0.4, { delay: 0.1, size: 48 }),
];

/**
 * The effects of the summon screens, by the name of the node that plays each: the length in seconds, or one for each
 * animation, and the parts.
 */
const onNodes: Record<string, [number | Record<string, number>, Part[]]> = {
	bgMagic: [
		{ enter: 1, take: DRAW },
		[
			sunburst("#b9a8ff", 1300, 1, {
				during: {
					enter: { scale: "0 .3, .6 1 quadOut", alpha: "0 0, .4 .3", angle: "0 30, 1 0 quadOut" },
					take: { alpha: `0 .3, ${OPENS} .7, ${DRAW} .3`, angle: `0 0, ${DRAW} ${-720 / 7}` },
				},
			}),
			glitter("#ffffff", 8, [900, 520], 0.4),
		],
	],
	tabChangeMagic: [0.6, [shower(puff, 9, 150, 300, 0.6, { angle: 0, alpha: 0.85 }), ...blast("#fff3c4", 640, 0.6)]],
	ZhaoHuanItemMagic: [{ enter: 1 }, dealing],
	zhaohuan_general: [0.8, blast(R, 900, 0.8)],
	zhaohuan_high: [
		1.4,
		[
			sunburst(GOLD, 1500, 1.4, { scale: "0 0, .4 1 backOut", alpha: comeAndGo(1.4, 0.8) }),
			...blast(GOLD, 1200, 0.9),
			shower(star, 12, 60, 620, 1.1),
			...confetti(760, 1.25),
		],
	],
	gaojiMagic: [
		0.9,
		[
			{
				picture: streak,
				tint: "#fff3c4",
				size: [460, 10],
				angle: 180,
				n: 12,
				every: 0.035,
				spread: [240, 480],
				x: steady(0.4, 800, -800),
				alpha: comeAndGo(0.4, 0.9),
			},
			glitter(GOLD, 8, [900, 420], 0.3, { size: 46 }),
		],
	],
	star_enter: [0.45, blast(GOLD, 110, 0.45)],
	star_idle: [0.6, [{ picture: twinkle, size: 44, at: [6, 6], scale: pop(0.6), angle: steady(0.6, 0, 90) }]],
};

/**
 * Reveals last 0.9 seconds if their name has an underscore, and 0.5 otherwise, which applies to
 * `fanpai` and `r`. The `_front` skeleton runs to 2.75 seconds, longer than `DRAW`, because its
 * confetti starts at `OPENS` and takes another 1.2 seconds.
 */
export const summonEffects = (): Recipe[] => [
	...summonMachines(),
	...fateWheel(),
	...skeleton("uispine/drawConfetti", loop(4), snow),
	...skeleton("uispine/heroHalo", loop(6), [
		{ picture: glow, tint: SSR, size: 900, alpha: sway(6, 0.6, 0.85) },
		sunburst(GOLD, 1200, 6, { alpha: 0.5 }),
		glitter("#fff3c4", 18, [700, 560], 6, { size: 42 }),
	]),
	...Object.entries(onNodes).flatMap(([name, [timing, parts]]) => skeleton(`uispine/${name}`, timing, parts)),
	...skeleton("uispine/ZhaoHuan_ChouKa", { take: DRAW }, draw),
	...skeleton("uispine/ZhaoHuan_ChouKa_back", { take: DRAW }, [
		{ picture: glow, tint: "#141a40", size: [3200, 2000], alpha: comeAndGo(DRAW, 0.8) },
		// The light is white, because the screen tints it to match what is in the capsule.
		{ picture: glow, size: 1100, scale: `0 0, .4 .6 quadOut, ${OPENS} 1`, alpha: `${OPENS + 0.2} 1, ${DRAW} 0` },
		sunburst("#ffffff", 1500, DRAW, {
			scale: `0 0, .4 .5 quadOut, ${OPENS} .8, ${OPENS + 0.2} 1.2 quadOut`,
			alpha: `${OPENS + 0.2} .8, ${DRAW} 0`,
		}),
	]),
	...skeleton("uispine/ZhaoHuan_ChouKa_front", { take: OPENS + 1.3 }, [
		shower(star, 12, 60, 560, 0.9, { delay: OPENS }),
		...confetti(720, 1.2, { delay: OPENS }),
	]),
	...Object.entries(reveals).flatMap(([name, parts]) =>
		skeleton(`uispine/chouka/ZhaoHuan_${name}`, name.includes("_") ? 0.9 : 0.5, parts),
	),
	...Object.entries(idles).flatMap(([name, parts]) => skeleton(`uispine/${name}`, loop(2), parts)),
	...skeleton("uispine/sr_enter", 0.6, blast(SR, 340, 0.6)),
	...skeleton("uispine/ssr_enter", 0.8, [...blast(GOLD, 460, 0.7), shower(star, 8, 40, 240, 0.8)]),
];
