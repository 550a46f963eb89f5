/*
 * Builds the arena hub's entries for one player from the current state of the league, the king
 * tournament, the thrones and the ladder. The first three share a message, and the ladder has its
 * own because the town shows it as an icon. Nothing is stored here: each message is computed anew
 * on request, at a new day, or, for the first three, when the king tournament begins or ends.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { JJCActNet } from "../../../assets/Script/net/NetData";
import { ActivityState } from "../../../assets/Script/ui/arena/ArenaRules";
import { LadderState } from "../../../assets/Script/ui/ladder/LadderRules";
import { arena, type Pairs, systems } from "../../../catalogue";
import { DAY, HOUR } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { rewardList } from "../items/itemData";
import { careerOf } from "../king/prizes";
import { kingRun, startOrEnd } from "../king/timetable";
import { ENDED_FOR, ladderTime } from "./ladderRound";
import { hasLeagueDot, leagueLikes, seasonLeft } from "./league";
import { doubleFightsLeft } from "./leagueFights";
import { leagueRank, leagueScore } from "./leagueRanks";
import { bestThroneOf } from "./thrones";

const UNRANKED = 0;

interface Phase {
	isRunning: boolean;
	leftTime: number;
}

/**
 * `id` also selects the background. `args` carries the player's standing, and stays `[0]` for an
 * entry without one, such as the ladder.
 */
function activity(id: number, system: number, { isRunning, leftTime }: Phase, reward: Pairs, args = [UNRANKED]) {
	const { name, desc, panel } = systems.get(system);
	const state = isRunning ? ActivityState.running : ActivityState.waiting;
	return JJCActNet.of({ id, name, desc, state, leftTime, args, bg: id, panelID: panel, reward: rewardList(reward) });
}

function activities(player: Player) {
	const { leagueSeason, kingRewards, thrones } = arena;
	const season = { isRunning: true, leftTime: seasonLeft(player) };
	// The client reads these by position: the rank first, then the score.
	const standing = [leagueRank(player), leagueScore(player)];
	const list = [
		{ ...activity(1, System.league, season, leagueSeason[0].reward, standing), isRed: Number(hasLeagueDot(player)) },
		activity(2, System.king, kingRun(player.world), kingRewards[0].reward, [careerOf.peek(player).bestRank]),
		activity(3, System.throne, { isRunning: true, leftTime: 0 }, thrones[0].reward, [bestThroneOf.peek(player).id]),
	];
	return message("GC_JJC_ACT_LIST", list, doubleFightsLeft(player), leagueLikes.count(player.world, player.uuid));
}

function ladder({ now }: Player) {
	const { state, leftTime } = ladderTime(now);
	// A new object, so that the corrections below don't change what `ladderTime` returned.
	const phase = { isRunning: state === LadderState.running, leftTime };
	// Adjust `leftTime` to the rules of the town's icon. It shows "已结束" while at least five days are left until the
	// next round, and a countdown only if less than a day is left.
	if (state === LadderState.ended) phase.leftTime += ENDED_FOR;
	// At the midnight a day before the opening, exactly `DAY` is left, which isn't yet less than a
	// day. One second less starts the countdown.
	if (state === LadderState.notOpen && leftTime === DAY) phase.leftTime--;
	return message("GC_JJC_MIDDLE_ACT_LIST", [activity(4, System.ladder, phase, arena.ladderRewards[0].reward)]);
}

export const arenaHubFeature: Feature = {
	calendar: [
		{
			name: "the king tournament's icon turns",
			when: startOrEnd,
			world(world) {
				// A turn that lies an hour or more before `targetTime` sends nothing, so a world
				// that catches up on a long time doesn't send outdated lists. One that is ten
				// minutes behind still reaches everyone online.
				if (world.targetTime - world.now < HOUR) for (const player of world.online) player.send(activities(player));
			},
		},
	],
	// Send the ladder's state, too, because the ladder begins and ends at midnight.
	newDay: (player) => player.send(activities(player), ladder(player)),
	rules: {
		CG_JJC_ACT_LIST: (player) => player.send(activities(player)),
		CG_JJC_MIDDLE_ACT_LIST: (player) => player.send(ladder(player)),
	},
};
