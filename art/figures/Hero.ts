import type { heroes } from "../../catalogue";

/** A row of the catalogue: a hero, monster, boss, puppet or the dragon. */
export type Hero = (typeof heroes.all)[number];

/** What a row that has no doll is made of. */
export function drawingsOf({ id, drawing, weapon }: Hero) {
	if (!drawing || !weapon) throw new Error(`${id} has neither a doll nor a drawing and a weapon`);
	return { drawing, weapon };
}
