/*
 * Tells a player whether a guild war is running and for how much longer, both on `newDay` and in
 * answer to `CG_UNION_WAR_TIME`.
 */
import { guild } from "../../../catalogue";
import { HOUR, weeklyPhase } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";

/** State 1 and the seconds left while a war runs, else zeros. */
function warTime({ now }: Player) {
	const { days, from, to } = guild.war;
	// The length is in seconds: hours 20 to 22 would give 2 * 3600 = 7200.
	const war = days.map((day) => weeklyPhase(now, day, from, (to - from) * HOUR)).find((phase) => phase.isRunning);
	return message("GC_UNION_WAR_TIME", war ? 1 : 0, war?.leftTime ?? 0);
}

export const guildWarTimeFeature: Feature = {
	newDay: (player) => player.send(warTime(player)),
	rules: { CG_UNION_WAR_TIME: (player) => player.send(warTime(player)) },
};
