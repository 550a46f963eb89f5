// Boxes and fragments: items that players turn into other items or heroes.

import { System } from "../../../assets/Script/configs/SystemDefine";
import { USED_AT_ONCE } from "../../../assets/Script/configs/sharedNumbers";
import { type EquipItem, type FragmentItem, heroes, type ItemUse, items, type Pairs, summon } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { pickWeighted } from "../../random";
import { summed } from "../../summed";
import { addHero, demandHeroRoom, heroRoom, heroSimple } from "../heroes/heroes";
import { idleMinutes } from "../story/income";
import { heroesOfStar } from "../summon/odds";
import { bagOf, demandRoom } from "./bag";
import { reward, spend } from "./goods";
import { rewardList } from "./itemData";

const HEROES_MADE = 1;

/**
 * Items with this flag give the bag a red dot. Boxes of idle income don't have the flag: their content grows with the
 * player's progress, so he may want to keep them.
 */
const ALLOWS_USE = 1 << 1;
const presents = items.all.filter(({ opflag }) => opflag & ALLOWS_USE).map(({ id }) => id);

const equipmentOf = (quality: number) =>
	items.all.filter((row): row is EquipItem => row.kind === "equip" && row.quality === quality);

/** Draws a hero from the pool. Each god or demon is less likely than a hero of another camp. */
const drawHero = ({ world }: Player, pool: typeof heroes.all) =>
	pickWeighted(pool, ({ camp }) => summon.rules.campWeight[camp], world.random).id;

const listOf = (rows: readonly { id: number }[]) => rewardList(rows.map(({ id }) => [id, 1]));

function useOf(id: number, count: number) {
	const row = items.find(id);
	demand(row && "use" in row && row.use, "该道具不能使用");
	within(count, 1, USED_AT_ONCE);
	return row.use;
}

/**
 * What the player can choose from; empty for boxes without a choice. For equipment, these are the pieces with the
 * lowest level of that quality.
 */
function choicesOf({ chooseHero, chooseEquip, camps }: ItemUse): readonly { id: number }[] {
	if (chooseHero) return heroesOfStar(chooseHero, camps);
	const pieces = chooseEquip ? equipmentOf(chooseEquip) : [];
	return pieces.filter(({ level }) => pieces.every((other) => other.level >= level));
}

function contentOf(player: Player, use: ItemUse): Pairs {
	if (use.idle) return [[use.idle, idleMinutes(player.role, use.idle, use.minutes ?? 0)]];
	if (use.random) return [pickWeighted(use.random, ([weight]) => weight, player.world.random).slice(1)];
	if (use.hero) return [[drawHero(player, heroesOfStar(use.hero, use.camps)), 1]];
	if (use.equip) return [[player.pick(equipmentOf(use.equip)).id, 1]];
	return use.give ?? [];
}

function fragmentOf(id: number) {
	const row = items.find(id);
	demand(row?.kind === "fragment", "道具不存在");
	return row;
}

const poolOf = ({ hero, star, camp }: FragmentItem) =>
	hero ? [heroes.get(hero)] : heroesOfStar(star, camp ? [camp] : undefined);

export const openingFeature: Feature = {
	dots: { [System.bag]: (player) => presents.some((id) => bagOf.peek(player).counts[id]) },
	rules: {
		CG_ITEM_USE(player, id, count) {
			const use = useOf(id, count);
			const choices = choicesOf(use);
			if (choices.length > 0) return player.send(message("GC_BOX_QUERY", listOf(choices)));
			spend(player, [[id, count]]);
			if (use.hero) demandHeroRoom(player.role, count);
			if (use.equip) demandRoom(player.role, "equip", count);
			reward(player, summed(Array.from({ length: count }, () => contentOf(player, use)).flat()));
		},
		CG_BOX_GET_ITEM(player, box, chosen, count) {
			demand(
				choicesOf(useOf(box, count)).some(({ id }) => id === chosen),
				"请选择一项奖励",
			);
			spend(player, [[box, count]]);
			reward(player, [[chosen, count]]);
		},
		CG_SUIPIAN_HERO_SUMMON_QUERY: (player, id) =>
			player.send(message("GC_SUIPIAN_ITEM_SUMMON_QUERY", listOf(poolOf(fragmentOf(id))))),
		CG_SUIPIAN_SUMMON(player, id, spent) {
			const row = fragmentOf(id);
			const count = spent / row.need;
			demand(Number.isInteger(count) && count > 0, "数量无效");
			spend(player, [[id, spent]]);
			demand(count <= heroRoom(player.role), "英雄背包空间不足");
			const made = Array.from({ length: count }, () => addHero(player, drawHero(player, poolOf(row))));
			const records = made.map((hero) => heroSimple(hero, player.role));
			const asItems = rewardList(summed(made.map((hero) => [hero.id, 1])));
			player.send(message("GC_SUIPIAN_SUMMON", HEROES_MADE, records, [], asItems));
		},
	},
};
