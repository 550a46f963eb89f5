// Which heroes can be drawn, and how likely each is.
import { heroes, summon } from "../../../catalogue";
import { pick, pickWeighted } from "../../random";

export type DrawType = (typeof summon.types)[number];

export const [NORMAL, ADVANCED, FRIENDSHIP, FATE] = summon.types;
export const TOP_STAR = 5;
export const ALL_CAMPS = [1, 2, 3, 4, 5];

export interface Pool {
	camps: readonly number[];
	/** The hero that makes up half of the drawn five-star heroes. */
	favourite?: number;
}

const drawable = heroes.all.filter(({ kind }) => kind === "hero").sort((a, b) => a.id - b.id);

export const heroesOfStar = (star: number, camps: readonly number[] = ALL_CAMPS) =>
	drawable.filter((row) => row.star === star && camps.includes(row.camp));

export const starsOf = ({ odds }: DrawType) => Object.keys(odds).map(Number);

/** Draws the number of stars. `misses` is the number of draws since the last five-star hero. */
export function rollStar(type: DrawType, misses: number, random: () => number) {
	if (type.pity > 0 && misses + 1 >= type.pity) return TOP_STAR;
	return Number(pickWeighted(Object.entries(type.odds), ([, share]) => share, random)[0]);
}

export function rollHero(star: number, { camps, favourite }: Pool, random: () => number) {
	if (star === TOP_STAR && favourite && random() < 0.5) return favourite;
	const rows = heroesOfStar(star, camps).filter(({ id }) => id !== favourite);
	const present = camps.filter((camp) => rows.some((row) => row.camp === camp));
	const camp = pickWeighted(present, (one) => summon.rules.campWeight[one], random);
	return pick(
		rows.filter((row) => row.camp === camp),
		random,
	).id;
}
