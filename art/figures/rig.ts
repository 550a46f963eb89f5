import { effects, skills } from "../../catalogue";
import type { BoneFile, SkeletonFile, SlotFile } from "../../engine/skeleton/SkeletonFile";
import { glow, puff, twinkle } from "../effects/pieces";
import { rounded } from "../keys";
import { type PictureRecipe, picture, type Recipe, type Svg } from "../Recipe";
import { moved } from "../svg";
import { type BasePaint, baseBack, baseFront, basePaints, baseShadow, paintOfRarity } from "./base";
import { BODY, body, EYES, shutEyes } from "./body";
import type { Hero } from "./Hero";
import { holds } from "./holds";
import { leads } from "./leads/leads";
import { MOTIONS, TWINKLES } from "./motions";
import { shapeOf } from "./shapes";
import { restOfWeapon, WEAPON, weapon } from "./weapons";

/** The height that all parts of a figurine are measured for. */
const HEIGHT = 200;
const WIDTH = 170;
const ROWS = 11;

/** Figurines come in two sizes of picture: pixels for each pixel of a figure 200 high. */
const densities = { battle: 1.9, portrait: 3.6 };
export type Use = keyof typeof densities;

/** A picture whose drawing has its 0, 0 at `x`, `y` from the upper left, and where its middle lies from there. */
function part(
	path: string,
	[width, height, x, y]: readonly number[],
	draw: () => Svg,
	density: number,
	sheet?: string,
) {
	const recipe = picture(path, [width, height], () => moved(x, y, draw()), { density, sheet });
	return { recipe, slot: { picture: path, size: recipe.size, at: [width / 2 - x, y - height / 2] as const } };
}

function basesFor(use: Use) {
	const of = (name: string, box: number[], draw: () => Svg) =>
		part(`image/figure/${use}/${name}`, box, draw, densities[use], `bases-${use}`);
	const pair = (paint: BasePaint) => ({
		back: of(`${paint}-back`, [174, 56, 87, 42], () => baseBack(paint)),
		front: of(`${paint}-front`, [174, 46, 87, 18], () => baseFront(paint)),
	});
	const paints = Object.keys(basePaints) as BasePaint[];
	const pairs = Object.fromEntries(paints.map((paint) => [paint, pair(paint)]));
	return { pairs, shadow: part(`image/figure/${use}/shadow`, [224, 76, 109, 30], baseShadow, 0.75, `bases-${use}`) };
}

const bases = { battle: basesFor("battle"), portrait: basesFor("portrait") };

const ramp = (value: number, from: number, to: number) => Math.min(1, Math.max(0, (value - from) / (to - from)));

/** The foot keeps its width in the socket, the middle is rubber, the top follows the head. */
function bend(part: { foot: number; height: number }, count: number): NonNullable<SlotFile["bend"]> {
	const rows = Array.from({ length: count }, (_, row) => {
		const height = (part.foot - BODY.foot + (row / (count - 1)) * part.height) / HEIGHT;
		const [head, free] = [ramp(height, 0.1, 0.7), ramp(height, 0.08, 0.36)];
		return [(1 - head) * (1 - free), (1 - head) * free, head].map(rounded);
	});
	return Object.fromEntries(["foot", "body", "head"].map((bone, i) => [bone, rows.map((row) => row[i])]));
}

/** The share of a fist's way that a mouth or a claw goes along. */
const BEAST_REACH = 0.125;

/** What a beast holds rides on its body. The small bone between them shortens the ways of the shared motions. */
function arm(hero: Hero): BoneFile[] {
	const { x, y, angle } = restOfWeapon(hero);
	if (!holds[hero.drawing]) return [{ name: "weapon", parent: "spin", x, y, angle }];
	return [
		{ name: "hold", parent: y > HEIGHT * 0.35 ? "head" : "body", x, y: y - BODY.foot, scale: BEAST_REACH },
		{ name: "weapon", parent: "hold", angle, scale: 1 / BEAST_REACH },
	];
}

const colourOf = ({ element }: Hero) => effects.effects.find(({ name }) => name === `Hit/${element}`)?.colour;

export const shoots = (hero: Hero) => "flyEffect" in (skills.get(hero.attack).show ?? {});

const lidsAt = [0, EYES.foot + EYES.height / 2 - BODY.foot] as const;

const twinklePlaces = [
	[88, 138, 26],
	[-92, 150, 20],
	[104, 62, 16],
	[-48, 188, 14],
].slice(0, TWINKLES);

/** The pictures of one hero for one use. */
export function limbsOf(hero: Hero, use: Use) {
	const of = (name: string, box: number[], draw: () => Svg) =>
		part(`image/figure/${use}/${hero.id}-${name}`, box, draw, densities[use], `${use}-${hero.id}`);
	const lead = use === "portrait" ? leads[hero.id] : undefined;
	const eyes = [EYES.width, EYES.height, EYES.width / 2, EYES.height + EYES.foot];
	return {
		hero,
		lids: lead && of("lids", eyes, () => shutEyes(lead)),
		use,
		body: of("body", [BODY.width, BODY.height, BODY.width / 2, BODY.height + BODY.foot], () => body(hero)),
		weapon: of("weapon", [WEAPON.width, WEAPON.height, WEAPON.gripX, WEAPON.gripY], () => weapon(hero)),
	};
}

export const sizeAt = (height: number): [number, number] => [Math.round((WIDTH * height) / HEIGHT), height];

/**
 * A figurine's skeleton, `height` high with the middle of its foot at the origin. The base has the colour of its rarity,
 * or with the skins "own" and "foe" that of its side.
 */
export function rig(path: string, limbs: ReturnType<typeof limbsOf>, height: number, aliases = {}): Recipe[] {
	const { hero, use } = limbs;
	const { pairs, shadow } = bases[use];
	const base = pairs[paintOfRarity(hero.rarity)];
	const skin = (paint: BasePaint) => ({ back: pairs[paint].back.recipe.path, front: pairs[paint].front.recipe.path });
	const sparkles = use === "portrait" && hero.rarity >= 3 ? twinklePlaces : [];
	const piece = (bone: string, { path }: PictureRecipe, side: number, tint?: string): SlotFile => ({
		bone,
		picture: path,
		size: [side, side],
		tint,
	});

	const make = (): SkeletonFile => {
		const bones: BoneFile[] = [
			{ name: "root", scale: height / HEIGHT },
			...["shadow", "base", "dustLeft", "dustRight"].map((name) => ({ name, parent: "root" })),
			{ name: "light", parent: "base", y: 95 },
			{ name: "spin", parent: "base" },
			{ name: "foot", parent: "spin", y: BODY.foot, scaleX: shapeOf(hero.drawing).stance === "bust" ? 0.88 : 1 },
			{ name: "body", parent: "spin", y: BODY.foot },
			{ name: "head", parent: "body" },
			{ name: "lids", parent: "head" },
			...arm(hero),
			{ name: "spark", parent: "weapon", y: 56 },
			...sparkles.map(([x, y], i) => ({ name: `twinkle${i}`, parent: "root", x, y })),
		];
		const slots: SlotFile[] = [
			{ bone: "shadow", ...shadow.slot },
			{ name: "back", bone: "base", ...base.back.slot },
			piece("light", glow, 250, colourOf(hero)),
			{ bone: "body", ...limbs.body.slot, at: [0, BODY.height / 2], bend: bend(BODY, ROWS) },
			...(limbs.lids ? [{ bone: "lids", ...limbs.lids.slot, at: lidsAt, bend: bend(EYES, 3) }] : []),
			{ name: "front", bone: "base", ...base.front.slot },
			{ bone: "weapon", ...limbs.weapon.slot },
			piece("spark", glow, 34, colourOf(hero)),
			piece("spark", twinkle, 14),
			piece("dustLeft", puff, 52, "#f4ead2"),
			piece("dustRight", puff, 52, "#f4ead2"),
			...sparkles.map(([, , side], i) => piece(`twinkle${i}`, twinkle, side, "#fff3c4")),
		];
		return {
			size: sizeAt(height),
			bones,
			slots,
			skins: { own: skin("blue"), foe: skin("red") },
			animationsFrom: MOTIONS,
			animations: { ...(shoots(hero) && { attack: "shot" }), ...aliases },
		};
	};
	const shared = Object.values(pairs).flatMap(({ back, front }) => [back.recipe, front.recipe]);
	return [
		{ kind: "skeleton", path, make },
		limbs.body.recipe,
		limbs.weapon.recipe,
		...(limbs.lids ? [limbs.lids.recipe] : []),
		shadow.recipe,
		...shared,
		glow,
		puff,
		twinkle,
	];
}
