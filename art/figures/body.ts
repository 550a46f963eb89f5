import type { Svg } from "../Recipe";
import { dropShadow, filteredWithin, group, moved } from "../svg";
import { dollOf } from "./cast/cast";
import { type Doll, FACE_BOX, type Mood } from "./doll/Doll";
import type { Hero } from "./Hero";

/** The side of the square in which a doll is drawn, in pixels, if the figure is 200 pixels high. */
const SIDE = 197;
/** Where the doll ends at the bottom, as a share of `SIDE` from the top. */
const FOOT = 0.9375;
/**
 * The size of the body's picture, and the y of its lower edge (`foot`), in pixels of a figure 200 high with y up from
 * the ground.
 */
export const BODY = { width: 200, height: 225, foot: -7.5 };

const placed = (x: number, y: number, side: number, inner: Svg) =>
	group({ transform: `translate(${x} ${y}) scale(${side})` }, inner);

/** Adds a thin light edge, so that dark figures stand out on dark backgrounds. */
const threaded = (figure: Svg) => filteredWithin(4, dropShadow(0, 0.9, "#ffffff90"), figure);

/**
 * The scale of a figure: 1 for bosses and for heroes of the highest rarity, and less for other heroes and common
 * opponents.
 */
export const statureOf = ({ kind, star, rarity }: Hero) => {
	if (kind === "hero") return rarity === 4 ? 1 : 0.81 + star * 0.02;
	return kind === "monster" ? Math.min(1, 0.8 + star * 0.045) : 1;
};

/**
 * Returns where the doll's 0, 0 is, measured from the ground, and how many pixels of the figure one unit of the doll
 * has.
 */
function dollPlace(stature: number) {
	const side = SIDE * stature;
	return [-side / 2, -BODY.foot - FOOT * side, side / 100] as const;
}

export const faceOf = ({ face: { draw, shift = [0, 0] } }: Doll, mood: Mood) => moved(...shift, draw(mood));

/** A hero's face in a mood, to be drawn over its `body`. */
export const moodOf = (hero: Hero, mood: Mood) => placed(...dollPlace(statureOf(hero)), faceOf(dollOf(hero), mood));

/** The box that contains the face in every mood, in pixels of the figure with y up from the ground. */
export function faceBox(hero: Hero) {
	const { shift = [0, 0] } = dollOf(hero).face;
	const [x, y, scale] = dollPlace(statureOf(hero));
	const [width, height] = [FACE_BOX.width, FACE_BOX.height].map((side) => Math.ceil(side * scale));
	const [left, top] = [x + (FACE_BOX.x + shift[0]) * scale, y + (FACE_BOX.y + shift[1]) * scale].map(Math.round);
	return { left, width, height, foot: -top - height };
}

/** A hero's body, with the ground at 0, 0 and y down. */
export const body = (hero: Hero) => bodyOf(dollOf(hero), statureOf(hero));

export const bodyOf = (doll: Doll, stature: number, face: Svg = "") =>
	threaded(placed(...dollPlace(stature), [...(doll.behind?.() ?? []), ...doll.body(), face].join("")));

/** A hero's head in a square of `size` whose middle is x, y. It reaches beyond the square: clip it. */
export function head(hero: Hero, x: number, y: number, size: number): Svg {
	const doll = dollOf(hero);
	const [right, down] = doll.face.shift ?? [0, 0];
	const top = (doll.top ?? -5 + down) - 1;
	const [middle, bottom] = doll.chin ?? [50 + right, 68 + down];
	const scale = size / (bottom - top);
	const whole = doll.body().join("") + faceOf(doll, "awake");
	return placed(x - middle * scale, y - size / 2 - top * scale, scale, whole);
}
