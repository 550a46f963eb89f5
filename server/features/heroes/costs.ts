// The limits and prices of a hero's levels and grades, and what the player has paid for them.

import { growth, heroes, type Pairs } from "../../../catalogue";
import type { Role } from "../../Role";
import { summed } from "../../summed";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { levelCap, type OwnHero } from "./heroes";

const LEVELS_A_PRESS = 5;
const PUPPET_JOB = 5;

/** Puppets serve as material for other heroes. They can't fight, be trained or gain stars. */
export const isPuppet = ({ id }: { id: number }) => heroes.get(id).job === PUPPET_JOB;

export const maxGrade = ({ star }: OwnHero) => Math.min(star, growth.grades.length);

/** The highest level at the hero's grade. At the last grade, only the stars limit it. */
export const gradeCap = ({ grade, star }: OwnHero) => growth.grades[grade - 1].cap || levelCap(star);

function levelPrice(from: number, to: number) {
	const rows = growth.levels.slice(from - 1, to - 1);
	return { gold: rows.reduce((sum, row) => sum + row.gold, 0), exp: rows.reduce((sum, row) => sum + row.heroExp, 0) };
}

/**
 * How many levels one press on level-up brings, and their price. If the hero can't rise now, or without an `owner`,
 * `levels` is 0 and the price is that of one level.
 */
export function levelStep(hero: OwnHero, owner?: Role) {
	const { level } = hero;
	const most = isPuppet(hero) || hero.own ? 0 : Math.min(LEVELS_A_PRESS, gradeCap(hero) - level);
	for (let levels = most; owner && levels > 0; levels--) {
		const price = levelPrice(level, level + levels);
		if (price.gold <= countOf(owner, Item.gold) && price.exp <= countOf(owner, Item.heroExp))
			return { levels, ...price };
	}
	return { levels: 0, ...levelPrice(level, level + 1) };
}

/** The price of advancing from this grade to the next. */
export function gradePrice(grade: number): Pairs {
	const { gold = 0, fruit = 0 } = growth.grades[grade - 1];
	return [
		[Item.gold, gold],
		[Item.fruit, fruit],
	];
}

export const mayAdvance = (hero: OwnHero) =>
	!hero.own && !isPuppet(hero) && hero.level >= gradeCap(hero) && hero.grade < maxGrade(hero);

/** What the hero's own levels and grades above the given ones have cost. */
export function paidAbove(hero: OwnHero, level = 1, grade = 1) {
	const own = hero.own ?? hero;
	const { gold, exp } = levelPrice(level, own.level);
	const grades = growth.grades.slice(grade - 1, own.grade - 1).flatMap((row) => gradePrice(row.grade));
	return summed([[Item.gold, gold], [Item.heroExp, exp], ...grades]);
}
