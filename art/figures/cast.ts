import heroes from "../../catalogue/heroes.json";

/** What the art reads of a row of the catalogue's heroes. */
export interface Hero {
	id: number;
	kind: string;
	rarity: number;
	element: string;
	drawing: string;
	hue: number;
	of?: readonly number[];
	weapon: string;
	/** Its normal attack's skill. */
	attack: number;
}

export const cast: readonly Hero[] = heroes;

export function heroOf(id: number): Hero {
	const hero = cast.find((row) => row.id === id);
	if (!hero) throw new Error(`no hero ${id} in the catalogue`);
	return hero;
}
