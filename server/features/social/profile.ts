// A player's profile, settings and contacts.
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { vipLevel } from "../player/vip";

export const Setting = { hidesVip: 1, blocksPrivateChat: 2 } as const;

export const profileOf = roleState("profile", (role) => ({
	birthday: { year: 0, month: 0, day: 0 },
	signature: "",
	hasRenamed: false,
	/** The sum of the `Setting`s that are on. */
	settings: 0,
	/** The volumes of music, effects and voices, each from 0 to 1. */
	volumes: [1, 1, 1],
	lastSeen: role.createTime,
}));

/** The player's friends, requests and blacklist. All lists contain uuids. */
export const contactsOf = roleState("contacts", () => ({
	friends: [] as string[],
	/** The players who have asked for friendship. */
	requests: [] as string[],
	blacklist: [] as string[],
	/** The friends who have sent a heart that the player hasn't collected yet. */
	hearts: [] as string[],
}));

export const hasSet = (role: Role, setting: number) => (profileOf(role).settings & setting) !== 0;

/** The VIP level as others see it. */
export const shownVip = (role: Role) => (hasSet(role, Setting.hidesVip) ? 0 : vipLevel(role));

export const hasBlacklisted = (player: Player, other: Player) => contactsOf.peek(player).blacklist.includes(other.uuid);

/** Returns the player with this uuid. Refuses if there is none. */
export function playerNamed({ world }: Player, uuid: string) {
	const player = world.players.get(uuid);
	demand(player, "玩家不存在");
	return player;
}

export function otherPlayer(player: Player, uuid: string) {
	demand(uuid !== player.uuid, "不能对自己这样做");
	return playerNamed(player, uuid);
}

/** Removes the id from the list. Returns whether it was there. */
export function takeOut<Id>(list: Id[], id: Id) {
	const at = list.indexOf(id);
	if (at >= 0) list.splice(at, 1);
	return at >= 0;
}
