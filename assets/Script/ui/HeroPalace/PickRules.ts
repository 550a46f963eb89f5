import { byKeys, type SortKey } from "../../core/byKeys";
import type { HeroSimple, UpStarCond } from "../../net/NetData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { meets } from "../HeroPanel/MaterialRules";

type HeroKey = Pick<HeroSimple, "id" | "index">;

export interface PickMode {
	title: string;
	tip?: string;
	lists(hero: HeroSimple): boolean;
	/** The order of the heroes. Those that are selected when the picker opens come first. */
	order?: SortKey<HeroSimple>[];
	/** How many heroes can be picked, all of which are used up. If unset, the player picks one hero. */
	count?: number;
	sameTemplate?: boolean;
	marksBonds?: boolean;
	/**
	 * If set, the picker has an add button. It shows where to get fragments of heroes with this camp and these stars.
	 */
	adds?: { camp: number; star: number };
	/** Whether heroes that are locked or in a formation can be picked without being freed first. */
	skipsUnlock?: boolean;
}

export const isSameHero = (a: HeroKey, b: HeroKey) => a.id === b.id && a.index === b.index;
export const isAmong = (hero: HeroKey, heroes: readonly HeroKey[]) => heroes.some((other) => isSameHero(hero, other));

/** Whether the hero can be used up: it isn't locked, in resonance or in a formation. */
export const isFree = (hero: HeroSimple) => !hero.isLock && !hero.isGongMing && !HeroListControl.getIsBattle(hero);

/**
 * Whether the game may choose the hero as material without asking. Heroes in bond slots can only be chosen by the
 * player.
 */
export const isSpare = (hero: HeroSimple) => isFree(hero) && !HeroListControl.isBound(hero);

const isPuppet = (hero: HeroSimple) => hero.job === HeroConstant.heroJob5;
const ofStars = (stars: readonly number[]) => (hero: HeroSimple) => stars.includes(hero.star) && !isPuppet(hero);

/** The groups of camps. A hero can only be replaced by one whose camp is in the same group. */
const CAMP_GROUPS = [
	[1, 2, 3],
	[4, 5],
];

/** The grade of heroes that have five stars from the start. */
const SSR = 4;
/**
 * `CONVERTED_STARS`, `REBORN_STARS` and `REGRESSED_STARS` are the numbers of stars with which a hero can be converted,
 * reborn or regressed.
 */
export const CONVERTED_STARS = [5, 6, 9, 10];
export const REBORN_STARS = [7, 8, 9];
export const REGRESSED_STARS = [10, 11, 12, 13];
export const HIGHEST_DECOMPOSED_STAR = 5;
/** The quick selection for decomposition only picks heroes with at most this many stars. */
export const HIGHEST_PLAIN_STAR = 2;
/** The most stars that a hero made in the palace can have. */
export const HIGHEST_MADE_STAR = 5;

const BY_KIND: SortKey<HeroSimple>[] = [(hero) => hero.camp, (hero) => hero.id, (hero) => hero.index];
const FREE_FIRST: SortKey<HeroSimple>[] = [
	(hero) => hero.isLock,
	(hero) => HeroListControl.getIsBattle(hero),
	(hero) => -hero.star,
	...BY_KIND,
];

/** The modes of the hero picker: `PanelManager.openHeroSelectPanel(pickModes.rebirth(), onChosen, chosen)`. */
export const pickModes = {
	/** `taken` are the heroes that can't be picked: the one that gets more stars, and those in the other slots. */
	materials: (condition: UpStarCond, taken: readonly HeroKey[]) => ({
		title: "请选择英雄材料",
		tip: "材料英雄将被消耗",
		lists: (hero) => meets(hero, condition) && !isAmong(hero, taken),
		count: condition.cnt,
		marksBonds: true,
	}),
	rebirth: () => ({ title: "请选择重生英雄", lists: ofStars(REBORN_STARS) }),
	regression: () => ({ title: "请选择回退英雄", lists: ofStars(REGRESSED_STARS) }),
	replacement: (old: HeroSimple, { ids, star, count }: { ids: readonly number[]; star: number; count: number }) => ({
		title: "请选择置换英雄",
		lists: (hero) =>
			CAMP_GROUPS.some((camps) => camps.includes(old.camp) && camps.includes(hero.camp)) &&
			ofStars([star])(hero) &&
			hero.id !== old.id &&
			ids.includes(hero.id),
		order: BY_KIND,
		count,
		sameTemplate: true,
		adds: { camp: old.camp, star },
	}),
	bond: (owner: HeroKey | undefined, bound: readonly { id: number }[]) => ({
		title: "请选择羁绊英雄",
		lists: (hero) => !isPuppet(hero) && !bound.some(({ id }) => id === hero.id) && !(owner && isSameHero(hero, owner)),
	}),
	conversion: () => ({
		title: "请选择转换英雄",
		lists: (hero) => hero.grade === SSR && !isPuppet(hero) && CONVERTED_STARS.includes(hero.star),
	}),
	resonance: (sources: readonly HeroKey[]) => ({
		title: "请选择共鸣英雄",
		lists: (hero) => !isPuppet(hero) && !hero.isGongMing && !isAmong(hero, sources),
		order: [(hero) => -hero.star, ...BY_KIND],
		skipsUnlock: true,
	}),
} satisfies Record<string, (...inputs: never[]) => PickMode>;

export const pickOrder = ({ order = FREE_FIRST }: PickMode, chosen: readonly HeroKey[]) =>
	byKeys<HeroSimple>((hero) => !isAmong(hero, chosen), ...order);

/** Returns the selection after a tap on an unselected hero, or the reason why it can't be added. */
export function withHero({ count, sameTemplate }: PickMode, chosen: readonly HeroSimple[], hero: HeroSimple) {
	if (count === undefined) return [hero];
	if (chosen.length >= count) return "选择数量已满";
	if (sameTemplate && chosen.some(({ id }) => id !== hero.id)) return "选择英雄不同";
	return hero.isGongMing ? "英雄正在共鸣中" : [...chosen, hero];
}
