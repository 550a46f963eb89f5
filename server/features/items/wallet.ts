/*
 * Lets developers grant or set what a player owns. Some commands add an amount through `gain` or
 * `reward`, others set a total through `setCount`, and `wallet` lifts items to the amounts that
 * `plentyOf` names.
 */
import { type ItemRow, items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { demand, within } from "../../Refusal";
import { ownableHeroes } from "../heroes/heroes";
import { vipLevels } from "../player/vip";
import { countOf, setCount } from "./bag";
import { gain, reward, setVipExp } from "./goods";
import { Item } from "./itemData";

const PLENTY: Partial<Record<ItemRow["kind"], number>> = {
	currency: 50_000,
	material: 2000,
	scroll: 100,
	ticket: 20,
	event: 20,
	box: 10,
	potion: 10,
};

/**
 * An amount of 0 keeps `wallet` from touching an item. That covers both kinds of experience and
 * the kinds without an entry in `PLENTY`. A fragment with a `need` of 30 gets 65, enough for two
 * heroes and five to spare.
 */
function plentyOf(row: ItemRow) {
	if (row.id === Item.exp || row.id === Item.vipExp) return 0;
	if (row.id === Item.gold) return 5_000_000;
	return row.kind === "fragment" ? 2 * row.need + 5 : (PLENTY[row.kind] ?? 0);
}

/**
 * Ids of heroes are accepted too, although they needn't be in `items`.
 */
function goods(id: number, count = 1) {
	demand(items.find(id) || ownableHeroes.some((hero) => hero.id === id), "道具不存在");
	return [[id, count]];
}

/** Developer commands for items, currencies and the VIP level. */
export const walletFeature: Feature = {
	commands: {
		exp: ["AMOUNT", (player, amount) => gain(player, [[Item.exp, amount]])],
		vip: ["LEVEL", (player, level) => setVipExp(player, vipLevels[within(level, 0, vipLevels.length - 1)].exp)],
		gold: ["TOTAL", (player, total) => setCount(player, Item.gold, total)],
		diamonds: ["TOTAL", (player, total) => setCount(player, Item.diamonds, total)],
		hearts: ["TOTAL", (player, total) => setCount(player, Item.hearts, total)],
		item: ["ID [COUNT]", (player, id, count) => gain(player, goods(id, count))],
		reward: ["ID [COUNT]", (player, id, count) => reward(player, goods(id, count))],
		/** Raises the amounts of most items, but gives no equipment or runes. */
		wallet: [
			"",
			(player) => {
				// Larger amounts stay as they are, so the command never takes anything away.
				for (const row of items.all)
					if (countOf(player.role, row.id) < plentyOf(row)) setCount(player, row.id, plentyOf(row));
			},
		],
	},
};
