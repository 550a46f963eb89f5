import type { Key } from "../engine/skeleton/SkeletonFile";
import { Ease, type EaseName } from "../engine/time/Ease";

/**
 * Keyframes as text, such as "0 .4, .2 1.1 backOut, .5 0". Each has a time in seconds, a value, and the easing towards
 * it ("sineInOut" if omitted). If the first time is later than 0, the value starts with `restOf`. After the last
 * keyframe, the value stays the same.
 */
export type Keys = string;

/** Goes from one value to the other and back, once in `length` seconds: `angle: sway(3, -4, 4)`. */
export const sway = (length: number, from: number, to: number): Keys =>
	`0 ${from}, ${length / 2} ${to}, ${length} ${from}`;

/** Changes a value at constant speed: `angle: steady(8, 0, 360)`. */
export const steady = (length: number, from: number, to: number): Keys => `0 ${from}, ${length} ${to} line`;

export const rounded = (value: number) => Math.round(value * 1000) / 1000;

export const restOf = (channel: string) => (/^(alpha|scale|stretch)/.test(channel) ? 1 : 0);

const isEase = (name: string): name is EaseName => name in Ease;

export function readKeys(channel: string, text: Keys): Key[] {
	let before = 0;
	const keys = text.split(",").map((key): Key => {
		const words = key.trim().split(" ");
		const time = rounded(Number(words[0]));
		const value = Number(words[1]);
		const ease = words.at(2);
		if (!(time >= before) || Number.isNaN(value) || (ease !== undefined && !isEase(ease))) {
			throw new Error(`bad key "${key.trim()}" in ${channel}: "${text}"`);
		}
		before = time;
		return ease ? [time, value, ease] : [time, value];
	});
	return keys[0][0] > 0 ? [[0, restOf(channel)], ...keys] : keys;
}
