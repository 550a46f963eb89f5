// The choice of opponents in the league, and what a fight changes for both sides.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { FightResult } from "../../../assets/Script/ui/arena/LeagueRules";
import { arena, systems } from "../../../catalogue";
import { seasonEnd } from "../../calendar";
import { count } from "../../common/counters";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { type BattleMode, battleOf } from "../battle/battles";
import { type Outcome, play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { spend } from "../items/goods";
import { rewardList } from "../items/itemData";
import { inUse, Look } from "../player/looks";
import { roleBase } from "../player/role";
import { otherPlayer } from "../social/profile";
import { fileReport } from "../social/reports";
import { demandOpen, isDoubleDay } from "../town/systems";
import { leagueBoard, leagueRank, leagueScore } from "./leagueRanks";

const rules = arena.league;
export const MAX_SCORE = 32_767;
const KEPT_RECORDS = 20;
/**
 * The players ranked nearest to the player form three groups of this size, usually above him, around him and below him.
 * One opponent is drawn from each group.
 */
const GROUP_SIZE = 8;
const GROUPS = [0, 1, 2];

interface FightRecord {
	replay: string;
	other: string;
	result: number;
	change: number;
	time: number;
}

export const leagueEnd = seasonEnd(rules.days);
/**
 * The player's last fights, the newest first. `hasNews` means that somebody has attacked since the player last looked.
 */
export const recordsOf = roleState("league records", () => ({ list: [] as FightRecord[], hasNews: false }));
export const offerOf = roleState("league offer", () => ({ uuids: [] as string[], refreshed: 0 }), { reset: leagueEnd });
const freeFights = limit("free league fights", today);

export const freeFightsLeft = (player: Player) => rules.free - freeFights.used(player);

export const doubleFightsLeft = (player: Player) =>
	isDoubleDay(player, systems.get(System.league).panel) ? freeFightsLeft(player) : 0;

/** The player's summary for messages, with the power of his defence team. */
export const defenderCard = ({ readonlyRole }: Player) =>
	roleBase(readonlyRole, teamPower(readonlyRole, CombatType.leagueDefence));

const between = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

const figureOf = ({ readonlyRole }: Player) => inUse(readonlyRole, Look.figure);

export function drawOpponents(player: Player) {
	const score = leagueScore(player);
	const others = leagueBoard(player.world)
		.top()
		.filter(({ id }) => id !== player.uuid);
	const span = GROUPS.length * GROUP_SIZE;
	const first = between(others.filter(({ value }) => value > score).length - span / 2, 0, others.length - span);
	const drawn: Player[] = [];
	for (const group of GROUPS) {
		const free = others
			.slice(first + group * GROUP_SIZE, first + (group + 1) * GROUP_SIZE)
			.flatMap(({ id }) => player.world.players.get(id) ?? []);
		const unlike = free.filter((one) => !drawn.some((other) => figureOf(one) === figureOf(other)));
		drawn.push(player.pick(unlike.length > 0 ? unlike : free));
	}
	return drawn.map(({ uuid }) => uuid);
}

/**
 * Returns the new score after a fight. The higher the opponent's score, the more a win brings and the less a loss
 * costs, within limits.
 */
export function scoreAfter(own: number, other: number, isWon: boolean) {
	const [base, rate, least, most] = isWon ? rules.win : rules.lose;
	return between(own + Math.round(between(base + rate * (other - own), least, most)), 0, MAX_SCORE);
}

function book(player: Player, before: number, score: number, record: Omit<FightRecord, "change" | "time">) {
	const change = score - before;
	leagueBoard(player.world).set(player.uuid, score);
	if (!player.isComputed) {
		const { list } = recordsOf(player.role);
		list.unshift({ ...record, change, time: player.now });
		list.splice(KEPT_RECORDS);
	}
	return { score, change };
}

/**
 * Changes the scores of both players after a fight, and records it. What one gains, the other loses, but a score stays
 * between 0 and `MAX_SCORE`.
 */
function settle(attacker: Player, defender: Player, outcome: Outcome, replay: string) {
	const { isWon } = outcome;
	const [own, other] = [leagueScore(attacker), leagueScore(defender)];
	const attack = book(attacker, own, scoreAfter(own, other, isWon), {
		replay,
		other: defender.uuid,
		result: isWon ? FightResult.attackWon : FightResult.attackLost,
	});
	const defence = book(defender, other, between(other - attack.change, 0, MAX_SCORE), {
		replay,
		other: attacker.uuid,
		result: isWon ? FightResult.defenceLost : FightResult.defenceWon,
	});
	fileReport(attacker.world, replay, outcome, [leagueRank(attacker), leagueRank(defender)]);
	if (!defender.isComputed) recordsOf(defender.role).hasNews = true;
	defender.send(message("GC_JJC_CHAMPION_BE_CHALLENGE"));
	return { attack, defence };
}

const setupOf = (attacker: Player, defender: Player): Parameters<typeof battleOf>[1] => ({
	type: CombatType.league,
	teams: [teamOf(attacker.role, CombatType.league), teamOf(defender.role, CombatType.leagueDefence)],
	defender: defenderCard(defender),
});

/** Computes an attack at once, without showing the battle. It counts for the scores, but pays no rewards. */
export function attackUnseen(attacker: Player, defender: Player) {
	const battle = battleOf(attacker, setupOf(attacker, defender));
	settle(attacker, defender, play(battle.fight), keepReplay(attacker.world, battle));
}

export const leagueAttack: BattleMode<{ uuid: string; isDouble: boolean }> = {
	name: "league",
	types: [CombatType.league],
	prepare(player, uuid) {
		demandOpen(player, System.league);
		const offer = offerOf(player.role);
		demand(offer.uuids.includes(uuid), "对手已经更换，请重新选择");
		offer.uuids = [];
		const isDouble = doubleFightsLeft(player) > 0;
		if (freeFightsLeft(player) > 0) freeFights.take(player, rules.free);
		else spend(player, [[rules.ticket, 1]]);
		return { ...setupOf(player, otherPlayer(player, uuid)), data: { uuid, isDouble } };
	},
	conclude(player, outcome, { uuid, isDouble }, replay) {
		const { attack, defence } = settle(player, otherPlayer(player, uuid), outcome, replay);
		count(player, "arena");
		if (outcome.isWon) count(player, "arenaWin");
		const pay = outcome.isWon ? rules.winReward : rules.loseReward;
		const goods = pay.map(([id, amount]) => [id, isDouble ? 2 * amount : amount]);
		const double = Number(isDouble);
		return {
			goods,
			double,
			// biome-ignore format: the values in their groups
			before: ({ ret, self, target }) => [
				message("GC_JJC_AFTER_FIGHT", ret, attack.score, attack.change, self, target, defence.score, defence.change, rewardList(goods), double),
			],
		};
	},
};
