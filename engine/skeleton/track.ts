import { clamp } from "../clamp";
import { Ease } from "../time/Ease";
import type { Key, Track } from "./SkeletonFile";

/**
 * Returns the value of a track at this time of an animation. `time` and `length`, the animation's duration, are in
 * seconds.
 */
export function sample(track: Track, time: number, length: number): number {
	return "baked" in track ? sampleBaked(track.baked, length > 0 ? time / length : 0) : sampleKeys(track, time);
}

function sampleBaked(values: readonly number[], progress: number): number {
	const last = values.length - 1;
	const place = clamp(progress, 0, 1) * last;
	const before = Math.floor(place);
	return values[before] + (values[Math.min(before + 1, last)] - values[before]) * (place - before);
}

function sampleKeys(keys: readonly Key[], time: number): number {
	let next = 0;
	while (next < keys.length && keys[next][0] <= time) next++;
	if (next === 0) return keys[0][1];
	const from = keys[next - 1];
	if (next === keys.length) return from[1];
	const to = keys[next];
	return from[1] + (to[1] - from[1]) * Ease[to[2] ?? "sineInOut"]((time - from[0]) / (to[0] - from[0]));
}
