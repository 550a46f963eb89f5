// Tasks that improve the simulated player's team of heroes.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { DECOMPOSED_AT_ONCE } from "../../assets/Script/configs/sharedNumbers";
import { combat, heroes } from "../../catalogue";
import { heroesOn, lineUpFor } from "../../server/features/editor/formations";
import { heroesOf, heroRoom, type OwnHero } from "../../server/features/heroes/heroes";
import {
	type Condition,
	conditionsOf,
	evolveConditions,
	fill,
	freeHeroes,
	starStep,
} from "../../server/features/heroes/materials";
import { Item } from "../../server/features/items/itemData";
import type { FreePlayer, PlayerTask } from "./FreePlayer";

export const PLAIN_SCROLL = 117;
const SCROLL = 118;
const HEARTS = 119;
const FATE_SCROLL = 124;
const NORMAL = 1;
const ADVANCED = 2;
const FRIENDSHIP = 3;
const [ONE, TEN] = [1, 2];
/** The value of `SummonSource.heroDescent`, for summons in the event of a new hero. */
const DESCENT = 19;
const SIXTH_FROM = 90;
/** The price of ten summons, which is 2000, and a reserve of 300. */
const DIAMONDS_FOR_TEN = 2300;
const SPARE_DIAMONDS = 500;
const COPY_STAR = 5;
const KEPT_COPIES = 30;

/** Returns the ids and the indexes of the heroes, which requests need. */
const named = (team: readonly OwnHero[]): [ids: number[], indexes: number[]] => [
	team.map(({ id }) => id),
	team.map(({ index }) => index),
];
const bag = ({ player }: FreePlayer) => heroesOf(player.role).bag;
const room = ({ player }: FreePlayer) => heroRoom(player.role);
/** Returns the hero's present state, because an object from before a request may be out of date. */
export const own = (me: FreePlayer, { uuid }: OwnHero) => bag(me).find((hero) => hero.uuid === uuid);
const has = (team: readonly OwnHero[], { uuid }: OwnHero) => team.some((hero) => hero.uuid === uuid);

/** Returns the heroes for the team: those with the most stars, but each kind of hero only once. */
export function favourites(me: FreePlayer) {
	const best = bag(me)
		.filter(({ id }) => heroes.get(id).kind === "hero")
		.sort((a, b) => b.star - a.star || b.level - a.level || a.index - b.index);
	const kinds = best.filter((hero) => hero === best.find(({ id }) => id === hero.id));
	return kinds.slice(0, me.player.readonlyRole.level < SIXTH_FROM ? 5 : 6);
}

/** Returns the heroes that can be used up: the weakest first, and copies of the favourites last. */
function spare(me: FreePlayer) {
	const team = favourites(me);
	const isCopy = ({ id }: OwnHero) => Number(team.some((hero) => hero.id === id));
	return freeHeroes(me.player.role)
		.filter((hero) => !has(team, hero))
		.sort((a, b) => isCopy(a) - isCopy(b) || a.star - b.star || a.level - b.level);
}

const lineUp: PlayerTask = (me) => {
	const [formation] = combat.formations;
	const free = new Set(formation.cells);
	const slots = new Array<string>(10).fill("0");
	const [sixth] = favourites(me).slice(5);
	for (const { id, uuid } of favourites(me).slice(0, 5)) {
		const cell = combat.jobs[heroes.get(id).job - 1].cells.find((one) => free.has(one)) ?? [...free][0];
		free.delete(cell);
		slots[cell - 1] = uuid;
	}
	if (sixth) slots[9] = sixth.uuid;
	// Choose the dragon's first skill, or none if the dragon isn't unlocked yet.
	["1", "0"].some((skill) =>
		me.request("CG_COMBAT_POS_UPDATE", CombatType.mainLine, formation.id, slots.join(), skill),
	);
};

/** Resets the heroes who have left the team, which returns what was paid for their levels. */
export const retire: PlayerTask = (me) => {
	const { role } = me.player;
	const outgrown = heroesOn(role, lineUpFor(role, CombatType.mainLine).cells).filter(
		(hero) => !has(favourites(me), hero),
	);
	lineUp(me);
	for (const { id, index } of outgrown) {
		me.request("CG_HERO_EQUIP_PUTOFF_QUICK", id, index);
		me.request("CG_HERO_RESET", id, index);
	}
};

/** Levels up the team, always the hero with the lowest level first, until none can go on. */
export const train: PlayerTask = (me) => {
	const left = favourites(me);
	while (left.length > 0) {
		const [hero] = left.sort((a, b) => (own(me, a)?.level ?? 0) - (own(me, b)?.level ?? 0));
		const { id, index } = hero;
		if (!me.request("CG_HERO_LEVEL_UP", id, index) && !me.request("CG_HERO_UPGRADE_DO", id, index)) left.shift();
	}
};

/** Uses up other heroes for one more star, or for a new hero if `index` is 0. */
function offer(me: FreePlayer, { id, index }: Pick<OwnHero, "id" | "index">, needs: Condition[], others: OwnHero[]) {
	const taken = fill(needs, others) ?? [];
	return taken.length > 0 && me.request("CG_HERO_JUEXING_DO", id, index, ...named(taken));
}

function raise(me: FreePlayer, before: OwnHero) {
	const hero = own(me, before);
	const step = hero && starStep(hero);
	if (!step || me.held(Item.fruit) < step.fruit) return false;
	const others = spare(me).filter(({ uuid }) => uuid !== hero.uuid);
	return offer(me, hero, conditionsOf(hero.id, step.need), others);
}

const evolve = (me: FreePlayer, id: number) => offer(me, { id, index: 0 }, evolveConditions(id) ?? [], spare(me));

/** Converts a spare five-star hero into a copy of the given hero. */
function convert(me: FreePlayer, { id }: OwnHero) {
	const { camp } = heroes.get(id);
	const isFit = (other: OwnHero) => other.star === COPY_STAR && other.id !== id && heroes.get(other.id).camp === camp;
	const hero = spare(me).find((other) => isFit(other) && heroes.get(other.id).star === COPY_STAR);
	if (!hero || me.held(Item.diamonds) < SPARE_DIAMONDS) return false;
	const kinds = heroes.all.filter((row) => row.camp === camp).length;
	for (let looks = 0; looks < kinds && me.request("CG_XIANZHI_ZHIHUAN_QUERY", hero.id, hero.index); looks++)
		if (me.answer("GC_XIANZHI_ZHIHUAN_QUERY")?.[2].id === id)
			return me.request("CG_XIANZHI_ZHIHUAN_DO", hero.id, hero.index);
	return false;
}

/** Raises a hero by one star. If a copy of it is missing, makes one out of another five-star hero. */
function raiseFully(me: FreePlayer, hero: OwnHero) {
	const now = own(me, hero);
	const copies = now && starStep(now)?.need.find((need) => "same" in need && need.star === COPY_STAR);
	const copied = spare(me).filter(({ id, star }) => id === hero.id && star === COPY_STAR).length;
	return raise(me, hero) || (!!copies && copied < copies.count && convert(me, hero) && raise(me, hero));
}

/** Raises the stars of other heroes that the given one needs as material for its next star. */
function raiseMaterial(me: FreePlayer, favourite: OwnHero) {
	const others = spare(me).filter(({ uuid }) => uuid !== favourite.uuid);
	for (const { id, camp, star, count } of conditionsOf(favourite.id, starStep(favourite)?.need ?? [])) {
		const isOfCamp = (hero: OwnHero) => star > COPY_STAR && (!camp || heroes.get(hero.id).camp === camp);
		const able = others.filter((hero) => (id ? hero.id === id : isOfCamp(hero)));
		const next = able.findLast((hero) => hero.star < star);
		if (next && able.filter((hero) => hero.star === star).length < count && !raiseFully(me, next))
			raiseMaterial(me, next);
	}
}

export const raiseStars: PlayerTask = (me) => {
	for (const hero of favourites(me).reverse()) {
		while (raiseFully(me, hero));
		raiseMaterial(me, hero);
	}
	for (const { id } of favourites(me)) evolve(me, id);
	for (const { id, star } of heroes.all) if (star === 4) while (evolve(me, id));
};

export const summon: PlayerTask = (me) => {
	if (room(me) < 15 && me.held(Item.diamonds) > SPARE_DIAMONDS) me.request("CG_HERO_CAP_BUY");
	me.request("CG_DRAWCARD_QUERY");
	for (const { id, leftFreeCnt } of me.answer("GC_DRAWCARD_QUERY")?.[0] ?? [])
		for (let left = leftFreeCnt; left > 0; left--) me.request("CG_DRAWCARD_OP", id, ONE, 0, 0);
	const hasTen: [type: number, hasTen: () => boolean][] = [
		[ADVANCED, () => me.held(SCROLL) >= 10 || me.held(Item.diamonds) + 200 * me.held(SCROLL) >= DIAMONDS_FOR_TEN],
		[NORMAL, () => me.held(PLAIN_SCROLL) >= 10],
		[FRIENDSHIP, () => me.held(HEARTS) >= 100],
	];
	for (const [type, isReady] of hasTen) while (isReady() && me.request("CG_DRAWCARD_OP", type, TEN, 0, 0));
	while (me.request("CG_DRAWCARD_OP", ADVANCED, ONE, 0, DESCENT));
	const { camp } = heroes.get(favourites(me)[0].id);
	while (me.held(FATE_SCROLL) > 0 && me.request("CG_XIANZHI_ZHAOHUAN_DO", Math.min(camp, 4), 1, 0));
};

/** Decomposes weak heroes. Of the spare five-star heroes, at most `KEPT_COPIES` remain. */
export const decompose: PlayerTask = (me) => {
	const most = room(me) > 25 ? 2 : room(me) > 12 ? 3 : 4;
	const others = spare(me);
	const copies = others.filter(({ star }) => star === COPY_STAR);
	const plain = others.filter(({ star }) => star <= most);
	plain.push(...copies.slice(0, Math.max(0, copies.length - KEPT_COPIES)));
	while (plain.length > 0) me.request("CG_FENJIE", 1, ...named(plain.splice(0, DECOMPOSED_AT_ONCE)));
};
