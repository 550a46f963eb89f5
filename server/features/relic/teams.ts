// The two sides of a fight in the relics.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import type { Role } from "../../Role";
import type { Team } from "../battle/Fight";
import { withLives } from "../battle/lives";
import { auraOf, teamOf } from "../battle/teams";
import { heroesOn, lineUpFor } from "../editor/formations";
import { poolTeam } from "../tower/foes";
import { type Run, relic, type Tile } from "./run";

/** The run's heroes. Requests name a hero by the place in this list, from 1. */
export const explorersOf = (role: Role) => heroesOn(role, lineUpFor(role, CombatType.relic).cells);

/** The heroes who take part in fights, with their remaining life and the run's blessings. */
export function fieldedTeam(role: Role, { lives, benched, blessings }: Run): Team {
	const team = withLives(teamOf(role, CombatType.relic), lives);
	const fighters = team.fighters.filter(({ uuid = "" }) => !benched.includes(uuid));
	return { ...team, fighters, attrs: [...auraOf(fighters.map(({ id }) => id)), ...blessings] };
}

/** The guard's team with its full life. The higher the floor, the stronger it is. */
export function guardTeam({ floor }: Run, { towerFloor, level }: NonNullable<Tile["guard"]>) {
	const [base, step] = relic.factor;
	return poolTeam(towerFloor, level, base + step * floor);
}
