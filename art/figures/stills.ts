import { heroes } from "../../catalogue";
import { picture, type Recipe, type Svg } from "../Recipe";
import { clipped, dropShadow, filteredWithin, group, moved, rect, turned } from "../svg";
import { aboveSocket, type BasePaint, baseBack, baseFront, baseShadow, paintOfRarity } from "./base";
import { bodyOf, faceOf, head, statureOf } from "./body";
import { dollOf } from "./cast/cast";
import { stallkeepers } from "./cast/stallkeepers";
import type { Doll, Mood } from "./doll/Doll";
import type { Hero } from "./Hero";
import { hangsOver, overhangs } from "./overhang";
import { trims } from "./trims";
import { fistOf, gripOf, inHand } from "./weapons";

/** A hero's head that fills a square of `size` with rounded corners, whose middle is x, y. */
export function heroHead(id: number, x: number, y: number, size: number, radius = size * 0.14): Svg {
	return clipped(rect(x - size / 2, y - size / 2, size, size, radius, "#fff"), head(heroes.get(id), x, y, size));
}

interface Pose {
	mood?: Mood;
	/**
	 * What the figure holds instead of its weapon, upright and in pixels of the figure. With null, the hand isn't drawn
	 * either: `fist` can draw it separately.
	 */
	holds?: Svg | null;
	/** Leaves out the base and the hand, for a figure that sits in or on something. `fist` can draw the hands. */
	seated?: boolean;
}

function onBase(
	doll: Doll,
	stature: number,
	base: BasePaint,
	hanging: Svg,
	{ mood = "awake", holds, seated }: Pose = {},
): Svg {
	const bust = clipped(aboveSocket, bodyOf(doll, stature, faceOf(doll, mood)));
	if (seated) return bust;
	const grip = gripOf(doll, stature);
	const held = holds === undefined ? doll.held() : [holds ?? "", fistOf(doll)];
	return [
		baseShadow(),
		baseBack(base),
		bust,
		baseFront(base),
		hanging,
		holds === null ? "" : moved(grip.x, -grip.y, turned(-grip.angle, 0, 0, inHand(...held))),
	].join("");
}

/** A negative height mirrors the figure. */
const placed = (x: number, y: number, height: number, figure: Svg, degrees = 0) =>
	group(
		{ transform: `translate(${x} ${y}) rotate(${degrees}) scale(${height / 200} ${Math.abs(height) / 200})` },
		figure,
	);

const rimOf = (hero: Hero) => (hangsOver(hero) ? overhangs[hero.camp - 1]() : "");

/** A whole figurine at rest, facing left, about `height` high; the middle of its foot is x, y. */
export function figurine(id: number, x: number, y: number, height: number, paint?: BasePaint): Svg {
	const hero = heroes.get(id);
	return placed(x, y, height, onBase(dollOf(hero), statureOf(hero), paint ?? paintOfRarity(hero.rarity), rimOf(hero)));
}

/** A figure in a pose. With a negative height, it looks to the right. */
export function figure(id: number, x: number, y: number, height: number, pose: Pose & { lean?: number } = {}): Svg {
	const hero = heroes.get(id);
	return placed(
		x,
		y,
		height,
		onBase(dollOf(hero), statureOf(hero), paintOfRarity(hero.rarity), rimOf(hero), pose),
		pose.lean,
	);
}

/** Only the hand of a figure, to be drawn over what it holds on to. */
export const fist = (id: number, x: number, y: number, height: number, degrees = 0) =>
	placed(x, y, height, inHand(fistOf(dollOf(heroes.get(id)))), degrees);

/**
 * In pixels, for still portraits: the side of the picture, the height of the figure, and how far its foot is above the
 * lower edge.
 */
export const STILL = { side: 280, height: 210, foot: 48 };

export function stills({ id }: Hero): Recipe[] {
	const { side, height, foot } = STILL;
	return [
		// The shadow separates golden heads from a golden cell. Each head is a file of its own, so that a screen with
		// one head doesn't load all of them.
		picture(
			`image/head/${id}`,
			100,
			() => filteredWithin(4, dropShadow(0.6, 1.2, "#28104cb0"), heroHead(id, 50, 50, 100)),
			{
				density: 1.4,
			},
		),
		picture(`spineLihuiR18/${id}`, side, () => figurine(id, side / 2, side - foot, height)),
	];
}

/**
 * The ornaments (trims) on the base of a hero with many stars. The client draws them over the lower part of the hero's
 * still portrait.
 */
export function trimStills(): Recipe[] {
	const { side, height, foot } = STILL;
	const still = (name: string, draw: () => Svg) =>
		picture(
			`image/figure/still/${name}`,
			[side, side * 0.4],
			() => placed(side / 2, side * 0.4 - foot, height, draw()),
			{
				density: 1.4,
				sheet: "trims-still",
			},
		);
	return Object.entries(trims).flatMap(([name, draw]) => [
		still(name, () => draw()),
		still(`${name}-draped`, () => draw(true)),
	]);
}

/** Still portraits of sellers, as large as those of heroes. */
export function folkStills(): Recipe[] {
	const { side, height, foot } = STILL;
	return Object.entries(stallkeepers).map(([name, doll]) =>
		picture(`image/folk/${name}`, side, () =>
			placed(side / 2, side - foot, height, onBase(doll, 1, paintOfRarity(4), "")),
		),
	);
}
