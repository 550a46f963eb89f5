// A team whose life carries over from fight to fight.
import { HeroSimple } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { finalValue, powerOf } from "../heroes/attributes";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import type { Fighter, Team } from "./Fight";
import type { Outcome } from "./play";

/** The share of life that is left: of a role's hero by its uuid, of a foe by its cell. Who is missing is unhurt. */
export type Lives = Record<string, number | undefined>;

const keyOf = ({ uuid, cell }: Fighter) => uuid ?? cell;

export const lifeOf = (fighter: Fighter, lives: Lives) => lives[keyOf(fighter)] ?? 1;

/** The hurt begin hurt, and the fallen stay away. */
export const withLives = (team: Team, lives: Lives): Team => ({
	...team,
	fighters: team.fighters.map((one) => ({ ...one, life: lifeOf(one, lives) })).filter(({ life }) => life > 0),
});

/** Writes down how a fight has left one side: 0 is the attacker. */
export function carryLives(lives: Lives, { units }: Outcome, side: 0 | 1) {
	for (const unit of units) if (unit.side === side) lives[keyOf(unit.fighter)] = unit.share;
}

/** Gives a share of the whole life back, also to one who has fallen. */
export function heal(lives: Lives, uuid: string, share: number) {
	lives[uuid] = Math.min(1, (lives[uuid] ?? 1) + share);
}

/** As a hero's cell shows it. Who has any life left has a point of it. */
export function withLife(hero: HeroSimple, share = 1) {
	return HeroSimple.of({ ...hero, hp: Math.ceil(hero.hpMax * share) });
}

export function fighterSimple(fighter: Fighter, lives: Lives) {
	const { id, star, level, attrs } = fighter;
	const own = { uuid: String(keyOf(fighter)), zhandouli: powerOf(attrs), hpMax: finalValue(attrs, RoleAttr.HP) };
	return withLife({ ...heroSimple(sampleHero(id, star, level)), ...own }, lifeOf(fighter, lives));
}
