// Keeps the life of a team's fighters from one fight to the next.
import { HeroSimple } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { finalValue, powerOf } from "../heroes/attributes";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import type { Fighter, Team } from "./Fight";
import type { Outcome } from "./play";

/**
 * For each fighter, the share of its life that is left, by the uuid of a player's hero or by the cell of an opponent.
 * Fighters without an entry are unhurt.
 */
export type Lives = Record<string, number | undefined>;

const keyOf = ({ uuid, cell }: Fighter) => uuid ?? cell;

export const lifeOf = (fighter: Fighter, lives: Lives) => lives[keyOf(fighter)] ?? 1;

/** Returns the team without its dead fighters. The others start with the life that they have left. */
export const withLives = (team: Team, lives: Lives): Team => ({
	...team,
	fighters: team.fighters.map((one) => ({ ...one, life: lifeOf(one, lives) })).filter(({ life }) => life > 0),
});

/** Saves the life that one side has left after a fight. Side 0 is the attacker. */
export function carryLives(lives: Lives, { units }: Outcome, side: 0 | 1) {
	for (const unit of units) if (unit.side === side) lives[keyOf(unit.fighter)] = unit.share;
}

/** Heals a hero by a share of its full life, even if it is dead. */
export function heal(lives: Lives, uuid: string, share: number) {
	lives[uuid] = Math.min(1, (lives[uuid] ?? 1) + share);
}

/**
 * Returns the hero's record with this share of its life. The life is rounded up, so that a living hero never shows 0.
 */
export function withLife(hero: HeroSimple, share = 1) {
	return HeroSimple.of({ ...hero, hp: Math.ceil(hero.hpMax * share) });
}

export function fighterSimple(fighter: Fighter, lives: Lives) {
	const { id, star, level, attrs } = fighter;
	const own = { uuid: String(keyOf(fighter)), zhandouli: powerOf(attrs), hpMax: finalValue(attrs, RoleAttr.HP) };
	return withLife({ ...heroSimple(sampleHero(id, star, level)), ...own }, lifeOf(fighter, lives));
}
