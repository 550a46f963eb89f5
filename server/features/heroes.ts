/*
 * Keeps the heroes that a role owns and describes them to the client. An owned hero stores just
 * its id, level, grade and stars; attack, defence, life and power are calculated from the
 * catalogue whenever a message needs them. New heroes enter through `addHero`, which checks the
 * space, fills the bag and the book, and tells the client.
 */
import { HeroSimple } from "../../assets/Script/net/NetData";
import { combat, growth, heroes, items } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { type Role, roleState } from "../Role";
import { freeIndex } from "./bag";
import { vipLevel, vipLevels } from "./vip";

export interface OwnHero {
	id: number;
	/** Its place in the hero bag, from 1. */
	index: number;
	uuid: string;
	/**
	 * Level and grade count from 1 and select rows of the growth tables at value - 1, so 0 is
	 * invalid for both.
	 */
	level: number;
	grade: number;
	star: number;
	isLocked: boolean;
}

export const heroesOf = roleState("heroes", () => ({
	bag: [] as OwnHero[],
	places: growth.bag.heroes,
	/** Every kind of hero that was ever owned. */
	book: [] as number[],
}));

const STAR_BONUS = 0.12;
const BASE_SPEED = 80;
const LEVELS_PER_GRADE = 20;

export const levelCap = (star: number) => LEVELS_PER_GRADE * star;
/**
 * Levels 1 to 20 give grade 1, level 21 gives grade 2, and level 90 gives grade 5, unless the
 * table has fewer grades.
 */
export const gradeAt = (level: number) => Math.min(Math.ceil(level / LEVELS_PER_GRADE), growth.grades.length);

/**
 * Only stars beyond the catalogue's own add a bonus: two more give a factor of 1.24. Speed doesn't
 * grow.
 */
export function heroValues({ id, level, grade, star }: OwnHero) {
	const row = heroes.get(id);
	const starFactor = 1 + STAR_BONUS * (star - row.star);
	const factor = growth.levels[level - 1].factor * growth.grades[grade - 1].factor * starFactor;
	return { atk: row.atk * factor, def: row.def * factor, hp: row.hp * factor, speed: row.speed };
}

export function heroPower(hero: OwnHero) {
	const { atk, def, hp, speed } = heroValues(hero);
	// The order must match `combat.attributes`, because weights are taken by position. Of speed,
	// only the part above 80 counts: 100 adds 20, and a slower hero loses power.
	const values = [atk, def, hp, speed - BASE_SPEED];
	return Math.round(values.reduce((sum, value, at) => sum + value * combat.attributes[at].power, 0));
}

/**
 * The names differ from those of `OwnHero`: the message's `quality` is the hero's grade, while its
 * `grade` is the catalogue's rarity.
 */
export function heroSimple(hero: OwnHero) {
	const { id, name, camp, job, rarity, tag } = heroes.get(hero.id);
	const hp = Math.round(heroValues(hero).hp);
	return HeroSimple.of({
		id,
		name,
		camp,
		job,
		hp,
		hpMax: hp,
		index: hero.index,
		uuid: hero.uuid,
		icon: id,
		body: id,
		lv: hero.level,
		star: hero.star,
		quality: hero.grade,
		grade: rarity,
		zhandouli: heroPower(hero),
		isget: 1,
		isLock: Number(hero.isLocked),
		up: Number(growth.stars.some((step) => step.from === hero.star)),
		cnt: 1,
		label: tag,
		jobDesc: combat.jobs[job - 1].name,
	});
}

/** Monsters and bosses stand in the same table, but nobody can own them. */
export const ownableHeroes = heroes.all.filter((row) => row.kind === "hero" || row.kind === "puppet");

const capacity = (role: Role) => heroesOf(role).places + vipLevels[vipLevel(role)].heroes;

export const heroCapacity = (role: Role) => message("GC_HERO_CAP_QUERY", capacity(role), growth.bag.price[1]);

export function addHero(player: Player, id: number, level = 1, star = heroes.get(id).star) {
	const { bag, book } = heroesOf(player.role);
	// Refuses before anything is changed, so a full bag leaves the bag and the book as they were.
	demand(bag.length < capacity(player.role), "英雄背包已满");
	const hero = {
		id,
		level,
		star,
		grade: gradeAt(level),
		index: freeIndex(bag),
		uuid: player.newUuid(),
		isLocked: false,
	};
	bag.push(hero);
	// The book holds a kind once, however many copies are added.
	if (!book.includes(id)) book.push(id);
	player.send(message("GC_HERO_BAG_ADD", heroSimple(hero)));
	return hero;
}

export const heroesFeature: Feature = {
	login(player) {
		player.send(message("GC_HERO_BAG_LIST", heroesOf(player.role).bag.map(heroSimple)), heroCapacity(player.role));
	},
	rules: {
		CG_SUIPIAN_HERO_QUERY(player, fragment) {
			const row = items.find(fragment);
			demand(row?.kind === "fragment" && row.hero, "该碎片没有对应的英雄");
			// A sample for display only. It never enters the bag, and its index 0 lies outside the
			// bag's places, which start at 1.
			const hero = { id: row.hero, index: 0, uuid: "", level: 1, grade: 1, star: row.star, isLocked: false };
			player.send(message("GC_SUIPIAN_HERO_QUERY", hero.id, heroSimple(hero)));
		},
		CG_HERO_BAG_LOCK(player, state, id, index) {
			// Index and id must both match, so that a request with an outdated index can't lock a
			// different hero that now has this place.
			const hero = heroesOf(player.role).bag.find((own) => own.index === index && own.id === id);
			demand(hero, "英雄不存在");
			hero.isLocked = state === 1;
			player.send(message("GC_HERO_BAG_LOCK", Number(hero.isLocked), id, index));
		},
	},
};
