// The rankings that the board screens show. Features list theirs in `rankings`, by kind.
import { type BillboardAimNet, BillboardItemNet } from "../../../assets/Script/net/NetData";
import type { BoardRow } from "../../common/boards";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { roleBase } from "../player/role";

export interface Ranking {
	/**
	 * Players can see the board if they have unlocked this system. They can also see it if the rankings screen lists it
	 * and they have unlocked that screen. Without `system`, all players can see it.
	 */
	system?: number;
	top(world: World, count: number): BillboardItemNet[];
	/**
	 * The row of the player or, on a board of guilds, of his guild. The rank is 0 if he or his guild has no place on
	 * the board.
	 */
	own(player: Player): BillboardItemNet;
	/** The board's own rewards. Their ids are 100 × the board's kind + a number from 1. */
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

/**
 * Creates a ranking from a board of roles. In its rows, `value1` is the value on the board, and `value2` the time at
 * which it was reached, or 0 if that isn't known.
 */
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
