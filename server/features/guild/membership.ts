// Creates, changes and dissolves guilds. Both the guild and the player's role store who belongs to which guild, so
// `join` and `leave` change both.
import { POST_NAMES, Post } from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue } from "../../../catalogue";
import { HOUR } from "../../calendar";
import { toastOrMail } from "../../common/mail";
import { sendGuildClaims } from "../../common/unclaimed";
import { message } from "../../message";
import type { Player } from "../../Player";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { takeOut } from "../social/profile";
import { writeLog } from "./log";
import {
	allGuilds,
	forgetGuild,
	type Guild,
	type GuildRecord,
	guilds,
	levelOf,
	membershipOf,
	membersOf,
	opened,
	playersOf,
	presidentOf,
} from "./state";
import { guildBadge, guildList, sendApplications, sendGuild } from "./views";

const numbersOf = worldState("guild numbers", () => ({ last: 1000 }));

export type Charter = Pick<GuildRecord, "name" | "flag" | "notice" | "needLv" | "needsApproval" | "home">;

export function createGuild(founder: Player, charter: Charter, level = 1): Guild {
	const { world } = founder;
	const number = ++numbersOf(world).last;
	const start = { id: `g${number}`, number, founded: world.now, level, exp: 0, members: [], applicants: [], news: 0 };
	const guild = guilds.set(world, start.id, { ...charter, ...start });
	join(founder, guild, Post.president);
	return guild;
}

/** Removes the player's application. Returns whether there was one. */
export function dropApplication(world: World, guild: Guild, uuid: string) {
	if (!guild.applicants.includes(uuid)) return false;
	takeOut(opened(world, guild).applicants, uuid);
	sendApplications(world, guild);
	sendGuild(world, guild);
	return true;
}

/** Adds the player to the guild without any checks, so call `joinObstacle` first. */
export function join(player: Player, guild: Guild, post: number = Post.member) {
	const { world, uuid, role } = player;
	for (const other of allGuilds(world)) dropApplication(world, other, uuid);
	opened(world, guild).members.push({ uuid, post, since: world.now, donated: 0 });
	writeLog(world, guild, post === Post.president ? `{1}创建了公会||${role.name}` : `{1}加入了公会||${role.name}`);
	Object.assign(membershipOf(role), { guild: guild.id, seenNews: guild.news });
	player.send(guildBadge(guild));
	sendGuild(world, guild);
}

function release(player: Player, guild: Guild) {
	const record = opened(player.world, guild);
	record.members = record.members.filter(({ uuid }) => uuid !== player.uuid);
	Object.assign(membershipOf(player.role), { guild: "", seenNews: 0 });
	player.send(message("GC_UNION_LEAVE"));
	for (const feature of player.world.features) feature.leftGuild?.(player, guild.id);
}

/** Removes a member from the guild. Don't call it for the president, because a guild can't be without one. */
export function leave(player: Player, guild: Guild, logLine = `{1}退出了公会||${player.readonlyRole.name}`) {
	sendGuildClaims(player);
	release(player, guild);
	writeLog(player.world, guild, logLine);
	sendGuild(player.world, guild);
}

export const notify = (player: Player, text: string) => toastOrMail(player, "公会通知", text);

export function dissolve(world: World, guild: Guild) {
	const [president, members] = [presidentOf(world, guild), membersOf(world, guild)];
	const applicants = playersOf(world, guild.applicants);
	const notifyDissolved = (player: Player) => notify(player, `公会{1}已解散||${guild.name}`);
	// Pay all members before the first one leaves, so that their rewards are computed for the complete guild.
	for (const member of members) sendGuildClaims(member);
	for (const member of members) {
		release(member, guild);
		if (member !== president) notifyDissolved(member);
	}
	for (const feature of world.features) feature.guildDissolved?.(world, guild.id);
	forgetGuild(world, guild);
	for (const applicant of applicants) {
		notifyDissolved(applicant);
		if (applicant.isOnline) applicant.send(guildList(applicant));
	}
}

/**
 * Call it when a player has left or dissolved his guild. From the second time on, he must wait before he can join a
 * guild again.
 */
export function startJoinCooldown({ role, now }: Player) {
	const membership = membershipOf(role);
	if (membership.hasLeft) membership.lockedUntil = now + catalogue.rule.leaveHours * HOUR;
	membership.hasLeft = true;
}

/**
 * Gives a member another post. If he becomes president, the old president becomes a plain member. Doesn't send the
 * change to the members.
 */
export function setPost(player: Player, guild: Guild, post: number) {
	for (const member of opened(player.world, guild).members) {
		if (member.uuid === player.uuid) member.post = post;
		else if (post === Post.president && member.post === post) member.post = Post.member;
	}
}

export function appoint(player: Player, guild: Guild, post: number) {
	setPost(player, guild, post);
	writeLog(player.world, guild, `{1}成为了{2}||${player.readonlyRole.name}||${POST_NAMES[post]}`);
	sendGuild(player.world, guild);
}

/** Adds experience to the guild, which may raise its level. Sends nothing to the members. */
export function addExp(world: World, guild: Guild, exp: number) {
	const record = opened(world, guild);
	record.exp += exp;
	while (levelOf(record).exp > 0 && record.exp >= levelOf(record).exp) {
		record.exp -= levelOf(record).exp;
		writeLog(world, guild, `公会升到了{1}级||${++record.level}`);
	}
	if (levelOf(record).exp === 0) record.exp = 0;
}
