// Announcements about other players. They scroll across the screen, and stay in the chat's system channel.
import { PAOMA_ITEM } from "../../../assets/Script/net/NetData";
import { heroes } from "../../../catalogue";
import { every, MINUTE } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { pick, seeded } from "../../random";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { heroesOf } from "../heroes/heroes";
import { TOP_STAR } from "../summon/odds";

const NEWS = 2;
/** How many of the strongest computer-controlled players can appear in announcements. */
const ANNOUNCED_PLAYERS = 50;
/** At most one summon of a computer-controlled player is announced in this time. */
const NEWS_INTERVAL = 32 * MINUTE;

/** If the hero has five stars, announces the summon to the other players. */
export function announceSummon(player: Player, heroId: number) {
	const { name, star } = heroes.get(heroId);
	if (star < TOP_STAR) return;
	const line = PAOMA_ITEM.of({
		msgType: NEWS,
		msg: `恭喜{1}召唤出五星英雄{2}！||${player.readonlyRole.name}||${name}`,
	});
	for (const other of player.world.online) {
		// Skip players without a name, because they are still in the tutorial fight or choosing a name.
		if (other !== player && other.readonlyRole.name) other.send(message("GC_CHAT_PAOMA", line));
	}
}

function sendOfSomebody(world: World) {
	const isOld = world.targetTime - world.now > MINUTE;
	if (isOld || world.online.size === 0) return;
	const random = seeded(world.now);
	const lucky = pick(computedPlayers(world).slice(-ANNOUNCED_PLAYERS), random);
	const best = heroesOf.peek(lucky).bag.filter(({ id }) => heroes.get(id).star === TOP_STAR);
	if (best.length > 0) announceSummon(lucky, pick(best, random).id);
}

export const newsFeature: Feature = {
	commands: {
		marquee: [
			"",
			(player) => player.send(message("GC_CHAT_PAOMA", PAOMA_ITEM.of({ msgType: NEWS, msg: "欢迎来到盒中王国！" }))),
		],
	},
	calendar: [{ name: "a computed player is in luck", when: every(NEWS_INTERVAL), world: sendOfSomebody }],
};
