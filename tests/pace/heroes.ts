// How the team grows.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { combat, growth, heroes, items } from "../../catalogue";
import { heroesOn, lineUpFor } from "../../server/features/editor/formations";
import { heroesOf, heroRoom, type OwnHero } from "../../server/features/heroes/heroes";
import { conditionsOf, evolveConditions, fill, freeHeroes, starStep } from "../../server/features/heroes/materials";
import {
	EQUIP_SLOTS,
	isRuneSlotOpen,
	RUNE_POSITIONS,
	runeSlot,
	scoreOf,
	slotFor,
} from "../../server/features/heroes/slots";
import { bagOf } from "../../server/features/items/bag";
import { Item } from "../../server/features/items/itemData";
import type { Errand, FreePlayer } from "./FreePlayer";

const [PLAIN_SCROLL, SCROLL, HEARTS, FATE_SCROLL] = [117, 118, 119, 124];
const [NORMAL, ADVANCED, FRIENDSHIP] = [1, 2, 3];
const [ONE, TEN] = [1, 2];
/** Where the new hero is drawn. */
const DESCENT = 19;
const SIXTH_FROM = 90;
/** Ten draws, and what the next sweeps cost. */
const DIAMONDS_FOR_TEN = 2300;
const SPARE_DIAMONDS = 500;
const AT_ONCE = 20;
const COPY_STAR = 5;
const KEPT_COPIES = 30;

const bag = ({ player }: FreePlayer) => heroesOf(player.role).bag;
const room = ({ player }: FreePlayer) => heroRoom(player.role);
/** As it is now: what was read before a request is out of date. */
const own = (me: FreePlayer, { uuid }: OwnHero) => bag(me).find((hero) => hero.uuid === uuid);
const has = (team: readonly OwnHero[], { uuid }: OwnHero) => team.some((hero) => hero.uuid === uuid);

/** Those with the most stars, each kind once. */
export function favourites(me: FreePlayer) {
	const best = bag(me)
		.filter(({ id }) => heroes.get(id).kind === "hero")
		.sort((a, b) => b.star - a.star || b.level - a.level || a.index - b.index);
	const kinds = best.filter((hero) => hero === best.find(({ id }) => id === hero.id));
	return kinds.slice(0, me.player.known.level < SIXTH_FROM ? 5 : 6);
}

/** Whoever is free and no favourite, the plainest first, and copies of the favourites last. */
function spare(me: FreePlayer) {
	const team = favourites(me);
	const isCopy = ({ id }: OwnHero) => Number(team.some((hero) => hero.id === id));
	return freeHeroes(me.player.role)
		.filter((hero) => !has(team, hero))
		.sort((a, b) => isCopy(a) - isCopy(b) || a.star - b.star || a.level - b.level);
}

export const lineUp: Errand = (me) => {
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
	const dragonSkills = ["1", "0"];
	dragonSkills.some((skill) => me.ask("CG_COMBAT_POS_UPDATE", CombatType.mainLine, formation.id, slots.join(), skill));
};

/** Who leaves the team hands back all that went into him. */
export const retire: Errand = (me) => {
	const { role } = me.player;
	const outgrown = heroesOn(role, lineUpFor(role, CombatType.mainLine).cells).filter(
		(hero) => !has(favourites(me), hero),
	);
	lineUp(me);
	for (const { id, index } of outgrown) {
		me.ask("CG_HERO_EQUIP_PUTOFF_QUICK", id, index);
		me.ask("CG_HERO_RESET", id, index);
	}
};

/** The lowest first, until nobody can go on. */
export const train: Errand = (me) => {
	const left = favourites(me);
	while (left.length > 0) {
		const [hero] = left.sort((a, b) => (own(me, a)?.level ?? 0) - (own(me, b)?.level ?? 0));
		const { id, index } = hero;
		if (!me.ask("CG_HERO_LEVEL_UP", id, index) && !me.ask("CG_HERO_UPGRADE_DO", id, index)) left.shift();
	}
};

function raise(me: FreePlayer, before: OwnHero) {
	const hero = own(me, before);
	const step = hero && starStep(hero);
	if (!step || me.held(Item.fruit) < step.fruit) return false;
	const others = spare(me).filter(({ uuid }) => uuid !== hero.uuid);
	const taken = fill(conditionsOf(hero.id, step.need), others);
	if (!taken) return false;
	const [ids, indexes] = [taken.map(({ id }) => id), taken.map(({ index }) => index)];
	return me.ask("CG_HERO_JUEXING_DO", hero.id, hero.index, ids, indexes);
}

function evolve(me: FreePlayer, id: number) {
	const taken = fill(evolveConditions(id) ?? [], spare(me));
	if (!taken || taken.length === 0) return false;
	const [ids, indexes] = [taken.map((hero) => hero.id), taken.map(({ index }) => index)];
	return me.ask("CG_HERO_JUEXING_DO", id, 0, ids, indexes);
}

/** A spare five-star becomes a copy that a favourite needs. */
function convert(me: FreePlayer, { id }: OwnHero) {
	const { camp } = heroes.get(id);
	const isFit = (other: OwnHero) => other.star === COPY_STAR && other.id !== id && heroes.get(other.id).camp === camp;
	const hero = spare(me).find((other) => isFit(other) && heroes.get(other.id).star === COPY_STAR);
	if (!hero || me.held(Item.diamonds) < SPARE_DIAMONDS) return false;
	const kinds = heroes.all.filter((row) => row.camp === camp).length;
	for (let looks = 0; looks < kinds && me.ask("CG_XIANZHI_ZHIHUAN_QUERY", hero.id, hero.index); looks++)
		if (me.answer("GC_XIANZHI_ZHIHUAN_QUERY")?.[2].id === id)
			return me.ask("CG_XIANZHI_ZHIHUAN_DO", hero.id, hero.index);
	return false;
}

/** With what it takes: the copies that are missing are made of other five-stars. */
function raiseFully(me: FreePlayer, hero: OwnHero) {
	const now = own(me, hero);
	const copies = now && starStep(now)?.need.find((need) => "same" in need && need.star === COPY_STAR);
	const copied = spare(me).filter(({ id, star }) => id === hero.id && star === COPY_STAR).length;
	return raise(me, hero) || (!!copies && copied < copies.count && convert(me, hero) && raise(me, hero));
}

/** The great steps take heroes who have been raised themselves: one at a time is. */
function raiseMaterial(me: FreePlayer, favourite: OwnHero) {
	const others = spare(me);
	for (const { id, camp, star, count } of conditionsOf(favourite.id, starStep(favourite)?.need ?? [])) {
		const able = others.filter((hero) => !id && star > COPY_STAR && (!camp || heroes.get(hero.id).camp === camp));
		const next = able.findLast((hero) => hero.star >= COPY_STAR && hero.star < star);
		if (next && able.filter((hero) => hero.star === star).length < count) raiseFully(me, next);
	}
}

export const raiseStars: Errand = (me) => {
	for (const hero of favourites(me).reverse()) {
		while (raiseFully(me, hero));
		raiseMaterial(me, hero);
	}
	for (const { id } of favourites(me)) evolve(me, id);
	for (const { id, star } of heroes.all) if (star === 4) while (evolve(me, id));
};

export const summon: Errand = (me) => {
	if (room(me) < 15 && me.held(Item.diamonds) > SPARE_DIAMONDS) me.ask("CG_HERO_CAP_BUY");
	me.ask("CG_DRAWCARD_QUERY");
	for (const { id, leftFreeCnt } of me.answer("GC_DRAWCARD_QUERY")?.[0] ?? [])
		for (let left = leftFreeCnt; left > 0; left--) me.ask("CG_DRAWCARD_OP", id, ONE, 0, 0);
	const hasTen: [type: number, hasTen: () => boolean][] = [
		[ADVANCED, () => me.held(SCROLL) >= 10 || me.held(Item.diamonds) + 200 * me.held(SCROLL) >= DIAMONDS_FOR_TEN],
		[NORMAL, () => me.held(PLAIN_SCROLL) >= 10],
		[FRIENDSHIP, () => me.held(HEARTS) >= 100],
	];
	for (const [type, isReady] of hasTen) while (isReady() && me.ask("CG_DRAWCARD_OP", type, TEN, 0, 0));
	while (me.ask("CG_DRAWCARD_OP", ADVANCED, ONE, 0, DESCENT));
	const { camp } = heroes.get(favourites(me)[0].id);
	while (me.held(FATE_SCROLL) > 0 && me.ask("CG_XIANZHI_ZHAOHUAN_DO", Math.min(camp, 4), 1, 0));
};

/** The plainest; and once the great steps lack nothing but fruits, most of the five-stars too. */
export const decompose: Errand = (me) => {
	const most = room(me) > 25 ? 2 : room(me) > 12 ? 3 : 4;
	const lacksFruit = favourites(me).some((hero) => me.held(Item.fruit) < (starStep(hero)?.fruit ?? 0));
	const others = spare(me);
	const copies = others.filter(({ star }) => star === COPY_STAR);
	const plain = others.filter(({ star }) => star <= most);
	if (lacksFruit) plain.push(...copies.slice(0, Math.max(0, copies.length - KEPT_COPIES)));
	while (plain.length > 0) {
		const chosen = plain.splice(0, AT_ONCE);
		me.ask(
			"CG_FENJIE",
			1,
			chosen.map(({ id }) => id),
			chosen.map(({ index }) => index),
		);
	}
};

const recipes = items.all
	.flatMap((row) => (row.kind === "equip" ? row : []))
	.sort((a, b) => b.level - a.level || b.score - a.score);

/** Forges what is better than what they wear, and puts on the best. */
export const dress: Errand = (me) => {
	for (const hero of favourites(me)) {
		for (const slot of EQUIP_SLOTS) {
			const worn = scoreOf(own(me, hero)?.worn?.[slot]);
			const best = () =>
				bagOf(me.player.role)
					.equip.filter((piece) => slotFor(hero, piece) === slot)
					.sort((a, b) => scoreOf(b) - scoreOf(a))[0];
			const recipe = recipes.find(
				(row) =>
					row.slot === slot &&
					row.wear <= hero.star &&
					me.held(row.forge.item) >= row.forge.count &&
					me.held(Item.gold) >= row.forge.gold,
			);
			if (recipe && recipe.score > Math.max(worn, scoreOf(best()))) me.ask("CG_EQUIP_HECHENG_DO", recipe.id, 1);
			if (scoreOf(best()) > worn) me.ask("CG_HERO_EQUIP_PUTON", hero.id, hero.index, best().index);
		}
		for (const pos of RUNE_POSITIONS) {
			const worn = own(me, hero)?.worn?.[runeSlot(pos)];
			const [rune] = bagOf(me.player.role).rune.toSorted((a, b) => b.id - a.id);
			if (rune && rune.id > (worn?.id ?? 0) && isRuneSlotOpen(hero, pos))
				me.ask("CG_FUWEN_PUTON", hero.id, hero.index, pos, rune.index);
		}
	}
	const old = bagOf(me.player.role).equip;
	if (old.length > 30)
		me.ask(
			"CG_EQUIP_FEN_JIE_DO",
			old.slice(0, growth.forge.salvageAtOnce).map(({ index }) => index),
		);
	mergeRunes(me);
};

const mergeRunes: Errand = (me) => {
	const isMerged = () =>
		items.all.some((row) => {
			const alike = bagOf(me.player.role).rune.filter(({ id }) => id === row.id);
			const count = row.kind === "rune" && row.merge ? row.merge.count : Infinity;
			return (
				alike.length >= count &&
				me.ask(
					"CG_FUWEN_HECHENG",
					alike.slice(0, count).map(({ index }) => index),
				)
			);
		});
	while (isMerged());
};

export const raiseDragon: Errand = (me) => {
	while (me.ask("CG_MOSHOU_LVUP_UP", 1));
	while (me.ask("CG_MOSHOU_SKILL_UP", growth.dragon.id));
	while (me.ask("CG_MOSHOU_JINGLIAN_DO"));
};
