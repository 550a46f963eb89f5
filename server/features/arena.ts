/*
 * Tells the client which arena activities run and for how long, all worked out from the player's
 * `now` and the catalogue. League, king and thrones share one message, the ladder has its own.
 * Requests are answered at once, and `beat` sends the ladder's message again when its phase has
 * flipped. To notice this, `sendLadder` notes in `toldRunning` what it has just told.
 */
import { JJCActNet } from "../../assets/Script/net/NetData";
import { arena, type Pairs, systems } from "../../catalogue";
import { DAY, HOUR, weekly } from "../calendar";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { rewardList } from "./itemData";

const System = { league: 1301, king: 1302, thrones: 1303, ladder: 1401 };
const RUNNING = 2;
const WAITING = 3;
const UNRANKED = 0;
/**
 * The king's weekly window lasts as long as all its stages together.
 */
const KING_SECONDS = arena.king.stages.reduce((sum, stage) => sum + stage.seconds, 0);

interface Phase {
	isRunning: boolean;
	leftTime: number;
}

function activity(id: number, system: number, { isRunning, leftTime }: Phase, reward: Pairs, args = [UNRANKED]) {
	const { name, desc, panel } = systems.get(system);
	const state = isRunning ? RUNNING : WAITING;
	return JJCActNet.of({ id, name, desc, state, leftTime, args, bg: id, panelID: panel, reward: rewardList(reward) });
}

function activities({ now }: Player) {
	const { league, leagueSeason, king, kingRewards, thrones } = arena;
	// Seasons follow each other without a gap, counted from time zero. At an exact multiple of
	// `season`, the time left is a whole season, not 0.
	const season = league.days * DAY;
	const list = [
		activity(1, System.league, { isRunning: true, leftTime: season - (now % season) }, leagueSeason[0].reward, [
			UNRANKED,
			league.start,
		]),
		activity(2, System.king, weekly(now, king.day, 0, KING_SECONDS), kingRewards[0].reward),
		activity(3, System.thrones, { isRunning: true, leftTime: 0 }, thrones[0].reward),
	];
	return message("GC_JJC_ACT_LIST", list, 0, 0);
}

const ladderPhase = ({ now }: Player) => weekly(now, arena.ladder.day, 0, arena.ladder.hours * HOUR);

/** Whether the ladder ran when the player was last told. */
const toldRunning = new WeakMap<Player, boolean>();

function sendLadder(player: Player) {
	const phase = ladderPhase(player);
	toldRunning.set(player, phase.isRunning);
	player.send(message("GC_JJC_MIDDLE_ACT_LIST", [activity(4, System.ladder, phase, arena.ladderRewards[0].reward)]));
}

export function sendArenaTimes(player: Player) {
	player.send(activities(player));
	sendLadder(player);
}

export const arenaFeature: Feature = {
	beat(player) {
		// For a player who hasn't been told yet, `get` returns `undefined`, which equals neither
		// boolean, so nothing is sent before the first `sendLadder`.
		if (toldRunning.get(player) === !ladderPhase(player).isRunning) sendLadder(player);
	},
	rules: {
		CG_JJC_ACT_LIST: (player) => player.send(activities(player)),
		CG_JJC_MIDDLE_ACT_LIST: sendLadder,
	},
};
