import type { Svg } from "../Recipe";
import { dropShadow, filteredWithin } from "../svg";
import { statureOf } from "./body";
import { dollOf } from "./cast/cast";
import type { Doll } from "./doll/Doll";
import type { Hero } from "./Hero";

/** The size of the weapon's picture, and where the grip is in it. */
export const WEAPON = { width: 136, height: 166, gripX: 68, gripY: 110 };

/** Returns the place and the angle of the weapon at rest, in pixels with y up and in degrees counter-clockwise. */
export function gripOf({ grip: [x, y, angle] = [-69, 44, 12] }: Doll, stature: number) {
	return { x: x * stature, y: y * stature, angle };
}

/** The hand without the weapon. If the doll has no `hand`, it is the last part of `held`, which must then be a hand. */
export const fistOf = ({ hand, held }: Doll): Svg => hand?.() ?? held().slice(-1).join("");

export const restOfWeapon = (hero: Hero) => gripOf(dollOf(hero), statureOf(hero));

export const inHand = (...parts: Svg[]) => filteredWithin(14, dropShadow(1.5, 1.5, "#141a4059"), ...parts);

/** The weapon, upright in the hand, with the grip at 0, 0. */
export const weapon = (hero: Hero) => inHand(...dollOf(hero).held());
