import type { Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { reward } from "../items/goods";

const PAID_A_DAY = 3;

/**
 * Declares the likes of one mode. Each day, a player can like the same player only once, and gets `pay` for the first
 * few likes.
 */
export function likeBook(mode: string, pay: Pairs) {
	const receivedOf = worldState(`${mode} likes`, (): Record<string, number | undefined> => ({}));
	const givenOf = roleState(`${mode} likes`, (): string[] => [], { reset: daily(0) });
	const count = (world: World, uuid: string) => receivedOf.peek(world)[uuid] ?? 0;
	const hasLiked = (player: Player, uuid: string) => givenOf.peek(player).includes(uuid);
	const paysToday = (player: Player) => givenOf.peek(player).length < PAID_A_DAY;
	return {
		count,
		hasLiked,
		/** Whether the player's next like still brings a reward today. */
		paysToday,
		mayLike: (player: Player, uuid: string) => uuid !== player.uuid && !hasLiked(player, uuid),
		/**
		 * Adds a like, and returns how many likes the liked player has now. The caller must check whether the mode
		 * allows this like.
		 */
		like(player: Player, uuid: string) {
			const { world, role } = player;
			demand(world.players.has(uuid), "没有对象膜拜");
			demand(uuid !== player.uuid, "不能对自己膜拜");
			demand(!hasLiked(player, uuid), "今日已膜拜");
			if (paysToday(player)) reward(player, pay);
			givenOf(role).push(uuid);
			receivedOf(world)[uuid] = count(world, uuid) + 1;
			return count(world, uuid);
		},
	};
}
