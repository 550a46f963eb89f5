// Guilds and their members. Only `membership.ts` lets a role join or leave.
import { may, type Operation, Post } from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue } from "../../../catalogue";
import { daily, type Schedule } from "../../calendar";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { type Frozen, roleState, type StateName, sharedState } from "../../world/state";
import type { World } from "../../world/World";

interface Member {
	uuid: string;
	post: number;
	/** When the member joined, in seconds since 1970. */
	since: number;
	/** The guild experience from the member's donations since he joined. */
	donated: number;
}

export interface GuildRecord {
	id: string;
	/** The number by which players can find the guild in the search. */
	number: number;
	name: string;
	flag: number;
	notice: string;
	needLv: number;
	needsApproval: boolean;
	founded: number;
	level: number;
	exp: number;
	members: Member[];
	/** The uuids of the applicants, the oldest application first. */
	applicants: string[];
	/**
	 * How many lines marked as news have been added to the guild's log. A member whose `seenNews` is lower has unread
	 * news.
	 */
	news: number;
	/** The guild's index in `HOMES` of `computedGuilds.ts`, if a computer-controlled player founded it. */
	home?: number;
}

/** A guild that can only be read. To change it, get its record from `opened`. */
export type Guild = Frozen<GuildRecord>;

export const guilds = sharedState<GuildRecord>("guilds");
export const membershipOf = roleState("membership", () => ({
	/** The id of the role's guild, or empty. */
	guild: "",
	hasLeft: false,
	lockedUntil: 0,
	seenNews: 0,
}));

export const opened = (world: World, { id }: Guild) => guilds.get(world, id);
export const allGuilds = (world: World) => guilds.ids(world).flatMap((id) => guilds.peek(world, id) ?? []);

export function guildOf(player: Player) {
	const { guild } = membershipOf.peek(player);
	return guild ? guilds.peek(player.world, guild) : undefined;
}

export const memberIn = (guild: Guild | undefined, uuid: string) => guild?.members.find((one) => one.uuid === uuid);

/** The player's post in his guild, as a value of `Post`, or 0 without a guild. */
export const postOf = (player: Player) => memberIn(guildOf(player), player.uuid)?.post ?? 0;

/** Returns the player's guild. Refuses if he has none, or if his post doesn't allow the operation. */
export function demandGuild(player: Player, operation?: Operation) {
	const guild = guildOf(player);
	demand(guild, "您当前还未加入公会");
	const reason = operation === "manage" ? "只有会长和副会长才可以操作" : "您的职位不能这样做";
	demand(!operation || may(operation, postOf(player)), reason);
	return guild;
}

/** Returns the guild with the id that a request contains. Refuses if there is none. */
export function guildNamed({ world }: Player, id: string) {
	const guild = guilds.peek(world, id);
	demand(guild, "公会不存在");
	return guild;
}

export const playersOf = (world: World, uuids: readonly string[]) =>
	uuids.flatMap((uuid) => world.players.get(uuid) ?? []);

export const membersOf = (world: World, { members }: Guild) =>
	playersOf(
		world,
		members.map(({ uuid }) => uuid),
	);

export function presidentOf(world: World, guild: Guild) {
	const president = world.players.get(guild.members.find(({ post }) => post === Post.president)?.uuid ?? "");
	if (!president) throw new Error(`the guild ${guild.id} has no president`);
	return president;
}

export const powerOf = (world: World, guild: Guild) =>
	membersOf(world, guild).reduce((sum, { readonlyRole }) => sum + readonlyRole.power, 0);

export const levelOf = ({ level }: Guild) => catalogue.levels[level - 1];
export const freePlaces = (guild: Guild) => levelOf(guild).members - guild.members.length;

const removals: ((world: World, id: string) => void)[] = [];

/**
 * Declares state that a feature keeps for each guild. It is deleted with the guild, and starts afresh at the times of
 * `reset`.
 */
export function guildState<State extends object>(
	name: StateName<State>,
	start: () => State,
	{ reset }: { reset?: Schedule } = {},
) {
	const stored = sharedState<{ since: number; state: object }>(`${name} of guilds`, () => ({ state: start() }));
	removals.push(stored.remove);
	function kept(world: World, id: string) {
		const record = stored.peek(world, id);
		return record && !(reset && reset(record.since, world.born) <= world.now) ? record : undefined;
	}
	function stateOf(world: World, { id }: { id: string }) {
		const record = kept(world, id)
			? stored.get(world, id)
			: stored.set(world, id, { since: world.now, state: start() });
		return record.state as State;
	}
	stateOf.peek = (world: World, { id }: { id: string }) => (kept(world, id)?.state ?? start()) as Frozen<State>;
	return stateOf;
}

export function forgetGuild(world: World, { id }: Guild) {
	for (const remove of [...removals, guilds.remove]) remove(world, id);
}

/** What was done in the guild today, also by members who have left since. */
export const dayOf = guildState(
	"day",
	() => ({
		exp: 0,
		/** The guild experience from today's donations, by the uuid of the member who donated. */
		donated: {} as Record<string, number | undefined>,
		/** The uuids of the players who have fought the guild boss. */
		fought: [] as string[],
		mails: 0,
	}),
	{ reset: daily(0) },
);
