// The messages that show a guild to its members and to others.
import { UnionApplyMsg, UnionMember, UnionMsg } from "../../../assets/Script/net/NetData";
import { may } from "../../../assets/Script/ui/guild/GuildRules";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { sessionState } from "../../world/state";
import type { World } from "../../world/World";
import { battleFront } from "../guildWar/state";
import { roleBase } from "../player/role";
import { profileOf } from "../social/profile";
import { sendSystemDots } from "../town/systems";
import { activityLevel } from "./activity";
import { hasNews } from "./log";
import {
	allGuilds,
	dayOf,
	freePlaces,
	type Guild,
	guildOf,
	levelOf,
	memberIn,
	membershipOf,
	membersOf,
	playersOf,
	postOf,
	presidentOf,
} from "./state";

const MAX_LISTED = 50;

export const guildNet = (viewer: Player, guild: Guild) =>
	UnionMsg.of({
		unionIdentity: String(guild.number),
		unionUuid: guild.id,
		name: guild.name,
		lv: guild.level,
		curCnt: guild.members.length,
		maxCnt: levelOf(guild).members,
		bannerID: guild.flag,
		needLv: guild.needLv,
		notice: guild.notice,
		exp: guild.exp,
		maxExp: levelOf(guild).exp,
		presidentName: presidentOf(viewer.world, guild).readonlyRole.name,
		isApply: Number(guild.applicants.includes(viewer.uuid)),
	});

/** The text that the player has searched for. `guildList` returns only guilds that match it. */
export const searchOf = sessionState("guild search", () => ({ text: "" }));

/**
 * Returns the message with the guilds that match the player's search, at most `MAX_LISTED`. Guilds that are full or
 * need a higher level come last.
 */
export function guildList(player: Player) {
	const search = searchOf(player).text;
	const isClosed = (guild: Guild) => Number(player.readonlyRole.level < guild.needLv || freePlaces(guild) <= 0);
	const listed = allGuilds(player.world)
		.filter(({ name, number }) => name.toLowerCase().includes(search.toLowerCase()) || String(number) === search)
		.sort((a, b) => isClosed(a) - isClosed(b) || b.level - a.level)
		.slice(0, MAX_LISTED);
	return message(
		"GC_UNION_RECOMMEND",
		0,
		listed.map((guild) => guildNet(player, guild)),
	);
}

/** The details of a guild, which the client shows in a pop-up on a player's profile. */
export function guildTip(viewer: Player, guild: Guild) {
	const { unionUuid, name, bannerID, lv, curCnt, maxCnt, needLv, presidentName, notice } = guildNet(viewer, guild);
	return message(
		"GC_ROLE_INFO_ICON_UNION",
		unionUuid,
		name,
		bannerID,
		lv,
		curCnt,
		maxCnt,
		needLv,
		presidentName,
		notice,
	);
}

/** Returns for how many seconds the player has been offline: 0 if he is online, otherwise at least 1. */
export const secondsAway = (player: Player) =>
	player.isOnline ? 0 : Math.max(1, player.now - profileOf.peek(player).lastSeen);

export const memberNets = (world: World, guild: Guild, players = membersOf(world, guild)) =>
	players.map((player) =>
		UnionMember.of({
			roleBase: roleBase(player.role),
			post: memberIn(guild, player.uuid)?.post,
			inUnionWar: Number(!!battleFront(player)?.hold),
			lastLogoutTime: secondsAway(player),
			totalDonate: memberIn(guild, player.uuid)?.donated,
			todayDonate: dayOf.peek(world, guild).donated[player.uuid] ?? 0,
			liveLv: activityLevel(player),
		}),
	);

export const hasApplicants = (player: Player) => !!guildOf(player)?.applicants.length && may("manage", postOf(player));

export function guildPage(player: Player, guild: Guild, members = memberNets(player.world, guild)) {
	const flags = [hasApplicants(player), hasNews(player), membershipOf.peek(player).hasLeft];
	const [hasApply, logDot, leaveUnion] = flags.map(Number);
	return message("GC_UNION_QUERY", postOf(player), members, guildNet(player, guild), hasApply, logDot, leaveUnion);
}

/** Returns the message that tells a player the id, name and flag of his guild. */
export const guildBadge = ({ id, name, flag }: Guild) => message("GC_UNION_MSG", id, name, "", flag);

export const applications = (world: World, { applicants }: Guild) =>
	message(
		"GC_UNION_APPLY_MSG",
		playersOf(world, applicants).map(({ role }) => UnionApplyMsg.of({ roleBase: roleBase(role) })),
	);

/** Sends the messages of `views`, and the red dots that have changed, to the members who are online. */
export function sendToMembers(world: World, guild: Guild, views: (member: Player) => Frame[] = () => []) {
	for (const member of membersOf(world, guild)) {
		if (!member.isOnline) continue;
		member.send(...views(member));
		sendSystemDots(member);
	}
}

/** Sends the guild and the list of its members to the members who are online. */
export function sendGuild(world: World, guild: Guild) {
	let members: UnionMember[] | undefined;
	sendToMembers(world, guild, (member) => {
		members ??= memberNets(world, guild);
		return [guildPage(member, guild, members)];
	});
}

export function sendApplications(world: World, guild: Guild) {
	sendToMembers(world, guild, (member) => (may("manage", postOf(member)) ? [applications(world, guild)] : []));
}
