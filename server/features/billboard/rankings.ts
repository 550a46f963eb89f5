// What the board screens show. A feature hands in its own under `rankings`, by kind.
import { type BillboardAimNet, BillboardItemNet } from "../../../assets/Script/net/NetData";
import type { BoardRow } from "../../common/boards";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { roleBase } from "../player/role";

export interface Ranking {
	/** Whose screen shows it; without one anybody may look. The listed boards also open with the rankings. */
	system?: number;
	top(world: World, count: number): BillboardItemNet[];
	/** With rank 0 for who is not on it. */
	own(player: Player): BillboardItemNet;
	/** Rewards beside it. Their ids begin with 100 × its kind. */
	goals?: { list(player: Player): BillboardAimNet[]; claim(player: Player, id: number): void };
}

interface RankedRoles {
	top(count: number): BoardRow[];
	rowOf(uuid: string): BoardRow | undefined;
}

const roleRow = ({ readonlyRole }: Player, row?: BoardRow) =>
	BillboardItemNet.of({
		rank: row?.rank ?? 0,
		roleBase: roleBase(readonlyRole, readonlyRole.power),
		value1: String(row?.value ?? 0),
		value2: String(Math.floor(row?.time ?? 0)),
	});

/** Of a board of roles: `value1` is the value, `value2` the time at which it was reached. */
export const roleRanking = (system: number | undefined, boardOf: (world: World) => RankedRoles): Ranking => ({
	system,
	top: (world, count) =>
		boardOf(world)
			.top(count)
			.flatMap((row) => {
				const player = world.players.get(row.id);
				return player ? roleRow(player, row) : [];
			}),
	own: (player) => roleRow(player, boardOf(player.world).rowOf(player.uuid)),
});

export const rankingOf = (world: World, kind: number) =>
	world.features.find(({ rankings }) => rankings?.[kind])?.rankings?.[kind];
