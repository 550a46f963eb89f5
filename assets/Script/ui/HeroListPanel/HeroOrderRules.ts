import { RARE_CAMPS } from "../../configs/sharedNumbers";
import { byKeys } from "../../core/byKeys";
import type { HeroSimple } from "../../net/NetData";

export const ALL_CAMPS = 0;
export const CAMPS = [1, 2, 3, 4, 5];

/**
 * The rank of each camp when heroes are sorted, by camp id. Gods and demons come first, and heroes without a camp last.
 */
const CAMP_ORDER = [6, 3, 4, 5, 1, 2];

export const cabinetOrder = byKeys<HeroSimple>(
	(hero) => -hero.star,
	(hero) => -hero.lv,
	(hero) => CAMP_ORDER[hero.camp],
	(hero) => -hero.id,
);

export const battleOrder = byKeys<HeroSimple>(
	(hero) => -hero.star,
	(hero) => -hero.lv,
	(hero) => -hero.zhandouli,
	(hero) => -hero.id,
);

/** The order in which heroes are used up: those with few stars, of common camps and with low levels come first. */
export const leastFirst = byKeys<HeroSimple>(
	(hero) => hero.star,
	(hero) => RARE_CAMPS.includes(hero.camp),
	(hero) => hero.lv,
	(hero) => hero.quality,
	(hero) => hero.zhandouli,
	(hero) => hero.id,
	(hero) => hero.index,
);

export const ofCamp = (heroes: readonly HeroSimple[], camp: number) =>
	heroes.filter((hero) => camp === ALL_CAMPS || hero.camp === camp);
