import type { Svg } from "../../Recipe";

export const MOODS = ["awake", "blinking", "glad", "hurt", "dizzy", "asleep"] as const;
export type Mood = (typeof MOODS)[number];

/** The part of a doll that changes with its mood. It is drawn over the body and must stay within `FACE_BOX`. */
export interface Face {
	draw(mood: Mood): Svg;
	/** How far the face and its `FACE_BOX` are moved, in units of the doll: x to the right, y down. */
	shift?: readonly [x: number, y: number];
}

export const FACE_BOX = { x: 24, y: 25, width: 52, height: 33 };

/**
 * The drawing of a figure's head and chest, in a square of 100 with y down. A usual head is at x 29 to 71 and y 12 to
 * 57, and the shoulders begin at about y 62. Hats may rise to y -19. Below y 72, the body should stay between x 14 and
 * 86, to fit into its base.
 */
export interface Doll {
	/** Parts behind the body, such as wings, tails and capes. The picture of the head leaves them out. */
	behind?(): Svg[];
	/** The parts of the body, back to front, without those of `face`. */
	body(): Svg[];
	face: Face;
	/**
	 * The thing that the figure holds, usually with the hand around it. Drawn upright with the grip at 0, 0, in pixels
	 * of a figure 200 high. A unit of `body` is about two of these pixels.
	 */
	held(): Svg[];
	/**
	 * The empty hand, for pictures in which the figure holds something else. Omit it if the last part of `held` is a
	 * hand.
	 */
	hand?(): Svg;
	/**
	 * Where the hand is and how far it is turned: x and y from the middle of the base's bottom, in pixels of a figure
	 * 200 high with y up, and degrees counter-clockwise. [-69, 44, 12] if omitted.
	 */
	grip?: readonly [number, number, number];
	/** The figure's bow with the string pulled back. */
	aimed?(): Svg[];
	/**
	 * The y of the highest part that the picture of the head must show. Needed if the head, including a hat or horns,
	 * is unusually high or flat.
	 */
	top?: number;
	/** The middle of the lower edge of the head's picture. Needed if a snout or jaws reach far below the eyes. */
	chin?: readonly [x: number, y: number];
}

/** Dolls by the id of the figure. */
export type Dolls = Record<number, Doll>;
