import { texts } from "../../../catalogue";
import type { Player } from "../../Player";
import { pick } from "../../random";
import type { World } from "../../world/World";

/** The game itself speaks under these. */
const OFFICIAL = ["系统", "公告", "gm"];

/** Names that readers would take for each other are one: in other case or width, or with marks that nobody sees. */
const asRead = (name: string) =>
	name
		.normalize("NFKC")
		.replace(/\p{Default_Ignorable_Code_Point}/gu, "")
		.toLowerCase();

/** Who is renamed may write the `own` name otherwise. */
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
