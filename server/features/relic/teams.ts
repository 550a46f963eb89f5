// Who meets in the relics.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import type { Role } from "../../Role";
import type { Team } from "../battle/Fight";
import { withLives } from "../battle/lives";
import { auraOf, teamOf } from "../battle/teams";
import { heroesOn, lineUpFor } from "../editor/formations";
import { poolTeam } from "../tower/foes";
import { type Run, relic, type Tile } from "./run";

/** By place, from 0. */
export const explorersOf = (role: Role) => heroesOn(role, lineUpFor(role, CombatType.relic).cells);

/** Those who fight: blessed, and as hurt as they are. */
export function fieldedTeam(role: Role, { lives, benched, blessings }: Run): Team {
	const team = withLives(teamOf(role, CombatType.relic), lives);
	const fighters = team.fighters.filter(({ uuid = "" }) => !benched.includes(uuid));
	return { ...team, fighters, attrs: [...auraOf(fighters.map(({ id }) => id)), ...blessings] };
}

/** Unhurt. The deeper the floor, the stronger they are. */
export function guardTeam({ floor }: Run, { towerFloor, level }: NonNullable<Tile["guard"]>) {
	const [base, step] = relic.factor;
	return poolTeam(towerFloor, level, base + step * floor);
}
