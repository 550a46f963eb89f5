import type { AnimationFile, Channel, Track } from "../../engine/skeleton/SkeletonFile";
import { sample } from "../../engine/skeleton/track";
import { readKeys, restOf, rounded } from "../keys";
import { BASE } from "./base";
import { MOODS, type Mood } from "./doll/Doll";
import { fightMoves } from "./fightMoves";
import { type Move, moves, type Trait } from "./moves";

export const TWINKLES = 4;

const FRAMES_A_SECOND = 60;
/**
 * How the head and the weapon follow the base: `late` is the delay in seconds, `share` the strength, and `ofWay` turns
 * a distance into degrees.
 */
const TRAIL = { late: 0.07, share: 0.8, ofWay: -0.2 };
/** In pixels: about how high above the body's lower edge the weapon is held. */
const SHOULDER = 50;
const DUST_LASTS = 0.4;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

type Frame = Record<string, Partial<Record<Channel, number>>>;

/** Returns the bones' values at a time of the move, in seconds. */
function frameOf(move: Move, time: number): Frame {
	const at = (trait: Trait, when = time) => {
		const keys = move[trait];
		return keys ? sample(readKeys(trait, keys), when, move.length) : restOf(trait);
	};
	const before = move.loop ? (time - TRAIL.late + move.length) % move.length : Math.max(0, time - TRAIL.late);
	const lag = (trait: Trait) => at(trait, before) - at(trait);
	const trail = TRAIL.share * (lag("tilt") + TRAIL.ofWay * (lag("x") + lag("y")));

	const tilt = at("tilt");
	const stretch = at("stretch");
	const glow = at("glow");
	const spark = glow + at("flash");
	const mood: Mood = move.moods?.findLast(([from]) => from <= time)?.[1] ?? "awake";
	const x = at("x") - Math.sign(tilt) * BASE.half * (1 - Math.cos(radians(tilt)));
	const y = at("y") + BASE.half * Math.abs(Math.sin(radians(tilt)));
	const facing = Math.cos(radians(at("turn")));
	const settled = move.lands === undefined ? 1 : Math.min(1, (time - move.lands) / DUST_LASTS);
	const dust = (side: number) =>
		settled < 0 || settled === 1
			? { x: side * 70, alpha: 0 }
			: { x: side * (70 + 55 * settled * (2 - settled)), scale: 1.1 - 0.7 * settled, alpha: 1 - settled ** 2 };

	return {
		root: { alpha: at("alpha") },
		shadow: { x: x - 60 * Math.sin(radians(tilt)), scale: 1 - Math.min(0.4, at("y") / 220) },
		base: { x, y, angle: tilt, white: at("white"), grey: at("grey") },
		spin: { scaleX: Math.sign(facing) * (0.7 + 0.3 * Math.abs(facing)) },
		foot: { scaleY: stretch },
		body: { scaleX: 1 / stretch, scaleY: stretch },
		head: { angle: at("head") + trail },
		weapon: { x: at("weaponX"), y: at("weaponY") + (stretch - 1) * SHOULDER, angle: at("swing") + trail },
		...Object.fromEntries(MOODS.map((name) => [name, { alpha: Number(name === mood) }])),
		carried: { alpha: 1 - Math.round(at("aim")) },
		aimed: { alpha: Math.round(at("aim")) },
		arc: { alpha: at("arc"), angle: move.arc ? 24 * (1 - at("arc")) : 0 },
		light: { scale: 1 + 0.43 * glow, alpha: 0.55 * glow },
		spark: { scale: 1 + 2.4 * spark, alpha: Math.min(1, spark * 1.5) },
		dustLeft: dust(-1),
		dustRight: dust(1),
	};
}

/**
 * The sparkles around rare portraits. In moves that repeat, they start one after the other, and in other moves almost
 * at the same time.
 */
function twinkles({ length, loop }: Move): AnimationFile["bones"] {
	const one = (index: number) => {
		const start = index * length * (loop ? 0.2 : 0.06);
		const end = start + length * (loop ? 0.4 : 0.7);
		return {
			scale: readKeys("scale", `0 0, ${start} 0, ${(start + end) / 2} 1, ${end} 0`),
			y: readKeys("y", `0 0, ${length} 22 line`),
		};
	};
	return Object.fromEntries(Array.from({ length: TWINKLES }, (_, i) => [`twinkle${i}`, one(i)]));
}

function bake(move: Move): AnimationFile {
	const count = Math.round(move.length * FRAMES_A_SECOND);
	const frames = Array.from({ length: count + 1 }, (_, i) => frameOf(move, (i * move.length) / count));
	const bones: AnimationFile["bones"] = twinkles(move);
	for (const bone of Object.keys(frames[0])) {
		const tracks: Partial<Record<string, Track>> = {};
		for (const channel of new Set(frames.flatMap((frame) => Object.keys(frame[bone]) as Channel[]))) {
			const values = frames.map((frame) => rounded(frame[bone][channel] ?? restOf(channel)));
			if (values.some((value) => value !== values[0])) tracks[channel] = { baked: values };
			else if (values[0] !== restOf(channel)) tracks[channel] = { baked: [values[0]] };
		}
		bones[bone] = tracks;
	}
	const events = Object.entries(move.events ?? {}).map(([name, time]) => ({ name, time }));
	return { length: move.length, events, anyStart: move === moves.idle, bones };
}

const library = (path: string, all: Record<string, Move>) => ({
	kind: "skeleton" as const,
	path,
	make: () => ({
		bones: [],
		slots: [],
		animations: {
			...Object.fromEntries(Object.entries(all).map(([name, move]) => [name, bake(move)])),
			idle0: "idle",
			skill: "skill1",
			skill2: "slam",
			skill3: "slam",
		} as Record<string, AnimationFile | string>,
	}),
});

/**
 * The skeletons with the animations that figures share. Portraits have fewer animations, because the town waits until
 * their skeleton has loaded.
 */
export const motionsOf = {
	battle: library("spine/figure/motions", { ...moves, ...fightMoves }),
	portrait: library("spine/portrait/motions", moves),
};
