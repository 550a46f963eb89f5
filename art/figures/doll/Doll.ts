import type { Svg } from "../../Recipe";

export const MOODS = ["awake", "blinking", "glad", "hurt", "dizzy", "asleep"] as const;
export type Mood = (typeof MOODS)[number];

/** The part that changes with the mood. It is drawn over the whole body and must stay within `FACE_BOX`. */
export interface Face {
	draw(mood: Mood): Svg;
	/** Moves the face with its box, and the head picture with it. */
	shift?: readonly [x: number, y: number];
}

export const FACE_BOX = { x: 24, y: 25, width: 52, height: 33 };

/**
 * The drawing of a figure, as a bust in a square of 100 with y down. The head spans 29 to 71 horizontally and 12 to 57
 * vertically, and the shoulders begin at 62. Hats may rise to -19. Below 72 it must stay between 14 and 86, to fit into
 * its base.
 */
export interface Doll {
	/** Wings, tails and capes, which the head picture leaves out. */
	behind?(): Svg[];
	/** The parts of the body, back to front, without those of `face`. */
	body(): Svg[];
	face: Face;
	/**
	 * The thing that the figure holds, and usually the hand around it. Upright, with the grip at 0, 0, in pixels of the
	 * figure (two for each unit of the doll).
	 */
	held(): Svg[];
	/** The figure's empty hand. Only needed if the last part of `held` isn't a hand. */
	hand?(): Svg;
	/** Where the hand is: x and y in pixels with y up, and degrees counter-clockwise; -69, 44, 12 unless stated. */
	grip?: readonly [number, number, number];
	/** The figure's bow with the string pulled back. */
	aimed?(): Svg[];
	/** The upper edge of the head picture, for a tall hat or a flat head; -5 unless stated. */
	top?: number;
	/** The middle of the head picture's lower edge, for a snout or jaws that are far from the eyes. */
	chin?: readonly [x: number, y: number];
}

/** By the id of a hero in the catalogue. */
export type Dolls = Record<number, Doll>;
