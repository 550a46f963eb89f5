import type { Player } from "../../Player";
import type { World } from "../../world/World";
import { dayOf, demandGuild, type Guild, guildOf, guildState, membershipOf, opened } from "./state";

const KEPT_LINES = 50;

/** Newest first. */
export const logOf = guildState("log", () => ({ lines: [] as { time: number; text: string }[] }));

/** `text` is a server string: `{1}加入了公会||${name}`. News lights the log's dot, once the members are told. */
export function writeLog(world: World, guild: Guild, text: string, { isNews = true } = {}) {
	const { lines } = logOf(world, guild);
	if (lines.unshift({ time: world.now, text }) > KEPT_LINES) lines.pop();
	if (isNews) opened(world, guild).news++;
}

export const hasNews = (player: Player) => (guildOf(player)?.news ?? 0) > membershipOf.peek(player).seenNews;

/** For the log's list of those who have fought the boss today. */
export function noteBossFight(player: Player) {
	const { fought } = dayOf(player.world, demandGuild(player));
	if (!fought.includes(player.uuid)) fought.push(player.uuid);
}
