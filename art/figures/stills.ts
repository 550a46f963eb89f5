import { heroes } from "../../catalogue";
import { picture, type Recipe, type Svg } from "../Recipe";
import { clipped, dropShadow, filteredWithin, group, moved, rect, turned } from "../svg";
import { aboveSocket, type BasePaint, baseBack, baseFront, baseShadow, paintOfRarity } from "./base";
import { bodyOf, faceOf, head, statureOf } from "./body";
import { dollOf } from "./cast/cast";
import { folk } from "./cast/folk";
import type { Doll, Mood } from "./doll/Doll";
import type { Hero } from "./Hero";
import { hangsOver, overhangs } from "./overhang";
import { trims } from "./trims";
import { fistOf, gripOf, inHand } from "./weapons";

/** A hero's head filling a square of `size` whose middle is x, y, cut off at its rounded edge. */
export function heroHead(id: number, x: number, y: number, size: number, radius = size * 0.14): Svg {
	return clipped(rect(x - size / 2, y - size / 2, size, size, radius, "#fff"), head(heroes.get(id), x, y, size));
}

interface Pose {
	mood?: Mood;
	/** What its fist is closed round in place of its weapon, upright in pixels of the figure; null where it is drawn apart. */
	holds?: Svg | null;
	/** Without its base, in or on something, and its fists drawn apart. */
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

/** A negative height mirrors it. */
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

/** A figurine at play. One of negative height looks to the right. */
export function player(id: number, x: number, y: number, height: number, pose: Pose & { lean?: number } = {}): Svg {
	const hero = heroes.get(id);
	return placed(
		x,
		y,
		height,
		onBase(dollOf(hero), statureOf(hero), paintOfRarity(hero.rarity), rimOf(hero), pose),
		pose.lean,
	);
}

/** Its hand alone, to lie on what it holds on to. */
export const fist = (id: number, x: number, y: number, height: number, degrees = 0) =>
	placed(x, y, height, inHand(fistOf(dollOf(heroes.get(id)))), degrees);

/** The still portrait: a square with the foot's middle `foot` above its lower edge. */
export const STILL = { side: 280, height: 210, foot: 48 };

export function stills({ id }: Hero): Recipe[] {
	const { side, height, foot } = STILL;
	return [
		// Its shadow keeps gold apart from a golden cell. On no sheet: the town shows one head of them all.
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

/** What lies over the lower part of a hero's still, as wide as that. */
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

/** In the measures of a hero's still, so that one can stand in for the other. */
export function folkStills(): Recipe[] {
	const { side, height, foot } = STILL;
	return Object.entries(folk).map(([name, doll]) =>
		picture(`image/folk/${name}`, side, () =>
			placed(side / 2, side - foot, height, onBase(doll, 1, paintOfRarity(4), "")),
		),
	);
}
