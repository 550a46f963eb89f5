import { guild, systems, texts } from "../../catalogue";
import { HOUR, weeklyPhase } from "../calendar";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";

import { pick } from "../random";
import { roleState } from "../world/state";

/** The name is empty for a role without a guild. */
export const membershipOf = roleState("membership", () => ({ name: "" }));

const GUILD_SYSTEM = 1001;
const IN_A_GUILD = 0.85;

/** State 1 and the seconds left while a war runs, else zeros. */
function warTime({ now }: Player) {
	const { days, from, to } = guild.war;
	const war = days.map((day) => weeklyPhase(now, day, from, (to - from) * HOUR)).find((phase) => phase.isRunning);
	return message("GC_UNION_WAR_TIME", war ? 1 : 0, war?.leftTime ?? 0);
}

export const guildFeature: Feature = {
	newDay: (player) => player.send(warTime(player)),
	grow({ role }, { level }, random) {
		if (level >= systems.get(GUILD_SYSTEM).lv && random() < IN_A_GUILD)
			membershipOf(role).name ||= pick(texts.names.guilds, random);
	},
	rules: { CG_UNION_WAR_TIME: (player) => player.send(warTime(player)) },
};
