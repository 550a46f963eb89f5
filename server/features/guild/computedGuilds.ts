// How computer-controlled players take part in guilds: they create and join guilds, donate, and apply to the guilds of
// real players.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { Post } from "../../../assets/Script/ui/guild/GuildRules";
import { guild as catalogue, systems, texts } from "../../../catalogue";
import { DAY, dayStart, daysBetween, every, HOUR } from "../../calendar";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState } from "../../world/state";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { profileOf } from "../social/profile";
import { bringExp, donate, sendDonations } from "./donations";
import { addApplicant, answerApplication, isGuildNameTaken, joinObstacle } from "./joining";
import { createGuild, dissolve, join, leave, setPost } from "./membership";
import {
	allGuilds,
	dayOf,
	demandGuild,
	freePlaces,
	type Guild,
	guildOf,
	membershipOf,
	membersOf,
	playersOf,
	postOf,
	presidentOf,
} from "./state";
import { sendGuild } from "./views";

/**
 * One row for each guild that computer-controlled players create: its level at the start, and the level that new
 * members need. Each guild has the name with the same index in `texts.names.guilds`. The second half of these names
 * belongs to opponents in guild wars.
 */
// biome-ignore format: a table
const HOMES = [[8, 0], [7, 40], [6, 30], [6, 0], [5, 20], [4, 10], [4, 0], [3, 0], [2, 10], [2, 0]];
const NOTICES = [
	"每晚八点，围着篝火打首领！",
	"记得每天捐献，宝箱大家一起开。",
	"佛系养老，来了就是一家人。",
	"公会战不缺席，红包管够！",
	"诚挚期待各路人才",
];
const IN_A_GUILD = 0.85;
/**
 * Computer-controlled players only choose guilds with more free places than this, to leave some places to real players.
 */
const RESERVED_PLACES = 3;
const MAX_WAITING = 5;
/** The donations of computer-controlled members are spread over this many hours, beginning at 0:00. */
const GIVING_HOURS = 12;
/** What a computer-controlled member donates from day to day, as indexes into `catalogue.donate`. */
const DONATION_CYCLE = [2, 1, 2, 0, 1, 2, 1];

/**
 * A computer-controlled player tries only once to join or found one of the guilds in `HOMES`. `hasSettled` is true
 * after that.
 */
const settlerOf = roleState("guild settler", () => ({ hasSettled: false }));

const isOldEnough = ({ readonlyRole }: Player) => readonlyRole.level >= systems.get(System.guild).lv;

function give(member: Player, guild: Guild) {
	const turn = member.readonlyRole.identity + daysBetween(member.world.born, member.now);
	donate(member, guild, catalogue.donate[DONATION_CYCLE[turn % DONATION_CYCLE.length]]);
}

/**
 * If all members are computer-controlled, makes the one with the most progress president, and the next one vice
 * president.
 */
function elect(world: World, guild: Guild) {
	const members = membersOf(world, guild).sort((a, b) => b.readonlyRole.identity - a.readonlyRole.identity);
	if (!members.every(({ isComputed }) => isComputed)) return;
	for (const [place, member] of members.entries())
		setPost(member, guild, [Post.president, Post.vice][place] ?? Post.member);
}

function settle(player: Player) {
	const { world, readonlyRole } = player;
	const home = readonlyRole.identity % HOMES.length;
	const [name, [level, needLv]] = [texts.names.guilds[home], HOMES[home]];
	let guild = allGuilds(world).find((one) => one.home === home);
	if (guild && presidentOf(world, guild).isComputed && freePlaces(guild) > RESERVED_PLACES) join(player, guild);
	else if (guild || isGuildNameTaken(world, name)) return;
	const looks = { name, flag: catalogue.flags[home].id, notice: NOTICES[home % NOTICES.length] };
	guild ??= createGuild(player, { ...looks, needLv, needsApproval: home % 2 === 1, home }, level);
	elect(world, guild);
	give(player, guild);
}

function collectDonations(world: World, guild: Guild) {
	const hour = (world.now - dayStart(world.now)) / HOUR;
	const { donated } = dayOf.peek(world, guild);
	const due = membersOf(world, guild).filter(
		(member) => !donated[member.uuid] && member.isComputed && member.readonlyRole.identity % GIVING_HOURS <= hour,
	);
	for (const member of due) give(member, guild);
	if (due.length > 0) sendDonations(world, guild);
}

const seekers = (world: World, guild: Guild) =>
	computedPlayers(world).filter(
		(one) => isOldEnough(one) && !joinObstacle(one, guild) && !guild.applicants.includes(one.uuid),
	);

function attract(world: World, guild: Guild) {
	if (guild.applicants.length >= MAX_WAITING || freePlaces(guild) <= RESERVED_PLACES) return;
	const seeking = seekers(world, guild);
	if (seeking.length > 0)
		(guild.needsApproval ? addApplicant : join)(seeking[Math.floor(world.now / HOUR) % seeking.length], guild);
}

function runComputedGuilds(world: World) {
	for (const guild of allGuilds(world)) {
		collectDonations(world, guild);
		if (presidentOf(world, guild).isComputed)
			for (const applicant of playersOf(world, guild.applicants)) answerApplication(applicant, guild);
		else if (world.targetTime - world.now < DAY) attract(world, guild);
	}
}

function stepOut(player: Player, guild: Guild) {
	const heir = membersOf(player.world, guild).findLast((member) => member !== player);
	if (!heir) return dissolve(player.world, guild);
	if (postOf(player) === Post.president) setPost(heir, guild, Post.president);
	leave(player, guild);
}

function putInGuild(player: Player, post: number = Post.member) {
	const { world } = player;
	const old = guildOf(player);
	if (old) stepOut(player, old);
	membershipOf(player.role).lockedUntil = 0;
	if (within(post, 0, Post.member) === 0) return;
	const [guild] = allGuilds(world)
		.filter((one) => one.home !== undefined && freePlaces(one) > 0)
		.sort((a, b) => Number(a.home) - Number(b.home));
	demand(guild, "公会不存在");
	join(player, guild);
	setPost(player, guild, post);
	sendGuild(world, guild);
}

export const computedGuildsFeature: Feature = {
	growComputed(player, _progress, random) {
		if (!isOldEnough(player) || settlerOf.peek(player).hasSettled || random() >= IN_A_GUILD) return;
		settlerOf(player.role).hasSettled = true;
		if (!guildOf(player)) settle(player);
	},
	calendar: [{ name: "guilds live", when: every(HOUR), world: runComputedGuilds }],
	commands: {
		guild: ["[POST]", putInGuild],
		guildExp: [
			"AMOUNT",
			(player, amount) => {
				bringExp(player.world, demandGuild(player), within(amount, 1, 1e6));
				sendDonations(player.world, demandGuild(player));
			},
		],
		applicants: [
			"COUNT",
			(player, count) => {
				const guild = demandGuild(player);
				for (const seeker of seekers(player.world, guild).slice(-within(count, 1, 50))) addApplicant(seeker, guild);
			},
		],
		absent: [
			"HOURS",
			(player, hours) => {
				const { world, now } = player;
				const guild = demandGuild(player);
				profileOf(presidentOf(world, guild).role).lastSeen = now - within(hours, 0, 10_000) * HOUR;
				sendGuild(world, guild);
			},
		],
	},
};
