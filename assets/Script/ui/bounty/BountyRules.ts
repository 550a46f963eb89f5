// The rules of the bounties. The server uses them, too, except for `modestTeam`.

export const ANY_CAMP = 0;
/** The value of `leftTime` for a bounty that hasn't been started. */
export const NOT_STARTED = -1;

/** The last two digits of a bounty's id are its number in the catalogue. */
export const jobOf = (id: number) => id % 100;
export const isDoubleStar = (star: number) => star >= 4;

interface Member {
	star: number;
	camp: number;
}

export interface Conditions {
	/** At least one hero must have this many stars or more. */
	star: number;
	/**
	 * The camps that the heroes must have, one for each hero of the team. Apart from `ANY_CAMP`, no camp occurs twice.
	 */
	camps: readonly number[];
}

export const namedCamps = ({ camps }: Conditions) => camps.filter((camp) => camp !== ANY_CAMP);
export const hasStar = (team: readonly Member[], star: number) => team.some((hero) => hero.star >= star);
export const hasCamp = (team: readonly Member[], camp: number) => team.some((hero) => hero.camp === camp);

export const meets = (team: readonly Member[], conditions: Conditions) =>
	team.length === conditions.camps.length &&
	hasStar(team, conditions.star) &&
	namedCamps(conditions).every((camp) => hasCamp(team, camp));

/**
 * Returns a team that meets the conditions as far as possible. It prefers heroes with few stars, so that the best ones
 * remain for other bounties.
 */
export function modestTeam<Hero extends Member>(free: readonly Hero[], conditions: Conditions) {
	const heroes = [...free].sort((a, b) => a.star - b.star);
	const camps = namedCamps(conditions);
	const able = heroes.filter(({ star }) => star >= conditions.star);
	const leader = able.find(({ star, camp }) => star === able[0].star && camps.includes(camp)) ?? able.at(0);
	const others = camps.filter((camp) => camp !== leader?.camp).map((camp) => heroes.find((hero) => hero.camp === camp));
	const needed = [leader, ...others].filter((hero) => hero !== undefined);
	return [...new Set([...needed, ...heroes])].slice(0, conditions.camps.length);
}
