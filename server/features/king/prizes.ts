// The rewards of the king tournament, and its announcements.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { GodWarNowState } from "../../../assets/Script/net/NetData";
import { arena } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { sendMail } from "../../common/mail";
import { message } from "../../message";
import type { Player } from "../../Player";
import { roleState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { assignHonours } from "../arena/honours";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { isOpen } from "../town/systems";
import { kingTime, RUNS } from "./timetable";
import { coinsOf, matchesOf, standings, type Tournament } from "./tournament";

/**
 * In order of rank, the winner's title first. The length also decides how many players
 * `awardPrizes` puts on the podium and how many seats `hallPage` shows.
 */
export const KING_TITLES = [7004, 7005, 7006];
/**
 * The ranges overlap: rank 1 matches both 7004 and 6009, while rank 4 matches 6009 alone.
 */
const HONOURS = [...KING_TITLES.map((id, at) => ({ id, from: at + 1, to: at + 1 })), { id: 6009, from: 1, to: 4 }];

/** `kings` are the uuids of the best three players of the last finished tournament. `end` is when it ended. */
export const podiumOf = worldState("king podium", () => ({ end: 0, kings: [] as string[] }));

/**
 * A `bestRank` of 0 means not ranked yet. `told` starts at 0 like the podium's `end`, so nothing
 * is announced before a first tournament has finished.
 */
export const careerOf = roleState("king", () => ({
	bestRank: 0,
	last: { end: 0, rank: 0, fights: 0, wins: 0 },
	/** The end of the last tournament whose result was announced to the player. */
	told: 0,
}));

export function nowState(world: World) {
	const { next, stage, phase, left } = kingTime(world);
	// Outside the phases, clients get the time until the next tournament, not until the stage
	// `ended` is over.
	return GodWarNowState.of({ state: stage, jieDuan: phase, leftTime: phase ? left : next - world.now });
}

export function announceStart(world: World) {
	// Skips the news if the world's target time is already at or past the end of this tournament.
	if (world.targetTime >= kingTime(world).start + RUNS) return;
	const news = message("GC_JJCGODWAR_ICON", nowState(world), rewardList(arena.kingRewards[0].reward));
	for (const player of world.online) if (isOpen(player, System.king)) player.send(news);
}

export function announceEnd(player: Player) {
	const { world } = player;
	const { end, kings } = podiumOf.peek(world);
	// This runs at login and again when prizes are awarded, so `told` prevents a repeat. A player
	// for whom the system is locked is not marked as told, and can still get the news at a login
	// after it opens.
	if (careerOf.peek(player).told === end || !isOpen(player, System.king)) return;
	const career = careerOf(player.role);
	career.told = end;
	const cards = kings
		.flatMap((uuid) => world.players.get(uuid) ?? [])
		.map(({ readonlyRole }) => roleBase(readonlyRole));
	player.send(message("GC_JJCGODWAR_FINISH", cards, end));
	const { rank, fights, wins } = career.last;
	// Someone who took no part this time still has an older `last`, and gets the winners without a
	// rank of his own.
	if (career.last.end === end) player.send(message("GC_JJCGODWAR_RANK_TIP", rank, fights, wins));
}

function payRank(player: Player, rank: number, tournament: Tournament) {
	const matches = matchesOf(tournament, player.uuid);
	const wins = matches.filter(({ winner }) => winner === player.uuid).length;
	const career = careerOf(player.role);
	// The fallback keeps the initial 0 from counting as the best rank. A first rank of 12 is
	// stored as 12, and a later 20 leaves it at 12.
	career.bestRank = Math.min(rank, career.bestRank || rank);
	career.last = { end: tournament.start + RUNS, rank, fights: matches.length, wins };
	const goods = tierOf(arena.kingRewards, { rank, value: 0 })?.reward;
	sendMail(player, { subject: "王者争霸排名奖励", body: `你获得了第{1}名，请收下这份奖励。||${rank}`, goods });
}

function payBets(player: Player, coins: number) {
	const [item, price] = arena.king.bet.pays;
	// Only whole multiples of the price are exchanged: at a price of 100, 250 coins pay 2 items.
	// With fewer than 100, the mail goes out without goods.
	const goods = coins >= price ? [[item, Math.floor(coins / price)]] : [];
	sendMail(player, { subject: "王者争霸竞猜结算", body: `本届结束时，你持有{1}竞猜币。||${coins}`, goods });
}

export function awardPrizes(world: World, tournament: Tournament) {
	const ranking = standings(tournament).map(({ uuid }) => uuid);
	const end = tournament.start + RUNS;
	for (const player of world.players.values()) {
		// Computer-controlled players keep their places in the ranking but get no mail or career
		// entry.
		if (player.isComputed) continue;
		const rank = ranking.indexOf(player.uuid) + 1;
		if (rank > 0) payRank(player, rank, tournament);
		// Independent of the rank, because players who are not entrants can bet too.
		if (tournament.bets[player.uuid]) payBets(player, coinsOf(tournament, player.uuid));
	}
	assignHonours(world, HONOURS, ranking);
	Object.assign(podiumOf(world), { end, kings: ranking.slice(0, KING_TITLES.length) });
	// Comes last, because `announceEnd` reads the podium and the careers written above. If the
	// target time lies beyond the next tournament too, nothing is sent here and the news waits for
	// the login.
	if (world.targetTime < kingTime(world).next + RUNS) for (const player of world.online) announceEnd(player);
}
