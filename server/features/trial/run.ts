// A player's run through the brave trial, which starts anew every day: its opponents, its chests, and the life that the
// fighters have left.

import { CombatType } from "../../../assets/Script/configs/CombatType";
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { adventures, type Pairs } from "../../../catalogue";
import { daily } from "../../calendar";
import { today } from "../../common/periods";
import { payUnclaimedAtEnd } from "../../common/unclaimed";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import type { Fighter, Team } from "../battle/Fight";
import type { Lives } from "../battle/lives";
import { teamOf } from "../battle/teams";
import { computedPlayers } from "../computed/computedPlayers";
import { strongestOf, teamPower } from "../editor/formations";
import { Item } from "../items/itemData";
import { playerNamed } from "../social/profile";
import { idleMinutes } from "../story/income";
import { demandOpen, isDoubleDay } from "../town/systems";

const TEAM_SIZE = 5;
const RECORD_SHARE = 0.9;

export const rules = adventures.trial;
export type Difficulty = (typeof rules.diffs)[number];

export const runOf = roleState(
	"trial",
	() => ({
		/** The chosen difficulty; 0 until the player has chosen one. */
		diff: 0,
		beaten: 0,
		/**
		 * How many stages the player has skipped and still been paid for, and the difficulty that decides their
		 * rewards.
		 */
		swept: { stages: 0, diff: 0 },
		/**
		 * The opponent of each stage: the uuid of a computer-controlled player, and the power to which that player's
		 * team is scaled.
		 */
		guards: [] as { uuid: string; power: number }[],
		lives: {} as Lives,
		/** The life that the opponents of the next stage have left after earlier fights, as shares from 0 to 1. */
		guardLives: {} as Lives,
		hired: [] as { lender: string; name: string; fighter: Fighter }[],
		/**
		 * The chests that the player has claimed, by id. Some come back after the first claim, and can be claimed once
		 * more.
		 */
		chests: {} as Record<number, "back" | "claimed" | undefined>,
		revivals: 0,
		gained: [] as Pairs,
	}),
	{ reset: daily(0) },
);

export const recordOf = roleState("trial record", () => ({
	maxDiff: 0,
	/**
	 * `day`, `diff` and `beaten` describe the latest run: the start of its day in seconds since 1970, the difficulty of
	 * its latest stage, and how many stages are beaten or skipped.
	 */
	day: 0,
	diff: 1,
	beaten: 0,
	/** The result of `strengthNow` when the latest fight of the trial began. */
	strength: 0,
}));

export function startedRun(player: Player) {
	demandOpen(player, System.trial);
	const run = runOf(player.role);
	demand(run.diff > 0, "请先选择今日的试炼难度");
	return run;
}

/**
 * The player's present strength. Includes the best heroes even if they are in no team, so that leaving them out doesn't
 * make the trial easier.
 */
export function strengthNow(player: Player) {
	const best = strongestOf(player.role).slice(0, TEAM_SIZE);
	return Math.max(
		teamPower(player.role, CombatType.mainLine),
		best.reduce((sum, { power }) => sum + power, 0),
	);
}

/**
 * The strength that decides how strong the opponents are and which difficulties can be chosen. It is at least 90 % of
 * the strength in the latest fight of the trial, so that taking off equipment hardly makes the next run easier.
 */
export const strengthOf = (player: Player) =>
	Math.max(strengthNow(player), RECORD_SHARE * recordOf.peek(player).strength);

/**
 * Chooses a different computer-controlled player as the opponent of each stage. The opponents' power rises from `from`
 * times the player's strength in the first stage to `to` times in the last one.
 */
export function drawGuards(player: Player, { from, to }: Difficulty) {
	const free = computedPlayers(player.world);
	const strength = strengthOf(player);
	return Array.from({ length: rules.stages }, (_, at) => {
		const power = Math.round(strength * (from + ((to - from) * at) / (rules.stages - 1)));
		let [low, high] = [0, free.length - 1];
		while (low < high) {
			const middle = (low + high) >> 1;
			if (teamPower(free[middle].role, CombatType.mainLine) < power) low = middle + 1;
			else high = middle;
		}
		return { uuid: free.splice(low, 1)[0].uuid, power };
	});
}

/**
 * Returns the opponent of a stage, counted from 1, and the opponent's team, scaled to the power that `drawGuards` has
 * chosen.
 */
export function guardOf(player: Player, stage: number) {
	const { uuid, power } = runOf(player.role).guards[stage - 1];
	const { role } = playerNamed(player, uuid);
	const factor = power / teamPower(role, CombatType.mainLine);
	const own = teamOf(role, CombatType.mainLine);
	const fighters = own.fighters.map((fighter) => {
		const attrs = { ...fighter.attrs };
		for (const key of [RoleAttr.ATK, RoleAttr.DEF, RoleAttr.HP]) attrs[key] = Math.ceil((attrs[key] ?? 0) * factor);
		return { ...fighter, attrs };
	});
	return { role, team: { ...own, fighters } satisfies Team };
}

export const isDoubled = (player: Player) => isDoubleDay(player, PanelId.trial);

export function stagePay(player: Player, { medals, gold }: Difficulty, stages = 1): Pairs {
	const times = stages * (isDoubled(player) ? 2 : 1);
	return [
		[ItemId.medals, medals * times],
		[Item.gold, idleMinutes(player.role, Item.gold, gold) * times],
	];
}

type Chest = (typeof rules.chests)[number];

export function chestPay(player: Player, { stage, reward }: Chest): Pairs {
	const { diff, swept } = runOf.peek(player);
	const { chests } = rules.diffs[(stage > swept.stages ? diff : swept.diff) - 1];
	return reward.map(([id, amount]) => [id, Math.round(amount * chests)]);
}

export const ChestState = { ahead: 0, waiting: 1, claimed: 2 };

export function chestState(player: Player, { id, stage }: Chest) {
	const { beaten, chests } = runOf.peek(player);
	if (stage > beaten) return ChestState.ahead;
	return chests[id] === "claimed" ? ChestState.claimed : ChestState.waiting;
}

payUnclaimedAtEnd(today, (player, pay) => {
	for (const chest of rules.chests)
		if (chestState(player, chest) === ChestState.waiting) pay(player, chestPay(player, chest));
});
