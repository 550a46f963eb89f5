// Titles and frames that go with a rank or a seat: who loses the one loses the other.
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { award, withdraw } from "../social/wardrobe";

/** A title or frame of the catalogue, and the ranks that hold it. */
export interface Honour {
	id: number;
	from: number;
	to: number;
}

const holdersOf = worldState("honours", (): Record<number, string[] | undefined> => ({}));

/** From now on these roles hold it, and no others. Gives who has lost it. */
export function bestow(world: World, id: number, uuids: readonly string[]) {
	const real = (list: readonly string[]) =>
		list.flatMap((uuid) => world.players.get(uuid) ?? []).filter(({ isComputed }) => !isComputed);
	const losers = real(holdersOf(world)[id] ?? []).filter(({ uuid }) => !uuids.includes(uuid));
	for (const player of losers) withdraw(player, id);
	for (const player of real(uuids)) award(player, id);
	holdersOf(world)[id] = [...uuids];
	return losers;
}

/** `ranking` holds uuids, the first one first. */
export function bestowByRank(world: World, honours: readonly Honour[], ranking: readonly string[]) {
	for (const { id, from, to } of honours) bestow(world, id, ranking.slice(from - 1, to));
}
