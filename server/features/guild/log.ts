import { dayStart } from "../../calendar";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { dayOf, demandGuild, type Guild, guildOf, guildState, membershipOf, opened } from "./state";

const KEPT_LINES = 50;

/** The lines of the guild's log, the newest first. */
export const logOf = guildState("log", () => ({ lines: [] as { time: number; text: string; isDonations?: true }[] }));

/**
 * Adds a line to the guild's log. `text` is a template with its values, such as `{1}加入了公会||${name}`. With `isNews`,
 * members see a red dot until they open the log. `sendToMembers` sends this dot.
 */
export function writeLog(world: World, guild: Guild, text: string, { isNews = true } = {}) {
	const { lines } = logOf(world, guild);
	if (lines.unshift({ time: world.now, text }) > KEPT_LINES) lines.pop();
	if (isNews) opened(world, guild).news++;
}

/** All donations of a day share one line, because a line for each would push the news out of the log. */
export function logDonations(world: World, guild: Guild) {
	const given = Object.values(dayOf.peek(world, guild).donated).flatMap((exp) => exp ?? []);
	const { lines } = logOf(world, guild);
	const last = lines.findIndex(({ isDonations }) => isDonations);
	if (last >= 0 && dayStart(lines[last].time) === dayStart(world.now)) lines.splice(last, 1);
	const sum = given.reduce((all, exp) => all + exp, 0);
	writeLog(world, guild, `{1}名成员捐献了，公会经验+{2}||${given.length}||${sum}`, { isNews: false });
	lines[0].isDonations = true;
}

export const hasNews = (player: Player) => (guildOf(player)?.news ?? 0) > membershipOf.peek(player).seenNews;

/** Adds the player to the log's list of members who have fought the boss today. */
export function logBossFight(player: Player) {
	const { fought } = dayOf(player.world, demandGuild(player));
	if (!fought.includes(player.uuid)) fought.push(player.uuid);
}
