/*
 * Builds short attack effects as lists of parts: spiky bursts, slashes, smoke and snowflakes. The
 * exported functions take colour, size or time from the caller, and `strikes` combines some of
 * them with the shared parts under fixed names, in one colour per family. Layers rely on list
 * order: the white core comes last, over the coloured parts.
 */
import { darker } from "../colour";
import type { Look } from "../drawing";
import type { Part } from "../skeleton";
import { path, stroke } from "../svg";
import { blast, flash, shower, wave } from "./parts";
import { drawn, piece, puff, sickle } from "./pieces";

/**
 * `seconds` has to be above 0.14, the last fixed key, or the key times would no longer ascend.
 */
export const collision = (size: number, seconds: number, look?: Look): Part => ({
	picture: drawn("battle", "collision", 128, look),
	size,
	scale: `0 .4, .07 1.15 quadOut, .14 1, ${seconds} 0 backIn`,
	angle: `0 -25, ${seconds} 15 quadOut`,
});

const SPIKES = [1, 0.72, 0.94, 0.66, 1, 0.78, 0.9, 0.68, 0.96];

const spiky = piece("battle", "spiky", 128, () => {
	// Puts a notch at 0.42 after each spike, which gives 18 corners, 20 degrees apart. The first
	// is at 124 64 and the second, a notch, at about 87.7 72.6.
	const corners = SPIKES.flatMap((reach) => [reach, 0.42]).map((reach, at, { length }) => {
		const angle = (at / length) * 2 * Math.PI;
		return `${64 + 60 * reach * Math.cos(angle)} ${64 + 60 * reach * Math.sin(angle)}`;
	});
	return path(`M${corners.join("L")}Z`, "#fff", stroke("#fff", 4));
});

/** A spiky burst in the given colour, with a dark edge and a white core. */
export const impact = (colour: string, size: number, seconds: number): Part[] =>
	[darker(colour, 0.4), colour, "#ffffff"].map((tint, i) => ({
		...collision(size * [1, 0.86, 0.46][i], seconds),
		picture: spiky,
		tint,
	}));

/**
 * Both crescents reach 12 degrees at 0.12 seconds, but the white one is smaller and starts 12
 * degrees further back. `more` comes last, so it can replace any of these values.
 */
export const slash = (tint: string, more?: Part): Part[] =>
	[tint, "#ffffff"].map((colour, i) => ({
		picture: sickle,
		tint: colour,
		size: 270 - i * 26,
		angle: `0 ${-100 - i * 12}, .12 12 quadOut, .3 24`,
		scale: "0 .6, .1 1.1 quadOut",
		scaleX: "0 1.3, .1 1.1, .3 .6 quadIn",
		alpha: ".18 1, .3 0",
		...more,
	}));

const PHANTOM = "#a98bff";
const FROST = "#8fe3ff";
/**
 * For a flipped slash this goes on the `upward` parent instead of the crescents, which then turn
 * around that point.
 */
const chest: Part = { at: [-70, 115] };
const smoke = (y: number) => [
	flash(PHANTOM, 280, 0.35, { at: [0, y] }),
	shower(puff, 7, 110, 90, 0.45, { tint: PHANTOM, at: [0, y], angle: 0 }),
];
const flakes = (n: number, more?: Part) => shower(drawn("battle", "snowflake"), n, 50, 150, 0.45, more);

/** The effects that the client's `fireTypes.ts` plays by name. */
export const strikes: Record<string, Part[]> = {
	HuanYing_skill: slash(PHANTOM, chest),
	HuanYing_skill2: [{ name: "upward", scaleY: -1, ...chest }, ...slash(PHANTOM, { parent: "upward" })],
	HuanYing_skill_a: smoke(90),
	HuanYing_skill_b: smoke(0),
	HuanYing_skill_hit: blast(PHANTOM, 220, 0.35),
	HuanYing_skill_hit2: [...blast(PHANTOM, 280, 0.4), collision(140, 0.3, { tint: PHANTOM })],
	HuanYing_skill_di: [wave(PHANTOM, 340, 0.35, { scaleY: 0.32, n: 2, every: 0.1 })],
	XueRen_skill1: [...slash(FROST, chest), flakes(4, chest)],
	XueRen_skill2: [{ name: "upward", scaleY: -1, ...chest }, ...slash(FROST, { parent: "upward" }), flakes(5, chest)],
	XueRen_skill3: [wave(FROST, 420, 0.45, { scaleY: 0.32 }), ...slash(FROST, chest), flakes(8, chest)],
	XueRen_skill_hit: [...blast(FROST, 220, 0.35), flakes(5)],
};
