// The guild bosses, one for each chapter. All members of a guild fight the same boss. A kill unlocks the next chapter.
// The boss of the last chapter comes back instead.
import { guild as catalogue, heroes } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { limit } from "../../common/limits";
import { sendMail } from "../../common/mail";
import { thisMonth } from "../../common/periods";
import type { Player } from "../../Player";
import { summed } from "../../summed";
import type { World } from "../../world/World";
import { logBossFight, writeLog } from "./log";
import { type Guild, guildState } from "./state";
import { sendGuild } from "./views";

export type Boss = (typeof catalogue.bosses)[number];

interface Hitter {
	uuid: string;
	damage: number;
	/** The damage of the player's last fight against the boss. A sweep repeats it without a battle. */
	last: number;
	likes: number;
}

export const bossesOf = guildState("bosses", () => ({
	/** The number of kills, including repeated ones of the last boss. */
	killed: 0,
	/** How much life the current boss has lost. */
	lost: 0,
	/** The players who have damaged each boss, by its chapter. Those with the most damage come first. */
	hitters: {} as Record<number, Hitter[] | undefined>,
	buff: { level: 0, until: 0 },
	nextRally: 0,
}));

/** The boss that the guild can fight now. The boss of the last chapter comes back after each kill. */
export const openBoss = (world: World, guild: Guild) =>
	catalogue.bosses[Math.min(bossesOf.peek(world, guild).killed, catalogue.bosses.length - 1)];

export const lifeLeft = (world: World, guild: Guild, boss: Boss) =>
	boss === openBoss(world, guild) ? boss.life - bossesOf.peek(world, guild).lost : 0;

/** Returns the players who have damaged this boss since it last had its full life. */
export const hittersOf = (world: World, guild: Guild, boss: Boss) =>
	lifeLeft(world, guild, boss) < boss.life ? (bossesOf.peek(world, guild).hitters[boss.chapter] ?? []) : [];

export function buffLevel(world: World, guild: Guild) {
	const { level, until } = bossesOf.peek(world, guild).buff;
	return until > world.now ? level : 0;
}

export function buffAt(level: number) {
	const [key, value] = catalogue.bossRule.buff.attr;
	return level > 0 ? [[key, value * level]] : [];
}

export const rankReward = (boss: Boss, rank: number) => tierOf(boss.ranks, { rank, value: 0 })?.reward ?? [];

/**
 * Counts rewards by the number of the kill: a guild's first kill, its second and so on. For each number, a player is
 * rewarded at most once a month, in whichever guild.
 */
const paidKills = limit("guild boss kills", thisMonth);

function prizeFor(hitter: Player, boss: Boss, rank: number, kill: number) {
	if (paidKills.used(hitter, kill) > 0) return [];
	paidKills.take(hitter, 1, kill);
	return summed([...boss.kill, ...rankReward(boss, rank)]);
}

function kill(world: World, guild: Guild, boss: Boss) {
	const hitters = hittersOf(world, guild, boss);
	const bosses = bossesOf(world, guild);
	const count = ++bosses.killed;
	bosses.lost = 0;
	const { name } = heroes.get(boss.boss);
	writeLog(world, guild, `公会击杀了第{1}章首领{2}||${boss.chapter}||${name}`);
	for (const [at, { uuid }] of hitters.entries()) {
		const hitter = world.players.get(uuid);
		if (!hitter || hitter.isComputed) continue;
		const goods = prizeFor(hitter, boss, at + 1, count);
		const text =
			goods.length > 0
				? "公会击杀了{1}，你的伤害排在第{2}名。"
				: "公会击杀了{1}，你的伤害排在第{2}名。这是公会击杀的第{3}个首领，这份奖励你本月已在其他公会领过了。";
		sendMail(hitter, { subject: "公会首领击杀奖励", body: `${text}||${name}||${at + 1}||${count}`, goods });
	}
	sendGuild(world, guild);
}

/**
 * Subtracts the damage from the boss's life, and kills the boss if none is left. Damage to a boss that is already dead
 * isn't counted.
 */
export function damageBoss(member: Player, guild: Guild, boss: Boss, damage: number) {
	const { world, uuid } = member;
	logBossFight(member);
	const dealt = Math.min(damage, lifeLeft(world, guild, boss));
	if (dealt <= 0) return;
	const bosses = bossesOf(world, guild);
	const hitters = hittersOf(world, guild, boss);
	const { damage: before = 0, likes = 0 } = hitters.find((one) => one.uuid === uuid) ?? {};
	bosses.hitters[boss.chapter] = [
		...hitters.filter((one) => one.uuid !== uuid),
		{ uuid, damage: before + dealt, last: damage, likes },
	].sort((a, b) => b.damage - a.damage);
	bosses.lost += dealt;
	if (bosses.lost >= boss.life) kill(world, guild, boss);
}
