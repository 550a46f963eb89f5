import {
	type AnimationFile,
	type BoneFile,
	CHANNELS,
	type Channel,
	type Key,
	type SkeletonFile,
	type SlotFile,
} from "../engine/skeleton/SkeletonFile";
import { type Keys, readKeys, rounded } from "./keys";
import type { PictureRecipe, Recipe } from "./Recipe";

/**
 * Keyframes by the name of what they animate. `out` is how far each copy of a part moves in its own direction (see
 * `fan`).
 */
export type Motion = Partial<Record<Channel | "out", Keys>>;

/**
 * A picture on a bone of its own. Positions are in pixels with y up, and angles in degrees counter-clockwise. A number
 * sets a constant value, and keyframes animate it.
 */
export interface Part extends Partial<Record<Channel | "out", Keys | number>> {
	/** Without a picture, the part only moves the parts attached to it. */
	picture?: PictureRecipe;
	/** The width, or width and height; the picture's own unless stated. */
	size?: number | readonly [number, number];
	at?: readonly [number, number];
	/**
	 * The point of the picture that is placed at `at` and that it turns around, from 0, 0 (upper left) to 1, 1; the
	 * middle unless stated.
	 */
	pivot?: readonly [number, number];
	name?: string;
	/** The name of an earlier part that this one is attached to. */
	parent?: string;
	tint?: string;
	/** Draws with additive blending. Switching it on and off costs draw calls, so keep such parts together. */
	add?: boolean;
	/**
	 * In seconds: how long the part stays invisible at first. In an animation that repeats, how late its movement is
	 * instead.
	 */
	delay?: number;
	/** The number of copies, each delayed by `every` more seconds than the one before. */
	n?: number;
	every?: number;
	/**
	 * The range of the copies' directions for `out`, in degrees. The directions of consecutive copies are far apart.
	 * With `aim`, each copy also turns to its direction.
	 */
	fan?: readonly [number, number];
	aim?: boolean;
	/** How much the copies differ in how far `out` moves them: with 0.3, some move up to 30% less. */
	uneven?: number;
	/** Width and height of the area over which the copies are scattered. */
	spread?: readonly [number, number];
	/** Keyframes for single animations, by the animation's name. They replace the part's own. */
	during?: Record<string, Motion>;
	/** The animations in which the part is visible; all unless stated. */
	only?: readonly string[];
}

export interface Timing extends Omit<AnimationFile, "bones"> {
	/**
	 * Whether the animation repeats. If so, a part with a delay doesn't wait in the first round: it shows the end of
	 * its previous round.
	 */
	loop?: boolean;
}

export const loop = (length: number): Timing => ({ length, loop: true });

const changed = (keys: readonly Key[], later: number, factor = 1): Key[] =>
	keys.map(([time, value, ...ease]) => [rounded(time + later), rounded(value * factor), ...ease]);

function delayed(channel: string, keys: Keys, delay: number, { length, loop }: Timing): Key[] {
	const whole = readKeys(channel, keys);
	if (delay === 0) return whole;
	if (!loop) return [...(channel === "alpha" ? changed([[0, 0]], delay) : []), ...changed(whole, delay)];
	const lag = delay % length;
	return [...changed(whole, lag - length), ...changed(whole, lag)];
}

/**
 * Returns a number from 0 to 1 for an index. The numbers are spread evenly, and those of consecutive indexes are far
 * apart.
 */
const scatter = (index: number, step: number) => (0.5 + index * step) % 1;

function copiesOf(part: Part, name: string) {
	const { n = 1, at = [0, 0], spread = [0, 0], fan = [0, 0], delay = 0, every = 0 } = part;
	const order = Array.from({ length: n }, (_, i) => i).sort((a, b) => scatter(a, 0.618) - scatter(b, 0.618));
	return order.map((_, i) => {
		const share = n > 1 ? order.indexOf(i) / (n - 1) : 0.5;
		return {
			name: i === 0 ? name : `${name}.${i}`,
			x: rounded(at[0] + spread[0] * (share - 0.5)),
			y: rounded(at[1] + spread[1] * (scatter(i, 0.755) - 0.5)),
			direction: fan[0] + (fan[1] - fan[0]) * share,
			delay: delay + every * i,
			far: 1 - (part.uneven ?? 0) * scatter(i, 0.43),
		};
	});
}

function slotOf({ picture, size, pivot = [0.5, 0.5], tint, add }: Part, bone: string): SlotFile[] {
	if (!picture) return [];
	const [width, height] =
		typeof size === "number" ? [size, (size * picture.size[1]) / picture.size[0]] : (size ?? picture.size);
	const at = [rounded((0.5 - pivot[0]) * width), rounded((pivot[1] - 0.5) * height)] as const;
	return [{ bone, picture: picture.path, size: [width, rounded(height)], at, tint, additive: add }];
}

function motionIn(part: Part, animation: string, waits: boolean): Motion {
	if (part.only && !part.only.includes(animation)) return { alpha: "0 0" };
	const keyed = [...CHANNELS, "out" as const].filter((channel) => typeof part[channel] === "string");
	return {
		...(waits && { alpha: "0 1" }),
		...Object.fromEntries(keyed.map((channel) => [channel, part[channel]])),
		...part.during?.[animation],
	};
}

function build(timings: Record<string, Timing>, parts: readonly Part[]): SkeletonFile {
	const bones: BoneFile[] = [];
	const slots: SlotFile[] = [];
	const animations: Record<string, AnimationFile> = {};
	for (const [name, { loop: _, ...timing }] of Object.entries(timings)) animations[name] = { ...timing, bones: {} };

	parts.forEach((part, index) => {
		for (const copy of copiesOf(part, part.name ?? `${index}`)) {
			const cos = copy.far * Math.cos((copy.direction * Math.PI) / 180);
			const sin = copy.far * Math.sin((copy.direction * Math.PI) / 180);
			const bone: BoneFile = { name: copy.name, parent: part.parent };
			for (const channel of CHANNELS) if (typeof part[channel] === "number") bone[channel] = part[channel];
			const reach = typeof part.out === "number" ? part.out : 0;
			bone.x = rounded((bone.x ?? 0) + copy.x + reach * cos);
			bone.y = rounded((bone.y ?? 0) + copy.y + reach * sin);
			if (part.aim) bone.angle = rounded((bone.angle ?? 0) + copy.direction);

			const carrier = `${copy.name}.out`;
			for (const [name, timing] of Object.entries(timings)) {
				const { out, ...motion } = motionIn(part, name, copy.delay > 0 && !timing.loop);
				animations[name].bones[copy.name] = Object.fromEntries(
					Object.entries(motion).map(([channel, keys]) => [channel, delayed(channel, keys, copy.delay, timing)]),
				);
				if (!out) continue;
				const way = delayed("out", out, copy.delay, timing);
				animations[name].bones[carrier] = { x: changed(way, 0, cos), y: changed(way, 0, sin) };
				bone.parent = carrier;
			}
			if (bone.parent === carrier) bones.push({ name: carrier, parent: part.parent });
			bones.push(bone);
			slots.push(...slotOf(part, copy.name));
		}
	});
	const [width, height] = [0, 1].map((axis) => Math.max(0, ...slots.map((slot) => slot.size[axis])));
	return { size: [width, height], bones, slots, animations };
}

/**
 * Returns the recipes of a skeleton and of its pictures. `parts` are listed back to front. `timing` is the length of
 * its animation in seconds, or `loop(seconds)` if that repeats. For several animations, it is an object with one of
 * these for each name.
 */
export function skeleton(
	path: string,
	timing: number | Timing | Record<string, number | Timing>,
	parts: readonly Part[],
): Recipe[] {
	const single = (value: typeof timing): value is number | Timing =>
		typeof value === "number" || typeof value.length === "number";
	const timings = Object.entries(single(timing) ? { animation: timing } : timing).map(
		([name, each]) => [name, typeof each === "number" ? { length: each } : each] as const,
	);
	return [
		{ kind: "skeleton", path, make: () => build(Object.fromEntries(timings), parts) },
		...new Set(parts.flatMap((part) => part.picture ?? [])),
	];
}
