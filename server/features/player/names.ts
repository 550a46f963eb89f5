import { texts } from "../../../catalogue";
import { pick } from "../../random";
import type { World } from "../../world/World";

export function isNameTaken({ players }: World, name: string) {
	for (const { known } of players.values()) if (known.name === name) return true;
	return false;
}

export function madeUpName(random: () => number) {
	const { first, middle, last } = texts.names;
	return [first, middle, last].map((parts) => pick(parts, random)).join("");
}
