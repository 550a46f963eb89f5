// Titles and frames that belong to a rank or a throne. Whoever loses the rank or throne loses them, too.
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { award, withdraw } from "../social/wardrobe";

/** A title or frame of the catalogue, and the ranks that get it. */
export interface Honour {
	id: number;
	from: number;
	to: number;
}

const holdersOf = worldState("honours", (): Record<number, string[] | undefined> => ({}));

/**
 * Gives a title or frame to the real players among these roles, and takes it from all others. Returns the real players
 * who have lost it.
 */
export function assignHonour(world: World, id: number, uuids: readonly string[]) {
	const real = (list: readonly string[]) =>
		list.flatMap((uuid) => world.players.get(uuid) ?? []).filter(({ isComputed }) => !isComputed);
	const losers = real(holdersOf(world)[id] ?? []).filter(({ uuid }) => !uuids.includes(uuid));
	for (const player of losers) withdraw(player, id);
	for (const player of real(uuids)) award(player, id);
	holdersOf(world)[id] = [...uuids];
	return losers;
}

/** `ranking` contains uuids, from the first rank on. */
export function assignHonours(world: World, honours: readonly Honour[], ranking: readonly string[]) {
	for (const { id, from, to } of honours) assignHonour(world, id, ranking.slice(from - 1, to));
}
