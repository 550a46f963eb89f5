// The fights of the king tournament.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import type { Player } from "../../Player";
import { worldState } from "../../world/state";
import type { World } from "../../world/World";
import { battleOf } from "../battle/battles";
import type { Team } from "../battle/Fight";
import { teamOf } from "../battle/teams";
import { teamPower } from "../editor/formations";
import { roleBase } from "../player/role";
import { type Match, tournamentOf } from "./tournament";

/**
 * The exponent for the ratio of two powers. The higher it is, the better are the chances of the stronger player in
 * `guess`.
 */
const STEEPNESS = 4;

/**
 * Set by a developer command: players who are added to the tournament that begins at `start`, and the stage that each
 * of them should reach.
 */
export const guestsOf = worldState("king guests", () => ({ start: 0, until: {} as Record<string, number> }));

export function guests(world: World, start: number) {
	const { start: invitedTo, until } = guestsOf.peek(world);
	return invitedTo === start ? until : {};
}

export function entrant({ players }: World, uuid: string) {
	const player = players.get(uuid);
	if (!player) throw new Error(`"${uuid}" of the king tournament is no role`);
	return player;
}

const powerOf = ({ isComputed, readonlyRole }: Player) =>
	1 + (isComputed ? readonlyRole.power : teamPower(readonlyRole, CombatType.king));

/** The probability that the first side wins, estimated from the powers alone. */
export function guess(world: World, { sides }: Match) {
	const [first, second] = sides.map((uuid) => powerOf(entrant(world, uuid)));
	return 1 / (1 + (second / first) ** STEEPNESS);
}

const canFight = ({ fighters }: Team) => fighters.some(({ cell }) => cell !== REINFORCEMENT_CELL);

/**
 * Returns the battle of a match. If a side has no team, there is no battle, and `isWonAnyway` is whether the first side
 * wins.
 */
export function battleFor(world: World, match: Match, stage: number) {
	if (match.battle) return { battle: match.battle };
	const [first, second] = match.sides.map((uuid) => entrant(world, uuid).readonlyRole);
	const teams: [Team, Team] = [teamOf(first, CombatType.king), teamOf(second, CombatType.king)];
	if (!teams.every(canFight)) return { isWonAnyway: canFight(teams[0]) };
	const until = guests(world, tournamentOf.peek(world).start);
	const guest = match.sides.findIndex((uuid) => until[uuid] > stage);
	if (guest >= 0)
		for (const foe of teams[1 - guest].fighters) Object.assign(foe, { attrs: { [RoleAttr.HP]: 1 }, skills: [] });
	return { battle: battleOf({ role: first, world }, { type: CombatType.king, teams, defender: roleBase(second) }) };
}
