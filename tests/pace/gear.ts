// Tasks that improve the team's equipment and runes, and the player's guard dragon.
import { EQUIP_SLOTS, SALVAGED_AT_ONCE } from "../../assets/Script/configs/sharedNumbers";
import { growth, items } from "../../catalogue";
import { isRuneSlotOpen, RUNE_POSITIONS, runeSlot, scoreOf, slotFor } from "../../server/features/heroes/slots";
import { bagOf } from "../../server/features/items/bag";
import { Item, type Piece } from "../../server/features/items/itemData";
import type { FreePlayer, PlayerTask } from "./FreePlayer";
import { favourites, own } from "./heroes";

const MAX_OLD = 30;

const recipes = items.all
	.flatMap((row) => (row.kind === "equip" ? row : []))
	.sort((a, b) => b.level - a.level || b.score - a.score);

const bag = ({ player }: FreePlayer) => bagOf(player.role);
const indexesOf = (pieces: readonly Piece[]) => pieces.map(({ index }) => index);

/** Forges better equipment, gives the best equipment and runes to the team, and clears old equipment from the bag. */
export const dress: PlayerTask = (me) => {
	for (const hero of favourites(me)) {
		for (const slot of EQUIP_SLOTS) {
			const worn = scoreOf(own(me, hero)?.worn?.[slot]);
			const best = () =>
				bag(me)
					.equip.filter((piece) => slotFor(hero, piece) === slot)
					.sort((a, b) => scoreOf(b) - scoreOf(a))[0];
			const recipe = recipes.find(
				(row) =>
					row.slot === slot &&
					row.wear <= hero.star &&
					me.held(row.forge.item) >= row.forge.count &&
					me.held(Item.gold) >= row.forge.gold,
			);
			if (recipe && recipe.score > Math.max(worn, scoreOf(best()))) me.request("CG_EQUIP_HECHENG_DO", recipe.id, 1);
			if (scoreOf(best()) > worn) me.request("CG_HERO_EQUIP_PUTON", hero.id, hero.index, best().index);
		}
		for (const pos of RUNE_POSITIONS) {
			const worn = own(me, hero)?.worn?.[runeSlot(pos)];
			const [rune] = bag(me).rune.toSorted((a, b) => b.id - a.id);
			if (rune && rune.id > (worn?.id ?? 0) && isRuneSlotOpen(hero, pos))
				me.request("CG_FUWEN_PUTON", hero.id, hero.index, pos, rune.index);
		}
	}
	const old = bag(me).equip;
	if (old.length > MAX_OLD) me.request("CG_EQUIP_FEN_JIE_DO", indexesOf(old.slice(0, SALVAGED_AT_ONCE)));
	sellOld(me);
	mergeRunes(me);
};

/** Sells the materials from which nothing better than the team's worst equipment can be forged. */
const sellOld: PlayerTask = (me) => {
	const worn = favourites(me).flatMap((hero) => EQUIP_SLOTS.map((slot) => scoreOf(own(me, hero)?.worn?.[slot])));
	const wanted = new Set(recipes.filter(({ score }) => score > Math.min(...worn)).map(({ forge }) => forge.item));
	for (const { forge } of recipes)
		if (!wanted.has(forge.item)) me.request("CG_BAG_ITEM_SELL", forge.item, me.held(forge.item));
};

const mergeRunes: PlayerTask = (me) => {
	const isMerged = () =>
		items.all.some((row) => {
			const alike = bag(me).rune.filter(({ id }) => id === row.id);
			const count = row.kind === "rune" && row.merge ? row.merge.count : Infinity;
			return alike.length >= count && me.request("CG_FUWEN_HECHENG", indexesOf(alike.slice(0, count)));
		});
	while (isMerged());
};

export const raiseDragon: PlayerTask = (me) => {
	while (me.request("CG_MOSHOU_LVUP_UP", 1));
	while (me.request("CG_MOSHOU_SKILL_UP", growth.dragon.id));
	while (me.request("CG_MOSHOU_JINGLIAN_DO"));
};
