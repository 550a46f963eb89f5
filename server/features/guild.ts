import { guild } from "../../catalogue";
import { HOUR, weekly } from "../calendar";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";

/** State 1 and the seconds left while a war runs, else zeros. */
export function warTime({ now }: Player) {
	const { days, from, to } = guild.war;
	const war = days.map((day) => weekly(now, day, from, (to - from) * HOUR)).find((phase) => phase.isRunning);
	return message("GC_UNION_WAR_TIME", war ? 1 : 0, war?.leftTime ?? 0);
}

export const guildFeature: Feature = {
	rules: { CG_UNION_WAR_TIME: (player) => player.send(warTime(player)) },
};
