// Large effects over one side of the field, for skills of bosses and dragons. The ground lights up. The effect strikes
// after 0.4 seconds and ends after 1 second.
import { darker } from "../colour";
import { steady, sway } from "../keys";
import type { Part } from "../skeleton";
import * as element from "./elements";
import { comeAndGo, pop, shower, wave } from "./parts";
import { drawn, glow } from "./pieces";

const FLOOR = -110;
/** Seven copies of a picture, which appear on the ground one after the other. */
const field: Part = { n: 7, every: 0.04, spread: [560, 220], at: [0, FLOOR] };
const struck: Part = { ...field, delay: 0.14 };
const landed: Part = { ...field, delay: 0.2 };
const STANDS = [0.5, 0.95] as const;

const erupting = (picture: Part["picture"], size: number): Part => ({
	picture,
	size,
	pivot: STANDS,
	...struck,
	scaleY: "0 0, .09 1 backOut, .3 1, .42 0 quadIn",
	scaleX: "0 .5, .09 1, .3 1, .42 .6",
});

/** Things that fall at a slant and disappear when they land. */
const falling = (picture: Part["picture"], size: number, angle: Part["angle"], slant = 260): Part => ({
	picture,
	size,
	angle,
	...field,
	x: `0 ${-slant}, .2 0 quadIn`,
	y: "0 520, .2 40 quadIn",
	scale: ".2 1, .25 0",
});

const thrown = (picture: Part["picture"] & {}, n: number, size: number, more?: Part) =>
	shower(picture, n, size, 380, 0.55, { delay: 0.22, fan: [15, 165], at: [0, FLOOR], ...more });

const whirl = (picture: Part["picture"], size: number, degrees: number, more?: Part): Part[] => [
	{ name: "floor", at: [0, FLOOR], scaleY: 0.4 },
	{ picture, parent: "floor", size, angle: steady(0.8, 0, degrees), scale: pop(0.8), ...more },
];

interface Storm {
	/** Parts on the ground, in addition to its light and ripples. */
	floor?: Part[];
	/** Parts over the figures. Keep them thin or brief, so that the figures stay visible. */
	air: Part[];
}

const storms: Record<string, Storm> = {
	"Big/fire": {
		air: [
			falling(element.flame, 110, 28),
			{
				picture: element.fireball,
				size: 176,
				...landed,
				y: 24,
				scale: "0 .3, .07 1.1 quadOut, .14 1, .26 0 backIn",
				angle: steady(0.26, 0, 40),
			},
			{
				picture: element.flame,
				size: 80,
				pivot: STANDS,
				...field,
				delay: 0.3,
				scale: pop(0.26),
				y: steady(0.26, 0, 50),
			},
		],
	},
	"Big/ice": {
		air: [
			...[-24, 22].map((angle) => ({ ...erupting(element.shard, 56), angle })),
			erupting(element.shard, 84),
			thrown(element.shard, 10, 30),
		],
	},
	"Big/wind": {
		floor: whirl(element.gust, 330, -720, { n: 3, fan: [0, 240], pivot: [-0.2, 0.5] }),
		air: [
			{
				picture: element.twister,
				size: 230,
				pivot: STANDS,
				n: 3,
				every: 0.07,
				spread: [400, 180],
				at: [0, FLOOR],
				x: sway(0.66, -70, 70),
				angle: "0 -8, .16 8, .33 -8, .5 8, .66 -8",
				scale: pop(0.66),
			},
			thrown(drawn("battle", "leaf-fluttering-in-wind"), 9, 64, { angle: steady(0.55, 0, 500) }),
		],
	},
	"Big/dark": {
		floor: whirl(element.voidOrb, 720, 300),
		air: [
			...[-1, 1].map((side) => ({ ...erupting(element.darkTalon, 70), x: side * 36, angle: side * -14 })),
			thrown(drawn("battle", "bat", 96, { tint: "#b080ff", lightness: 1.3 }), 8, 100, {
				angle: sway(0.55, -16, 16),
				scaleY: "0 1, .1 .6, .2 1, .3 .6, .4 1, .5 .6",
			}),
		],
	},
};

/** Returns the two layers of an effect: `floor` is drawn under the figures, and `air` over them. */
export function storm(name: string, colour: string) {
	const { floor = [], air } = storms[name];
	const light: Part[] = [
		{ picture: glow, tint: darker(colour, 0.7), size: [1200, 560], at: [0, FLOOR], alpha: comeAndGo(1, 0.8) },
		{ picture: glow, tint: colour, size: [900, 400], at: [0, FLOOR], alpha: comeAndGo(1, 0.8) },
	];
	const later = (part: Part): Part => ({ ...part, delay: (part.delay ?? 0) + 0.2 });
	const rings = wave("#ffffff", 280, 0.36, { ...struck, scaleY: 0.35 });
	return { floor: [...light, ...[...floor, rings].map(later)], air: air.map(later) };
}
