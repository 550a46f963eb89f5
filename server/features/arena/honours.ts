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

/** From now on these roles hold it, and no others. */
export function bestow(world: World, id: number, uuids: readonly string[]) {
	const real = (list: readonly string[]) =>
		list.flatMap((uuid) => world.players.get(uuid) ?? []).filter(({ isComputed }) => !isComputed);
	for (const player of real(holdersOf(world)[id] ?? [])) if (!uuids.includes(player.uuid)) withdraw(player, id);
	for (const player of real(uuids)) award(player, id);
	holdersOf(world)[id] = [...uuids];
}

/** `ranking` holds uuids, the first one first. */
export function bestowByRank(world: World, honours: readonly Honour[], ranking: readonly string[]) {
	for (const { id, from, to } of honours) bestow(world, id, ranking.slice(from - 1, to));
}
