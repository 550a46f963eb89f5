import type { Svg } from "../../Recipe";

export type Point = readonly [x: number, y: number];
/** Left, top, width, height. */
export type Area = readonly [x: number, y: number, width: number, height: number];
/** Returns a random number between `from` and `to`; between 0 and 1 unless stated. */
export type Dice = (from?: number, to?: number) => number;

/** The same seed always returns the same numbers, so that a picture is the same each time it is drawn. */
export function dice(seed: number): Dice {
	let state = Math.round(seed * 7919) + 1;
	return (from = 0, to = 1) => {
		state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
		const share = (Math.imul(state ^ (state >>> 15), 2246822519) >>> 0) / 2 ** 32;
		return Math.round((from + (to - from) * share) * 100) / 100;
	};
}

export const inTurn = <T>(choices: readonly T[], index: number) => choices[index % choices.length];

/**
 * Draws `count` things at irregular places that are spread over the whole area. Those farther down are drawn in front.
 */
export function scatter(
	[left, top, width, height]: Area,
	count: number,
	draw: (x: number, y: number, roll: Dice, index: number) => Svg,
): Svg {
	const roll = dice(left + top * 3 + count);
	const start = roll();
	return Array.from({ length: count }, (_, index) => ({
		index,
		x: Math.round(left + (width * (index + roll(0.15, 0.85))) / count),
		y: Math.round(top + height * ((start + index * 0.618 + roll(0, 0.25)) % 1)),
	}))
		.sort((a, b) => a.y - b.y)
		.map(({ x, y, index }) => draw(x, y, roll, index))
		.join("");
}
