/*
 * Handles three conversions of a hero: rebirth and regression lower its stars and return what the
 * lost ones had cost, and replacement turns it into another kind in exchange for copies of that
 * kind. For the first two, `planRevert` works out the result without touching the player's data,
 * so a query can show it and `revert` can then carry it out. Replacement checks everything about
 * the hero and the copies before it spends the price. The materials stored in a hero link the
 * conversions, because a regression hands them out again.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { RARE_CAMPS } from "../../../assets/Script/configs/sharedNumbers";
import { growth, heroes, type Pairs } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { asToasts, gain, spend } from "../items/goods";
import { heroAsItem, Item, itemData, returnList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { wornPieces } from "./attributes";
import { changeHero, changeKind, lower, piecesToTakeOff } from "./changes";
import { isPuppet } from "./costs";
import { addHero, heroAt, heroesOf, heroSimple, type Material, type OwnHero, ownHero } from "./heroes";
import { demandIdle, useUp } from "./materials";
import { sampleHero } from "./records";

const REBIRTH = { system: System.rebirth, rows: growth.rebirth, refusal: "只有7至9星的英雄可以重生" };
const REGRESSION = { system: System.regression, rows: growth.regress, refusal: "只有10至13星的英雄可以回退" };

/**
 * Calculates a rebirth or a regression, which both take stars back from a hero. Returns the price, the hero afterwards,
 * and what the player gets. Changes nothing.
 */
function planRevert(player: Player, { system, rows, refusal }: typeof REBIRTH, id: number, index: number) {
	demandOpen(player, system);
	const hero = ownHero(player.role, id, index);
	const row = rows.find(({ star }) => star === hero.star);
	demand(row && !isPuppet(hero), refusal);
	// Covers the star steps that are undone. If the row leads from 9 stars back to 5, these are
	// the steps that start at 5 or above and end at 9 or below.
	const steps = growth.stars.filter(({ from, to }) => from >= row.to && to <= hero.star);
	// Materials are stored by the star they were used for. Those up to the remaining star stay
	// with the hero, and later ones go back to the player.
	const kept = Object.entries(hero.materials ?? {}).filter(([star]) => Number(star) <= row.to);
	const after: OwnHero = { ...hero, star: row.to, materials: Object.fromEntries(kept) };
	// `lower` also writes to `own`. Without this copy, a mere query would lower the real hero's
	// level and grade.
	if (hero.own) after.own = { ...hero.own };
	// `lower` takes its limits from the stars, so `after` must already have the new ones. At 5
	// stars the level cap is 20 * 5 = 100, so a hero of level 140 drops to 100 and the price of 40
	// levels comes back.
	const goods = summed([...steps.map(({ fruit }) => [Item.fruit, fruit]), ...lower(after)]);
	// Leaves out materials whose id is no longer in the catalogue, because no hero could be made
	// from them.
	const materials = steps.flatMap(({ to }) => hero.materials?.[to] ?? []).filter(([kind]) => heroes.find(kind));
	return { hero, after, price: row.price, goods, materials };
}

/**
 * The hero comes back at level 1 but keeps its own stored materials, so these can be returned if
 * it is reverted later.
 */
function giveBack(player: Player, [id, star, materials]: Material) {
	const hero: OwnHero = addHero(player, id, 1, star);
	if (materials) hero.materials = materials;
	return hero;
}

function revert(player: Player, { hero, after, price, goods, materials }: ReturnType<typeof planRevert>) {
	demandIdle(player.role, hero);
	spend(player, [price]);
	gain(player, goods);
	const returned = materials.map((material) => giveBack(player, material));
	// Copies the plan into the existing object instead of replacing it, so the bag still holds the
	// same hero. `changeHero` then takes off the pieces that the lowered hero can't wear.
	const off = changeHero(player, hero, () => Object.assign(hero, after));
	return { hero, items: returnList(goods, off), returned };
}

/** Combines heroes of the same kind and stars into one record. */
function stacked(returned: OwnHero[]) {
	// The first hero of each group stands for all of it. Two heroes of kind A and one of kind B
	// with equal stars give two records, with the counts 2 and 1.
	const alike = ({ id, star }: OwnHero) => returned.filter((hero) => hero.id === id && hero.star === star);
	return returned
		.filter((hero) => alike(hero)[0] === hero)
		.map((hero) => heroAsItem(hero.id, alike(hero).length, hero.star));
}

const priceNet = ([id, count]: Pairs[number]) => itemData(id, count);

const [{ star: MIN_STAR, material: COPY_STAR, price: FIRST_PRICE }] = growth.replace;
const TEMPLATES = heroes.all.filter(({ kind, star }) => kind === "hero" && star === COPY_STAR).map(({ id }) => id);

const isRare = (id: number) => RARE_CAMPS.includes(heroes.get(id).camp);

/**
 * In the hero's stored materials, replaces copies of the old hero by copies of the new one. The player already has the
 * old copies, so a later regression must return the new ones.
 */
function rememberCopies(hero: OwnHero, id: number) {
	// Runs while `hero.id` is still the old kind, since it finds the copies by that id. At most
	// `count` copies a step are changed, as further heroes of that kind may have served another
	// condition. The splice edits the stored entry in place and also drops its nested materials.
	for (const { to, need } of growth.stars) {
		const same = need.find((condition) => "same" in condition && condition.star === COPY_STAR);
		const copies = hero.materials?.[to]?.filter(([kind, star]) => kind === hero.id && star === COPY_STAR) ?? [];
		for (const copy of copies.slice(0, same?.count ?? 0)) copy.splice(0, Infinity, id, COPY_STAR);
	}
}

function replace(player: Player, hero: OwnHero, copies: OwnHero[]) {
	const row = growth.replace.find(({ star }) => star === hero.star);
	demand(row && !isPuppet(hero), "只有10至13星的英雄可以置换");
	demandIdle(player.role, hero);
	demand(copies.length >= row.count, "所需材料不足");
	demand(copies.length === row.count, "选择的材料过多");
	const [{ id }] = copies;
	const isOneKind = copies.every((copy) => copy.id === id);
	demand(isOneKind, "选择英雄不同");
	// This also keeps the hero from being used up as one of its own copies.
	demand(id !== hero.id, "不能置换成同一名英雄");
	demand(TEMPLATES.includes(id) && copies.every(({ star }) => star === COPY_STAR), "置换材料必须是5星英雄");
	// The rule works in both directions: either both kinds belong to the rare camps or neither
	// does.
	demand(isRare(id) === isRare(hero.id), "神族、魔族不能与其他阵营置换");
	spend(player, [row.price]);

	// Give the copies of the old hero before using up those of the new one. Otherwise, the given copies could get the
	// bag indexes of the used ones, and a repeated request would reverse the replacement.
	const own = heroesOf(player.role);
	// A full bag must not block the exchange, as it holds no more heroes afterwards than before.
	// With 100 of 100 places taken and 2 copies, it briefly holds 102 until `useUp` removes the
	// used ones.
	own.places += row.count;
	for (let left = row.count; left > 0; left--) giveBack(player, [hero.id, COPY_STAR]);
	own.places -= row.count;
	const back = useUp(player, copies);
	gain(player, back);
	const items = returnList(back, copies.flatMap(wornPieces));
	if (items.length > 0) player.send(asToasts(items));
	// Must come before `changeKind`, which overwrites the old id.
	rememberCopies(hero, id);
	changeKind(player, hero, id);
}

/** Rebirth and regression take back a hero's stars, and replacement turns the hero into another kind. */
export const conversionsFeature: Feature = {
	rules: {
		CG_HERO_CHONGSHENG_QUERY(player, id, index) {
			const { after, price, goods } = planRevert(player, REBIRTH, id, index);
			// Shows a count of 0 if no fruit comes back.
			const fruits = itemData(Item.fruit, goods.find(([item]) => item === Item.fruit)?.[1] ?? 0);
			player.send(message("GC_HERO_CHONGSHENG_QUERY", id, index, after.star, priceNet(price), fruits));
		},
		CG_HERO_CHONGSHENG_DO(player, id, index) {
			const { items, returned } = revert(player, planRevert(player, REBIRTH, id, index));
			player.send(message("GC_HERO_CHONGSHENG_DO", [...stacked(returned), ...items]));
		},

		CG_HERO_HUITUI_QUERY(player, id, index) {
			const { hero, after, price, goods, materials } = planRevert(player, REGRESSION, id, index);
			const [now, then] = [hero, after].map((state) => heroSimple(state, player.role));
			// The materials aren't in the bag yet, so sample heroes stand in for them in the
			// preview.
			const returned = materials.map(([kind, star]) => heroSimple(sampleHero(kind, star)));
			// `after` shares the worn pieces with the real hero. They are only read here, to
			// predict what the regression would take off.
			const items = returnList(goods, piecesToTakeOff(after));
			player.send(message("GC_HERO_HUITUI_QUERY", id, index, now, then, priceNet(price), items, returned));
		},
		CG_HERO_HUITUI(player, id, index) {
			const { hero, items, returned } = revert(player, planRevert(player, REGRESSION, id, index));
			const [after, ...others] = [hero, ...returned].map((own) => heroSimple(own, player.role));
			player.send(message("GC_HERO_HUITUI", id, index, after, items, others));
		},

		CG_HERO_TEN_ZHIHUAN_QUERY(player) {
			demandOpen(player, System.replacement);
			// The client gets the item of the price once, from the first row, and then only the
			// amount for each row.
			const [counts, prices] = [growth.replace.map((row) => row.count), growth.replace.map((row) => row.price[1])];
			player.send(
				message("GC_HERO_TEN_ZHIHUAN_QUERY", priceNet(FIRST_PRICE), TEMPLATES, COPY_STAR, MIN_STAR, counts, prices),
			);
		},
		CG_HERO_TEN_ZHIHUAN(player, index, indexes) {
			demandOpen(player, System.replacement);
			// The first index is the hero to convert, the others are the copies. An index without
			// a hero refuses the request.
			const [hero, ...copies] = [index, ...indexes].map((at) => heroAt(player.role, at));
			replace(player, hero, copies);
			player.send(message("GC_HERO_TEN_ZHIHUAN", heroSimple(hero, player.role)));
		},
	},
};
