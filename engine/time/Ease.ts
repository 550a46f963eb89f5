/**
 * Bends the even progress of an animation, from 0 to 1, into a curve that may leave that range on
 * the way. `family` derives the Out and InOut forms from an In form, and `Ease` lists them by name
 * beside the single curves. `easing` turns a name, a function or nothing into the function to
 * call.
 */
export type Easing = (progress: number) => number;

const { PI, cos, sin, sqrt } = Math;

/**
 * 7.5625 is 2.75 squared, so neighbouring arcs meet at 1: at t = 1 / 2.75 the first gives 1, the
 * second 0.25 + 0.75.
 */
function bounceOut(t: number) {
	const arc = (middle: number, top: number) => 7.5625 * (t - middle / 2.75) ** 2 + top;
	if (t < 1 / 2.75) return arc(0, 0);
	if (t < 2 / 2.75) return arc(1.5, 0.75);
	return t < 2.5 / 2.75 ? arc(2.25, 0.9375) : arc(2.625, 0.984375);
}

/**
 * Negative while t is below pull / (pull + 1), about 0.63 for 1.70158.
 */
const back = (pull: number) => (t: number) => t * t * ((pull + 1) * t - pull);
const elastic = (period: number) => (t: number) =>
	t <= 0 ? 0 : -(2 ** (10 * t - 10)) * sin(((t - 1 - period / 4) * 2 * PI) / period);

/**
 * Returns three easings, for example `sineIn`, `sineOut` and `sineInOut` for the name "sine". The last one applies
 * `half` to each half of the time.
 */
function family<Name extends string>(name: Name, easeIn: Easing, half = easeIn) {
	return {
		[`${name}In`]: easeIn,
		[`${name}Out`]: (t: number) => 1 - easeIn(1 - t),
		// With t * t, 0.25 gives 0.25 / 2 = 0.125 and 0.75 gives 0.875.
		[`${name}InOut`]: (t: number) => (t < 0.5 ? half(2 * t) / 2 : 1 - half(2 - 2 * t) / 2),
	} as Record<`${Name}${"In" | "Out" | "InOut"}`, Easing>;
}

export const Ease = {
	line: (t: number) => t,
	linearNone: (t: number) => t,
	smooth: (t: number) => t * t * (3 - 2 * t),
	fade: (t: number) => t * t * t * (t * (6 * t - 15) + 10),
	/** Overshoots and swings until it comes to rest. */
	wobble: (t: number) => 1 - (1 - t) ** 3 * cos(4 * PI * t),
	...family("sine", (t) => 1 - cos((t * PI) / 2)),
	...family("circ", (t) => 1 - sqrt(1 - t * t)),
	...family("quad", (t) => t * t),
	...family("cubic", (t) => t ** 3),
	...family("quart", (t) => t ** 4),
	...family("quint", (t) => t ** 5),
	...family("expo", (t) => (t <= 0 ? 0 : 2 ** (10 * t - 10))),
	...family("elastic", elastic(0.3), elastic(0.45)),
	...family("back", back(1.70158), back(1.70158 * 1.525)),
	...family("bounce", (t) => 1 - bounceOut(1 - t)),
};

export type EaseName = keyof typeof Ease;

export function easing(ease?: Easing | EaseName | null): Easing {
	return typeof ease === "string" ? Ease[ease] : (ease ?? Ease.line);
}
