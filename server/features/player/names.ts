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

/** Who is renamed may write the own name otherwise. */
export function isNameTaken({ players }: World, name: string, renamed?: Player) {
	const wanted = asRead(name);
	if (OFFICIAL.includes(wanted) || renamed?.known.name === name) return true;
	for (const player of players.values()) if (player !== renamed && asRead(player.known.name) === wanted) return true;
	return false;
}

export function madeUpName(random: () => number) {
	const { first, middle, last } = texts.names;
	return [first, middle, last].map((parts) => pick(parts, random)).join("");
}
