/*
 * Answers the requests that show, raise and reset heroes. A rule that changes a hero finds it with
 * `ownHero`, runs a guard, takes the price if there is one, and alters the hero inside
 * `changeHero`. Levels and grades alternate: levels stop at the cap of the current grade, and only
 * a hero at that cap can advance. The query rules run the same guard as the action they preview,
 * but leave the hero as it is.
 */
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { HeroUpgadeData } from "../../../assets/Script/net/NetData";
import { NO_RESET_FROM_STAR } from "../../../assets/Script/ui/HeroPanel/TrainingRules";
import { growth, heroes, items, type Pairs } from "../../../catalogue";
import { count } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { gain, spend } from "../items/goods";
import { Item, returnList } from "../items/itemData";
import { heroAttrs, powerOf } from "./attributes";
import { changeHero, dynamicMessage, lower, piecesToTakeOff } from "./changes";
import { gradeCap, gradePrice, isPuppet, levelStep, maxGrade, paidAbove } from "./costs";
import { levelCap, MAX_STAR, type OwnHero, ownableHeroes, ownHero } from "./heroes";
import { heroDynamic, heroStatic, sampleHero, shownAttrs } from "./records";

/** The items that rebirth and regression cost. */
const PALACE_GOODS = [ItemId.rebirthStone, ItemId.hourglass];

function demandTrainable(hero: OwnHero) {
	demand(!isPuppet(hero), "星傀不能培养");
	demand(!hero.own, "英雄正在共鸣中");
}

/**
 * Both the query and the advance call this first. It keeps the grade below the maximum, so a next
 * grade exists when they look up its price.
 */
function demandAdvance(hero: OwnHero) {
	demandTrainable(hero);
	demand(hero.grade < maxGrade(hero), "已达当前星级的最高阶");
	demand(hero.level >= gradeCap(hero), "等级达到上限后才能进阶");
}

function demandReset(hero: OwnHero) {
	demandTrainable(hero);
	demand(hero.level > 1, "1级英雄无需重置");
	demand(hero.star < NO_RESET_FROM_STAR, "10星及以上的英雄不能重置");
}

function knownHero(id: number) {
	const row = heroes.find(id);
	demand(row, "英雄不存在");
	return row;
}

/**
 * The items of the command `supplies`: the gold, experience and fruits to raise three heroes as far as possible, the
 * items for rebirth and regression, and one of each kind of equipment and rune.
 */
function supplies(): Pairs {
	const levels = paidAbove(sampleHero(ownableHeroes[0].id, MAX_STAR, levelCap(MAX_STAR)));
	// `growth.stars` yields one fruit pair per row, so the pairs are added up per item before the
	// amounts are tripled.
	const oneHero = summed([...levels, ...growth.stars.map(({ fruit }) => [Item.fruit, fruit])]);
	// `gain` checks the room for each piece, so the command is refused if the equipment or rune
	// bag is too full.
	const pieces = items.all.filter(({ kind }) => kind === "equip" || kind === "rune");
	return [
		...oneHero.map(([id, count]) => [id, 3 * count]),
		...PALACE_GOODS.map((id) => [id, 1000]),
		...pieces.map(({ id }) => [id, 1]),
	];
}

/** Raises the levels and grades of heroes, and resets them. */
export const trainingFeature: Feature = {
	commands: { supplies: ["", (player) => gain(player, supplies())] },
	rules: {
		CG_HERO_BAG_STATIC: (player, id) => player.send(message("GC_HERO_BAG_STATIC", heroStatic(knownHero(id).id))),
		CG_HERO_BAG_DYNAMIC: (player, id, index) =>
			player.send(dynamicMessage(player.role, ownHero(player.role, id, index))),
		// Sends the values that a hero with this id and this number of stars has at its highest level.
		CG_HERO_BAG_DYNAMIC_BY_ID(player, id, star) {
			// The range starts at the hero's own stars in the catalogue; an unknown id is already
			// refused by `knownHero`.
			demand(star >= knownHero(id).star && star <= MAX_STAR, "星级无效");
			player.send(message("GC_HERO_BAG_DYNAMIC_BY_ID", heroDynamic(sampleHero(id, star, levelCap(star)))));
		},

		CG_HERO_LEVEL_UP(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandTrainable(hero);
			demand(hero.level < gradeCap(hero), "已达等级上限");
			const { levels, gold, exp } = levelStep(hero, player.role);
			// Paying comes first: `spend` refuses if gold or experience is short, and the level is
			// then still untouched.
			spend(player, [
				[Item.gold, gold],
				[Item.heroExp, exp],
			]);
			changeHero(player, hero, () => (hero.level += levels));
			// Counts levels, not requests: a step of 5 levels adds 5.
			count(player, "levelup", levels);
			player.send(message("GC_HERO_LEVEL_UP", id, index));
		},

		CG_HERO_UPGRADE_QUERY(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandAdvance(hero);
			// A copy with the next grade, so that the new cap, attributes and power can be
			// computed without advancing the hero.
			const after = { ...hero, grade: hero.grade + 1 };
			const attrs = heroAttrs(after, player.role);
			// Grades start at 1 and the rows at 0: the step from grade 1 to 2 is in row 0.
			const { gold: needJinbi, fruit: needItemCnt } = growth.grades[hero.grade - 1];
			const gains = { maxLv: gradeCap(after), zhandouli: powerOf(attrs), attr: shownAttrs(attrs) };
			player.send(
				message("GC_HERO_UPGRADE_QUERY", id, index, HeroUpgadeData.of({ id, needJinbi, needItemCnt, ...gains })),
			);
		},
		CG_HERO_UPGRADE_DO(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandAdvance(hero);
			// The price depends on the grade that the hero leaves, so it must be read before
			// `grade++`.
			spend(player, gradePrice(hero.grade));
			changeHero(player, hero, () => hero.grade++);
			player.send(message("GC_HERO_UPGRADE_DO", id, index));
		},

		CG_HERO_RESET_QUERY(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandReset(hero);
			// The goods are computed from the hero as it is, the pieces from a copy at level 1 and
			// grade 1.
			const back = returnList(paidAbove(hero), piecesToTakeOff({ ...hero, level: 1, grade: 1 }));
			player.send(message("GC_HERO_RESET_QUERY", id, index, 0, 1, 1, back));
		},
		CG_HERO_RESET(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandReset(hero);
			// Must be computed before `changeHero`, because `lower` takes away the levels and
			// grades that it is based on. This list is only for the answer; the player receives
			// what `lower` returns.
			const back = paidAbove(hero);
			const off = changeHero(player, hero, () => gain(player, lower(hero, 1, 1)));
			player.send(message("GC_HERO_RESET", id, index, returnList(back, off)));
		},
	},
};
