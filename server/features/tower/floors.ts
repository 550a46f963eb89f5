// The tower's floors, rewards and stamina, and how far a role has climbed.
import { hasBoss } from "../../../assets/Script/ui/tower/TowerRules";
import { adventures, type Pairs } from "../../../catalogue";
import { MINUTE } from "../../calendar";
import { board } from "../../common/boards";
import { dayOfLogin } from "../../common/counters";
import { goals } from "../../common/goals";
import { limit } from "../../common/limits";
import { today } from "../../common/periods";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { roleState } from "../../world/state";
import { atFloor, poolTeam } from "./foes";

const { tower, towerRewards } = adventures;
const STAMINA_STEP = tower.stamina.minutes * MINUTE;

export const TOP_FLOOR = tower.floors;

export const towerOf = roleState("tower", () => ({
	cleared: 0,
	/** When the stamina is full again. */
	restedAt: 0,
}));
export const clearedBy = (player: Player) => towerOf.peek(player).cleared;

export const towerBoard = board("tower");

export const foesOn = (floor: number) => poolTeam(floor, atFloor(tower.level, floor));

/** The goods of these rows at this floor. A count can be `[start, rise]`: then it grows with the floor. */
const grown = (rows: readonly (number | number[])[][], floor: number): Pairs =>
	summed(rows.map(([id, count]) => [id as number, Array.isArray(count) ? atFloor(count, floor) : count]));

export const firstReward = (floor: number) => grown([...(hasBoss(floor) ? tower.tenth : []), ...tower.first], floor);
export const sweepReward = (floor: number) => grown(tower.sweep, floor);

export function staminaOf(player: Player) {
	const toFull = Math.max(0, Math.ceil(towerOf.peek(player).restedAt - player.now));
	const stamina = tower.stamina.max - Math.ceil(toFull / STAMINA_STEP);
	return { stamina, toNext: toFull && (toFull % STAMINA_STEP || STAMINA_STEP) };
}

export function spendStamina(player: Player, amount: number) {
	demand(staminaOf(player).stamina >= amount, "体力不足");
	const state = towerOf(player.role);
	state.restedAt = Math.max(state.restedAt, player.now) + amount * STAMINA_STEP;
}

export const freeSweeps = limit("tower sweeps", today);
export const sweepsLeft = (player: Player) => tower.sweeps - freeSweeps.used(player);

const asGoals = (rows: readonly { floor: number; reward: Pairs }[]) =>
	rows.map(({ floor, reward }, at) => ({ id: at + 1, need: floor, reward }));

/** The reward for the floor that makes a player the tower's king. Claiming it also gives the title. */
export const king = goals("tower king", asGoals([tower.king]), { progress: clearedBy });

/** The rewards on each tab of the tower's reward window. Requests count the tabs from 1. */
export const rewardTabs = [
	goals("tower", asGoals(towerRewards), { progress: clearedBy }),
	goals("tower daily", asGoals(tower.daily.floors.map((floor) => ({ ...tower.daily, floor }))), {
		progress: clearedBy,
		period: dayOfLogin,
	}),
	king,
];

export const hasReward = (player: Player) => rewardTabs.some((tab) => tab.canClaim(player));
