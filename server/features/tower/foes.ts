import { FLOORS_A_BOSS, hasBoss } from "../../../assets/Script/ui/tower/TowerRules";
import { adventures, combat } from "../../../catalogue";
import { drawDistinct, seeded } from "../../random";
import type { Team } from "../battle/Fight";
import { foeTeam } from "../battle/teams";

const { pools, bosses } = adventures.tower;
const [{ cells }] = combat.formations;

/** The value of the catalogue's `[start, rise]` at a floor. */
export const atFloor = ([start, rise]: readonly number[], floor: number) => Math.floor(start + rise * floor);

/**
 * Returns the ids of the foes on a floor, the leader first. A floor always has the same foes. The pool from which they
 * are drawn changes after each boss.
 */
export function guardsOf(floor: number) {
	const stretch = Math.floor((floor - 1) / FLOORS_A_BOSS);
	const drawn = drawDistinct(pools[stretch % pools.length], seeded(7919 * floor));
	const ids = cells.map((_, at) => drawn[at % drawn.length]);
	return hasBoss(floor) ? [bosses[stretch % bosses.length], ...ids.slice(1)] : ids;
}

/** A team of five from the tower's pools, for any mode with floors. Floors count from 1. */
export const poolTeam = (floor: number, level: number, factor = 1): Team =>
	foeTeam(
		guardsOf(floor).map((id, at) => [cells[at], id]),
		level,
		factor,
	);
