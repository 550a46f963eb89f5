import { texts } from "../../../catalogue";
import type { Player } from "../../Player";
import { pick } from "../../random";
import type { World } from "../../world/World";

/** The game itself sends messages under these names. */
const OFFICIAL = ["系统", "公告", "gm"];

/** Makes names equal that look alike to readers: ignores case, width and invisible characters. */
const asRead = (name: string) =>
	name
		.normalize("NFKC")
		.replace(/\p{Default_Ignorable_Code_Point}/gu, "")
		.toLowerCase();

/** `own` is the present name of whoever is renamed. The same name counts as taken, another spelling of it doesn't. */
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
