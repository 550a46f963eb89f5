import { darker, lighter } from "../colour";
import { drawing } from "../drawing";
import type { Svg } from "../Recipe";
import { circle, dropShadow, filteredWithin, radial, turned } from "../svg";
import { statureOf } from "./body";
import { cast } from "./cast/cast";
import { DUSK } from "./doll/camps";
import { hand } from "./doll/held";
import { GOLD } from "./doll/vinyl";
import { drawingsOf, type Hero } from "./Hero";
import { holds } from "./holds";
import { shapeOf } from "./shapes";

/** The grip in shares from the drawing's upper left, where it points as drawn (90 is up), and its size. */
type Grip = readonly [x: number, y: number, points: number, size: number];

/** What has no handle is carried upright on the fist. */
const CARRIED: Grip = [0.5, 0.96, 90, 68];

const grips: Record<string, Grip> = {
	pick: [0.8, 0.82, 135, 100],
	"trident-emblem": [0.5, 0.9, 90, 84],
	scroll: [0.46, 0.86, 90, 72],
	bomb: [0.34, 0.86, 70, 72],
	shield: [0.62, 0.8, 84, 80],
	"crescent-moon": [0.34, 0.86, 60, 78],
	"closed-umbrella": [0.24, 0.22, 308, 104],
	candle: [0.5, 0.84, 90, 88],
	anchor: [0.5, 0.24, 270, 84],
	"fountain-pen": [0.74, 0.28, 225, 88],
	glasses: [0.5, 0.72, 90, 74],
	balloon: [0.36, 0.88, 72, 98],
	"hot-pepper": [0.66, 0.14, 245, 78],
	"test-tube": [0.24, 0.78, 45, 76],
	"electric-plug": [0.5, 0.84, 90, 84],
	syringe: [0.24, 0.78, 45, 88],
	toothbrush: [0.78, 0.82, 132, 88],
	scissors: [0.5, 0.24, 270, 76],
	trumpet: [0.28, 0.72, 45, 84],
	firecracker: [0.26, 0.8, 50, 84],
	"magnifying-glass-tilted-left": [0.8, 0.8, 135, 84],
	"pirate-flag": [0.5, 0.84, 90, 72],
	"boxing-glove": [0.5, 0.84, 90, 80],
};

/** The weapon's picture, and where in it the grip lies. */
export const WEAPON = { width: 136, height: 166, gripX: 68, gripY: 110 };

export function fist(name: string): Svg {
	const { stance, paw } = shapeOf(name);
	return stance === "bust" && paw ? hand(DUSK, paw, GOLD) : "";
}

const roundPaw = (colour: string) =>
	circle(0, 0, 10.5, radial([lighter(colour, 0.35), colour, darker(colour, 0.3)], { cx: 0.6, cy: 0.3, r: 0.8 }));

/** Where the weapon rests: x, y, degrees. */
export function restOfWeapon(hero: Hero): { x: number; y: number; angle: number } {
	const doll = cast[hero.id];
	if (doll) {
		const [x, y, angle] = doll.grip ?? [-69, 44, 12];
		return { x: x * statureOf(hero), y: y * statureOf(hero), angle };
	}
	const name = drawingsOf(hero).drawing;
	const [x, y, angle] = holds[name] ?? (shapeOf(name).costume ? [-76, 32, 17] : [-69, 44, 12]);
	return { x, y, angle };
}

export const inHand = (...parts: Svg[]) => filteredWithin(14, dropShadow(1.5, 1.5, "#141a4059"), ...parts);

/** The weapon upright in its fist, the grip at 0, 0. */
export function weapon(hero: Hero): Svg {
	const doll = cast[hero.id];
	if (doll) return inHand(...doll.held());
	const { drawing: name, weapon: held } = drawingsOf(hero);
	const [x, y, points, full] = grips[held] ?? CARRIED;
	const hold = holds[name];
	const [, , , scale = 1, paw] = hold ?? [];
	const size = hold ? full * 0.86 * scale : full;
	const thing = turned(points - 90, 0, 0, drawing(held, (0.5 - x) * size, (0.5 - y) * size, size));
	return inHand(thing, paw ? roundPaw(paw) : fist(name));
}
