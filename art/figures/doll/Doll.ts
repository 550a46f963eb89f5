import type { Svg } from "../../Recipe";

export const MOODS = ["awake", "blinking", "glad", "hurt", "dizzy", "asleep"] as const;
export type Mood = (typeof MOODS)[number];

/** What changes with the mood. It lies over the whole body, and must stay within `FACE_BOX`. */
export interface Face {
	draw(mood: Mood): Svg;
	/** Moves the drawing with its box, and the head picture along. */
	shift?: readonly [x: number, y: number];
}

export const FACE_BOX = { x: 24, y: 25, width: 52, height: 33 };

/**
 * A figure drawn by hand, as a bust in a square of 100 with y down: the head spans 29 to 71 and 12 to 57, the shoulders
 * begin at 62. Hats may rise to -19. Below 72 it keeps between 14 and 86, to sit in its base.
 */
export interface Doll {
	/** Wings, tails and capes, which the head picture leaves out. */
	behind?(): Svg[];
	/** Back to front, with a blank face. */
	body(): Svg[];
	face: Face;
	/** Upright in its hand, in pixels of the figure (two to a unit), the grip at 0, 0. */
	held(): Svg[];
	/** Its bare hand, where `held` doesn't end with one. */
	hand?(): Svg;
	/** Where the hand rests, in pixels with y up, and its degrees counter-clockwise; -69, 44, 12 unless stated. */
	grip?: readonly [number, number, number];
	/** A bow when it is drawn. */
	aimed?(): Svg[];
	/** How high its hat reaches, or how low a flat head ends: the head picture shows it from there. -6 unless stated. */
	top?: number;
	/** The middle of the head picture's lower edge, for a snout or jaws that reach far from the eyes. */
	chin?: readonly [x: number, y: number];
}

/** By the id of a row of the catalogue. */
export type Dolls = Record<number, Doll>;
