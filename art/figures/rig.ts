import { effects, skills } from "../../catalogue";
import type { BoneFile, SkeletonFile, SlotFile } from "../../engine/skeleton/SkeletonFile";
import { lighter } from "../colour";
import { glow, puff, twinkle } from "../effects/pieces";
import { rounded } from "../keys";
import { type PictureRecipe, picture, type Recipe, type Svg } from "../Recipe";
import { linear, moved, path as outline } from "../svg";
import { type BasePaint, baseBack, baseFront, baseShadow, paintOfRarity } from "./base";
import { BODY, body, faceBox, moodOf } from "./body";
import { dollOf } from "./cast/cast";
import { MOODS, type Mood } from "./doll/Doll";
import type { Hero } from "./Hero";
import { motionsOf, TWINKLES } from "./motions";
import { hangsOver, OVERHANG, overhangs } from "./overhang";
import { TRIM, trims } from "./trims";
import { inHand, restOfWeapon, WEAPON, weapon } from "./weapons";

/** In pixels: the parts are drawn for a figure of this height. */
const HEIGHT = 200;
const WIDTH = 170;
const ROWS = 11;

/**
 * Pixels of a picture for each pixel of a figure 200 high. The pictures of bodies, faces and weapons have at least 2.
 */
const densities = { battle: 1.9, portrait: 3.6 };
export type Use = keyof typeof densities;

/**
 * Returns a picture, and the slot that shows it. The drawing's 0, 0 is at `x`, `y` in the picture, and the slot places
 * this point on the bone.
 */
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
	const of = (name: string, box: number[], draw: () => Svg, sheet = `bases-${use}`) =>
		part(`image/figure/${use}/${name}`, box, draw, densities[use], sheet);
	const pair = (paint: BasePaint) => ({
		back: of(`${paint}-back`, [174, 56, 87, 42], () => baseBack(paint)),
		front: of(`${paint}-front`, [174, 46, 87, 18], () => baseFront(paint)),
	});
	const within = ([left, top, width, height]: readonly number[]) => [width, height, -left, -top];
	// The trims of portraits have a sheet of their own, because the town waits for the bases but never shows trims.
	const trimSheet = use === "portrait" ? "trims" : undefined;
	return {
		pairs: [1, 2, 3, 4].map((rarity) => pair(paintOfRarity(rarity))),
		trims: Object.entries(trims).map(([name, draw]) => ({ name, ...of(name, within(TRIM), () => draw(), trimSheet) })),
		shadow: part(`image/figure/${use}/shadow`, [224, 76, 109, 30], baseShadow, 0.75, `bases-${use}`),
		overhangs: overhangs.map((draw, i) => of(`overhang${i + 1}`, within(OVERHANG), draw)),
	};
}

const bases = { battle: basesFor("battle"), portrait: basesFor("portrait") };

/** The trail that a weapon leaves when the figure swings it. */
const arc = part(
	"image/figure/battle/arc",
	[150, 190, 112, 112],
	() =>
		outline(
			"M34 -104C-70 -128 -140 -30 -92 72C-92 -10 -56 -84 34 -104Z",
			linear(["#ffffff00", [0.45, "#ffffffd0"], "#fff"], { x1: 1, y2: 0.8 }),
		),
	1,
	"bases-battle",
);

const ramp = (value: number, from: number, to: number) => Math.min(1, Math.max(0, (value - from) / (to - from)));

/**
 * Returns how strongly each row of a picture follows the bones `foot`, `body` and `head`. The foot keeps its width,
 * because it is in the socket of the base.
 */
function bend(part: { foot: number; height: number }, count: number): NonNullable<SlotFile["bend"]> {
	const rows = Array.from({ length: count }, (_, row) => {
		const height = (part.foot - BODY.foot + (row / (count - 1)) * part.height) / HEIGHT;
		const [head, free] = [ramp(height, 0.1, 0.7), ramp(height, 0.08, 0.36)];
		return [(1 - head) * (1 - free), (1 - head) * free, head].map(rounded);
	});
	return Object.fromEntries(["foot", "body", "head"].map((bone, i) => [bone, rows.map((row) => row[i])]));
}

const colourOf = ({ element }: Hero) => effects.effects.find(({ name }) => name === `Hit/${element}`)?.colour;

export const shoots = (hero: Hero) => "flyEffect" in (skills.get(hero.attack).show ?? {});

const greatMoves = ["slam", "whirl", "conjure", "bless"];

/** The animations that depend on a hero's weapon and job. */
function ownMoves(hero: Hero): Record<string, string> {
	const hasBow = dollOf(hero).aimed;
	const great = hasBow ? "volley" : (greatMoves[hero.job - 1] ?? "slam");
	const shot = hasBow ? "loose" : hero.job <= 2 ? "fling" : "cast";
	return { skill2: great, skill3: great, ...(shoots(hero) && { attack: shot }) };
}

const twinklePlaces = [
	[88, 138, 26],
	[-92, 150, 20],
	[104, 62, 16],
	[-48, 188, 14],
].slice(0, TWINKLES);

/**
 * The moods for which a portrait has a picture of the face. There are few, because each picture adds an entry to the
 * index of all pictures, which must load before the town.
 */
const portraitMoods = ({ kind }: Hero): Mood[] =>
	kind === "monster" ? ["awake"] : kind === "boss" ? ["awake", "blinking"] : ["awake", "glad", "blinking"];

const made = new Map<string, ReturnType<typeof makeLimbs>>();

/** Returns a hero's pictures for battles or for portraits. They are created only once. */
export function limbsOf(hero: Hero, use: Use) {
	const name = `${hero.id}-${use}`;
	const limbs = made.get(name) ?? makeLimbs(hero, use);
	made.set(name, limbs);
	return limbs;
}

function makeLimbs(hero: Hero, use: Use) {
	// At least 2, because a picture with a lower density is drawn twice as large and then scaled down, which takes
	// longer.
	const density = Math.max(densities[use], 2);
	const of = (name: string, box: number[], draw: () => Svg) =>
		part(`image/figure/${use}/${hero.id}-${name}`, box, draw, density, `${use}-${hero.id}`);

	const aimed = use === "battle" ? dollOf(hero).aimed : undefined;
	const box = faceBox(hero);
	const moods = use === "battle" ? MOODS : portraitMoods(hero);
	const grip = [WEAPON.width, WEAPON.height, WEAPON.gripX, WEAPON.gripY];
	return {
		hero,
		use,
		body: of("body", [BODY.width, BODY.height, BODY.width / 2, BODY.height + BODY.foot], () => body(hero)),
		faces: moods.map((mood) => ({
			mood,
			box,
			...of(mood, [box.width, box.height, -box.left, box.height + box.foot], () => moodOf(hero, mood)),
		})),
		weapon: of("weapon", grip, () => weapon(hero)),
		aimed: aimed && of("aimed", grip, () => inHand(...aimed())),
	};
}

/** A slot for each mood. Portraits have fewer faces, so another face replaces each missing one. */
const faceSlots = ({ faces }: ReturnType<typeof limbsOf>): SlotFile[] =>
	MOODS.map((mood) => {
		const face = faces.find((each) => each.mood === mood) ?? faces[mood === "glad" ? 0 : faces.length - 1];
		const [x, y] = face.slot.at;
		return { bone: mood, ...face.slot, at: [x, y - BODY.foot], bend: bend(face.box, 5) };
	});

export const sizeAt = (height: number): [number, number] => [Math.round((WIDTH * height) / HEIGHT), height];

/**
 * Returns the recipes for a figure's skeleton and its pictures. The figure is about `height` pixels high, and the
 * middle of its base's bottom is at 0, 0. Each skin adds one of the trims for heroes with many stars.
 */
export function rig(path: string, limbs: ReturnType<typeof limbsOf>, height: number, aliases = {}): Recipe[] {
	const { hero, use } = limbs;
	const { pairs, trims, shadow, overhangs } = bases[use];
	const base = pairs[hero.rarity - 1];
	const hanging = hangsOver(hero) ? overhangs[hero.camp - 1] : undefined;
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
			{ name: "foot", parent: "spin", y: BODY.foot, scaleX: 0.88 },
			{ name: "body", parent: "spin", y: BODY.foot },
			{ name: "head", parent: "body" },
			...MOODS.map((name) => ({ name, parent: "head" })),
			{ name: "arc", parent: "spin", x: -52, y: 84 },
			{ name: "weapon", parent: "spin", ...restOfWeapon(hero) },
			...(limbs.aimed ? ["carried", "aimed"] : []).map((name) => ({ name, parent: "weapon" })),
			{ name: "spark", parent: "weapon", y: 56 },
			...sparkles.map(([x, y], i) => ({ name: `twinkle${i}`, parent: "root", x, y })),
		];
		const slots: SlotFile[] = [
			{ bone: "shadow", ...shadow.slot },
			{ bone: "base", ...base.back.slot },
			piece("light", glow, 250, colourOf(hero)),
			{ bone: "body", ...limbs.body.slot, at: [0, BODY.height / 2], bend: bend(BODY, ROWS) },
			...faceSlots(limbs),
			{ bone: "base", ...base.front.slot },
			{ name: "trim", bone: "base", ...trims[0].slot, picture: "" },
			...(hanging ? [{ bone: "base", ...hanging.slot }] : []),
			...(use === "battle" ? [{ bone: "arc", ...arc.slot, tint: lighter(colourOf(hero) ?? "#fff", 0.55) }] : []),
			{ bone: limbs.aimed ? "carried" : "weapon", ...limbs.weapon.slot },
			...(limbs.aimed ? [{ bone: "aimed", ...limbs.aimed.slot }] : []),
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
			skins: Object.fromEntries(trims.map(({ name, slot }) => [name, { trim: slot.picture }])),
			animationsFrom: motionsOf[use].path,
			animations: { ...(use === "battle" && ownMoves(hero)), ...aliases },
		};
	};
	return [
		{ kind: "skeleton", path, make },
		limbs.body.recipe,
		limbs.weapon.recipe,
		...[...limbs.faces, ...(limbs.aimed ? [limbs.aimed] : []), arc].map(({ recipe }) => recipe),
		shadow.recipe,
		...[base.back, base.front, ...trims].map(({ recipe }) => recipe),
		...(hanging ? [hanging.recipe] : []),
		glow,
		puff,
		twinkle,
	];
}
