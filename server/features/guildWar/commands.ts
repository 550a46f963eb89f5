import { RUIN_FIGHTS, WarState } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import { HOUR } from "../../calendar";
import type { Command } from "../../Feature";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { computedPlayers } from "../computed/computedPlayers";
import { demandGuild } from "../guild/state";
import { newHold } from "./foes";
import { battleFront, campaignOf, type Hold, type Side, wars } from "./state";
import { hallPages } from "./views";
import { CHESTS_LAST, WAR_LASTS, warEnds, warStarts } from "./warTime";

const MAX_MEMBERS = Math.max(...catalogue.levels.map(({ members }) => members));
/** In seconds: the shortest time between the closing of a war's chests and the start of the next war. */
const PEACE = 16 * HOUR;

/**
 * Moves the world's clock to the next time at which this `WarState` applies to the player's guild, `seconds` before the
 * state ends. For `bye`, also excludes the guild from that war.
 */
function moveToState(player: Player, state: number, seconds?: number) {
	const { world, now } = player;
	const guild = demandGuild(player);
	if (within(state, 1, 4) === WarState.notStarted) {
		const left = within(seconds ?? PEACE, 1, PEACE);
		return world.moveClock(warStarts(now + left - 1) - left - now);
	}
	const [lasts, afterWar] = state === WarState.ended ? [CHESTS_LAST, CHESTS_LAST] : [WAR_LASTS, 0];
	const left = within(seconds ?? lasts, 1, lasts);
	const own = battleFront(player)?.war;
	let start = warEnds(now + left - afterWar - 1) - WAR_LASTS;
	if (state === WarState.bye) {
		campaignOf(world, guild).sitsOut = start;
		if (own?.start === start) wars.remove(world, own.id);
	} else if (start <= now && own?.start !== start) start = warStarts(now);
	world.moveClock(start + WAR_LASTS + afterWar - left - now);
}

/** Returns a command that changes the war in which the player is taking part. The command refuses if there is none. */
const inWar =
	(change: (front: { hold: Hold; own: Side; foe: Side }, count: number, player: Player) => void) =>
	(player: Player, count = 0) => {
		const front = battleFront(player);
		demand(front?.hold && !front.war.isOver, "当前没有进行中的公会战");
		const { sides } = wars.get(player.world, front.war.id);
		const [own, foe] = [sides[front.side], sides[1 - front.side]];
		change({ hold: own.holds[front.place], own, foe }, count, player);
		player.send(...hallPages(player));
	};

const ruin = inWar(({ foe }, fights) => {
	const hold = foe.holds.find(({ stars }) => stars > 0);
	demand(hold, "据点不存在");
	Object.assign(hold, { stars: 0, ruinFights: within(fights, 0, RUIN_FIGHTS) });
});

const setAttacksLeft = inWar(({ hold }, count) => {
	hold.attacks = catalogue.war.attacks - within(count, 0, catalogue.war.attacks);
});

const fillSides = inWar(({ own, foe }, count, { world }) => {
	const drafted = new Set([...own.holds, ...foe.holds].map(({ uuid }) => uuid));
	const reserve = computedPlayers(world).filter(({ uuid }) => !drafted.has(uuid));
	for (const { holds } of [own, foe])
		holds.push(
			...reserve
				.splice(0, within(count, 1, MAX_MEMBERS) - holds.length)
				.reverse()
				.map(newHold),
		);
});

export const warCommands: Record<string, Command> = {
	war: ["STATE [SECONDS]", moveToState],
	ruin: ["[FIGHTS]", ruin],
	attacks: ["COUNT", setAttacksLeft],
	strongholds: ["COUNT", fillSides],
};
