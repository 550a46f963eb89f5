// What a guild is, and who is in it. Reading changes nothing; only `membership.ts` moves a role in or out.
import { may, type Operation, Post } from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue } from "../../../catalogue";
import { daily, type Schedule } from "../../calendar";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { type Frozen, type NameOf, roleState, sharedState } from "../../world/state";
import type { World } from "../../world/World";

interface Member {
	uuid: string;
	post: number;
	/** When it joined. */
	since: number;
	/** The experience that it has brought. */
	donated: number;
}

export interface GuildRecord {
	id: string;
	/** What players search for. */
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
	/** Uuids, oldest first. */
	applicants: string[];
	/** How many lines of the log have been news. */
	news: number;
	/** Of a guild that computed players have founded: which of theirs it is. */
	home?: number;
}

/** To read; `opened` gives it for a change. */
export type Guild = Frozen<GuildRecord>;

export const guilds = sharedState<GuildRecord>("guilds");
export const membershipOf = roleState("membership", () => ({
	/** Empty without one. */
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

/** 0 without a guild. */
export const postOf = (player: Player) => memberIn(guildOf(player), player.uuid)?.post ?? 0;

/** The player's guild, or a refusal: without one, or without the right. */
export function demandGuild(player: Player, operation?: Operation) {
	const guild = guildOf(player);
	demand(guild, "您当前还未加入公会");
	const reason = operation === "manage" ? "只有会长和副会长才可以操作" : "您的职位不能这样做";
	demand(!operation || may(operation, postOf(player)), reason);
	return guild;
}

/** The guild that a request names. */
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

/** What a feature keeps for each guild; it ends with the guild. With `anew` it starts afresh at those times. */
export function guildState<State extends object>(
	name: NameOf<State>,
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

/** The guild's day. It keeps what those did who have left since. */
export const dayOf = guildState(
	"day",
	() => ({
		exp: 0,
		/** The experience given, by uuid. */
		donated: {} as Record<string, number | undefined>,
		/** Who has fought the boss. */
		fought: [] as string[],
		mails: 0,
	}),
	{ reset: daily(0) },
);
