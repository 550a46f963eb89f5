// Titles and avatar frames for ranks and thrones. When they are assigned again, players who no longer qualify lose
// them.
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { award, withdraw } from "../social/wardrobe";

/** The id of a title or an avatar frame, and the first and the last rank that get it. */
export interface Honour {
	id: number;
	from: number;
	to: number;
}

const holdersOf = worldState("honours", (): Record<number, string[] | undefined> => ({}));

/**
 * Gives a title or an avatar frame to the real players in `uuids`, and takes it from its previous owners who aren't in
 * that list. Returns the real players who have lost it.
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

/**
 * Assigns each title or avatar frame to the players on its ranks, from `from` to `to`. `ranking` contains the players'
 * uuids, the best first.
 */
export function assignHonours(world: World, honours: readonly Honour[], ranking: readonly string[]) {
	for (const { id, from, to } of honours) assignHonour(world, id, ranking.slice(from - 1, to));
}
