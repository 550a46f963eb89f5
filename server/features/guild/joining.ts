// How players find, create and join guilds, and how applications are answered.
import { System } from "../../../assets/Script/configs/SystemDefine";
import {
	FOUNDER_VIP,
	FOUNDING_PRICE,
	JOIN_LEVELS,
	LONGEST_NAME,
	NOTICE_LENGTH,
	SHORTEST_NAME,
} from "../../../assets/Script/ui/guild/GuildRules";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { guild as catalogue } from "../../../catalogue";
import { MINUTE } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, refuse } from "../../Refusal";
import { isValidName, plainText } from "../../text";
import { alarm } from "../../world/Calendar";
import type { World } from "../../world/World";
import { spend } from "../items/goods";
import { Item } from "../items/itemData";
import { isTaken } from "../player/names";
import { vipLevel } from "../player/vip";
import { playerNamed } from "../social/profile";
import { demandOpen } from "../town/systems";
import { createGuild, dropApplication, join, notify } from "./membership";
import { guildRanking } from "./ranking";
import {
	allGuilds,
	demandGuild,
	freePlaces,
	type Guild,
	guildNamed,
	guildOf,
	guilds,
	membershipOf,
	opened,
	playersOf,
	presidentOf,
} from "./state";
import { applications, guildList, guildPage, memberNets, searchOf, sendApplications, sendGuild } from "./views";

/**
 * The delay before a computer-controlled president answers, so that an application isn't settled
 * within the same request.
 */
const APPROVAL_SECONDS = 30;

/**
 * Pass `renamed` when a guild changes its own name. Its present name then doesn't block a new
 * spelling such as Toys to TOYS, although the identical name is still refused.
 */
export const isGuildNameTaken = (world: World, name: string, renamed?: Guild) =>
	isTaken(
		name,
		allGuilds(world).map((guild) => guild.name),
		renamed?.name,
	);

/**
 * Returns the trimmed name, which is the one to store. Length is counted in code points, so a
 * character that takes two UTF-16 units counts once. A founder has no guild, so every existing
 * name counts against him.
 */
export function checkedName(player: Player, typed: string) {
	const name = typed.trim();
	demand(
		[...name].length >= SHORTEST_NAME && [...name].length <= LONGEST_NAME,
		`公会名称需要{1}-{2}个字符||${SHORTEST_NAME}||${LONGEST_NAME}`,
	);
	demand(isValidName(name), "公会名称含有不能使用的字符");
	demand(!isGuildNameTaken(player.world, name, guildOf(player)), "公会名称已被使用");
	return name;
}

/**
 * Measures the text after trimming. An empty text passes, so a caller that needs words has to
 * check for that itself, as the guild mail does.
 */
export function checkedText(typed: string, most = NOTICE_LENGTH) {
	demand([...typed.trim()].length <= most, `最多输入{1}个字||${most}`);
	return plainText(typed.trim());
}

export function checkedFlag(flag: number) {
	demand(
		catalogue.flags.some(({ id }) => id === flag),
		"旗帜不存在",
	);
	return flag;
}

export function checkedConditions(needLv: number, needAgree: number) {
	demand(JOIN_LEVELS.includes(needLv) && [0, 1].includes(needAgree));
	return { needLv, needsApproval: needAgree === 1 };
}

/**
 * Returns the reason why the player can't join `guild`, or any guild if none is given. Returns "" if he can. Doesn't
 * check whether he has unlocked guilds.
 */
export function joinObstacle(player: Player, guild?: Guild) {
	// Rounds up, so that one remaining second counts as a minute and still blocks. Exactly eight
	// hours give 480 minutes, shown as 8 and 0; a lock that has run out gives zero or less.
	const minutes = Math.ceil((membershipOf.peek(player).lockedUntil - player.now) / MINUTE);
	if (guildOf(player)) return "您已经加入了公会";
	if (minutes > 0) return `{1}小时{2}分钟后才能加入公会||${Math.floor(minutes / 60)}||${minutes % 60}`;
	if (guild && player.readonlyRole.level < guild.needLv) return "等级不足";
	return guild && freePlaces(guild) <= 0 ? "公会人数已满" : "";
}

/**
 * Covers what can be checked without knowing the guild: guilds are unlocked, the player is in
 * none, and no cooldown is running.
 */
function demandEntry(player: Player) {
	demandOpen(player, System.guild);
	const reason = joinObstacle(player);
	demand(!reason, reason);
}

/**
 * Returns the guild with this id if the player can join it or apply to it. If the guild itself is the obstacle, the
 * refusal also sends a new list of guilds, because the player's list may be out of date.
 */
function demandPlace(player: Player, id: string) {
	demandEntry(player);
	const guild = guilds.peek(player.world, id);
	if (!guild) return refuse("公会不存在", guildList(player));
	// An old application blocks only while the guild still asks for approval. If the guild has
	// dropped that condition since, the player can simply join.
	const hasApplied = guild.needsApproval && guild.applicants.includes(player.uuid);
	const reason = joinObstacle(player, guild) || (hasApplied && "已经申请过了，请耐心等待");
	return reason ? refuse(reason, guildList(player)) : guild;
}

/**
 * Checks nothing itself. Callers must have ruled out a full guild and every other obstacle first.
 */
function admit(applicant: Player, guild: Guild) {
	join(applicant, guild);
	notify(applicant, `欢迎加入{1}！||${guild.name}`);
}

function turnDown(applicant: Player, guild: Guild) {
	dropApplication(applicant.world, guild, applicant.uuid);
	notify(applicant, `{1}拒绝了您的申请||${guild.name}`);
	if (applicant.isOnline) applicant.send(guildList(applicant));
}

/**
 * Answers the application if the guild's president is computer-controlled. Turns the applicant down if `joinObstacle`
 * returns a reason, and accepts him otherwise.
 */
export function answerApplication(applicant: Player, guild: Guild) {
	// The alarm goes off some time after the application. By then it may have been withdrawn or
	// answered, or a real player may have become president, who decides for himself.
	if (!guild.applicants.includes(applicant.uuid) || !presidentOf(applicant.world, guild).isComputed) return;
	// Checks again, because the applicant may have joined another guild meanwhile or the last
	// place may be gone. With two applications due at the same moment, the first can succeed and
	// the second ends here.
	if (joinObstacle(applicant, guild)) turnDown(applicant, guild);
	else admit(applicant, guild);
}

/**
 * Carries ids and looks both up when the time comes, since the guild may have been dissolved by
 * then. In that case nothing happens.
 */
const answerLater = alarm<{ uuid: string; id: string }>("guild answers an application", (world, { uuid, id }) => {
	const [applicant, guild] = [world.players.get(uuid), guilds.peek(world, id)];
	if (applicant && guild) answerApplication(applicant, guild);
});

/**
 * Doesn't look for duplicates; `demandPlace` has to refuse a second application beforehand. The
 * views are sent after the push so that they include the new applicant.
 */
export function addApplicant({ world, uuid }: Player, guild: Guild) {
	opened(world, guild).applicants.push(uuid);
	sendApplications(world, guild);
	sendGuild(world, guild);
}

export const guildJoiningFeature: Feature = {
	rankings: { [BoardKind.guilds]: guildRanking },
	rules: {
		CG_UNION_QUERY(player) {
			const guild = guildOf(player);
			// Members get their guild's page even if the system isn't unlocked for them; the lock
			// matters for those still looking for a guild.
			if (!guild) demandOpen(player, System.guild);
			// Forgets the last search, so that opening the page doesn't show an old selection.
			searchOf(player).text = "";
			player.send(guild ? guildPage(player, guild) : guildList(player));
		},
		CG_UNION_FIND(player, search) {
			demandOpen(player, System.guild);
			searchOf(player).text = search.trim();
			player.send(guildList(player));
		},
		CG_UNION_CREATE(player, name, flag, notice, needLv, needAgree) {
			demandEntry(player);
			demand(vipLevel(player.role) >= FOUNDER_VIP, "需要达到VIP2以上才可以创建公会");
			// Comes before the checks of name, flag and text, so a player who is short of diamonds
			// hears about that first.
			spend(player, [[Item.diamonds, FOUNDING_PRICE]]);
			const looks = { name: checkedName(player, name), flag: checkedFlag(flag), notice: checkedText(notice) };
			createGuild(player, { ...looks, ...checkedConditions(needLv, needAgree) });
		},
		CG_UNION_APPLY_JOIN(player, id) {
			const { world, uuid } = player;
			const guild = demandPlace(player, id);
			if (!guild.needsApproval) return admit(player, guild);
			addApplicant(player, guild);
			// A real president answers through CG_UNION_AGREE_JOIN instead, so no alarm is set for
			// him.
			if (presidentOf(world, guild).isComputed) answerLater(world, world.now + APPROVAL_SECONDS, { uuid, id });
			player.send(message("GC_UNION_APPLY_JOIN", id));
		},
		CG_UNION_CANCEL_APPLY(player, id) {
			// Fails if there was no application left to drop, for instance because it was answered
			// just before.
			demand(dropApplication(player.world, guildNamed(player, id), player.uuid), "申请已失效");
			player.send(guildList(player));
		},

		CG_UNION_APPLY_MSG: (player) => player.send(applications(player.world, demandGuild(player, "manage"))),
		CG_UNION_AGREE_JOIN(player, id, uuid, isAccepted) {
			const guild = demandGuild(player, "manage");
			// The id must be that of the officer's own guild, so a request from an outdated page
			// can't act on another one.
			demand(id === guild.id && [0, 1].includes(isAccepted));
			demand(guild.applicants.includes(uuid), "申请已失效");
			const applicant = playerNamed(player, uuid);
			if (!isAccepted) return turnDown(applicant, guild);
			// `joinObstacle` would notice a full guild too, but the officer would then read that
			// the applicant is unsuitable.
			demand(freePlaces(guild) > 0, "公会人数已满");
			demand(!joinObstacle(applicant, guild), "对方不符合入会条件");
			admit(applicant, guild);
			player.send(message("GC_UNION_AGREE_JOIN_UPDATE_MEMBER", memberNets(player.world, guild)));
		},
		CG_UNION_ONE_KEY_DISAGREE(player) {
			const guild = demandGuild(player, "manage");
			demand(guild.applicants.length > 0, "暂无申请");
			for (const applicant of playersOf(player.world, guild.applicants)) turnDown(applicant, guild);
		},
	},
};
