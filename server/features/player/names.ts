import { texts } from "../../../catalogue";
import type { Player } from "../../Player";
import { pick } from "../../random";
import type { World } from "../../world/World";

/** Nobody can take these names, because they would look official. */
const OFFICIAL = ["系统", "公告", "gm"];

/** Removes the differences that readers hardly see: case, character width and invisible characters. */
const asRead = (name: string) =>
	name
		.normalize("NFKC")
		.replace(/\p{Default_Ignorable_Code_Point}/gu, "")
		.toLowerCase();

/**
 * `own` is the present name of the player or guild that is being renamed. The same name counts as taken, another
 * spelling of it doesn't.
 */
export function isTaken(name: string, names: readonly string[], own?: string) {
	const wanted = asRead(name);
	return name === own || [...OFFICIAL, ...names.filter((other) => other !== own).map(asRead)].includes(wanted);
}

export const isNameTaken = ({ players }: World, name: string, renamed?: Player) =>
	isTaken(
		name,
		[...players.values()].map(({ readonlyRole }) => readonlyRole.name),
		renamed?.readonlyRole.name,
	);

export function madeUpName(random: () => number) {
	const { first, middle, last } = texts.names;
	return [first, middle, last].map((parts) => pick(parts, random)).join("");
}
