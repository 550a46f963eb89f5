/*
 * Answers the client's requests about merging runes and about the smelting value that failed
 * merges leave. The quote and the merge take their chance, price and product from the same
 * `termsOf`, so the player pays and is judged by the terms that he was shown. The smelting value
 * is one number in the role's state: a failure raises it, the exchange for the prize lowers it,
 * and a command sets it.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { RUNE_PLACES } from "../../../assets/Script/configs/sharedNumbers";
import { combat, growth } from "../../../catalogue";
import { count as countDeed } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { roleState } from "../../world/state";
import { addPiece, pieceAt, takePiece } from "../items/bag";
import { spend } from "../items/goods";
import { attrList, Item, itemData, pieceData } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { runeRow } from "./pieces";

const { extraChance, goldPerTier, smelt: PRIZE_COST, prize } = growth.runeMerge;
/** The highest smelting value, because it is sent as an int16. */
const MAX_SMELT = 2 ** 15 - 1;

const smeltOf = roleState("smelt", () => ({ value: 0 }));

const sendSmelt = (player: Player) => player.send(message("GC_FUWEN_SMELT_VAL_QUERY", smeltOf(player.role).value));

/**
 * The chance grows with the runes beyond the needed number. If a merge needs 3 runes at 40% and
 * each further one adds 20, then 5 runes give 80 and 2 give 0.
 */
function termsOf(id: number, count: number) {
	const { merge, tier, essence } = runeRow(id);
	demand(merge, "该符文不能再合成");
	demand(count >= 0 && count <= RUNE_PLACES, "数量无效");
	const chance = count < merge.count ? 0 : Math.min(100, merge.chance + extraChance * (count - merge.count));
	return { chance, essence, least: merge.count, gold: goldPerTier * tier, product: runeRow(merge.to) };
}

/**
 * Merges runes of one kind into a better one, with a certain chance. Failures give smelting value, which the player can
 * exchange for a prize.
 */
export const runeMergeFeature: Feature = {
	rules: {
		CG_FUWEN_SMELT_VAL_QUERY: sendSmelt,

		CG_FUWEN_HECHENG_QUERY(player, id, count) {
			const { chance, essence, least, gold, product } = termsOf(id, count);
			// Each of the two bounds of the roll becomes a whole list, with that same value for
			// every attribute in `combat.rolls`.
			const [lowest, highest] = product.roll.map((value) => attrList(combat.rolls.map(({ key }) => [key, value])));
			const hints = [
				`随机获得{1}条属性和{2}个技能||${product.attrs}||${product.skills}`,
				count < least ? `至少放入{1}个同类符文||${least}` : `失败时返还最先放入的符文，并获得{1}点熔炼值||${essence}`,
			] as const;
			const smelt = [smeltOf(player.role).value, PRIZE_COST] as const;
			player.send(
				message("GC_FUWEN_HECHENG_QUERY", chance, gold, itemData(product.id, 1), ...smelt, ...hints, lowest, highest),
			);
		},

		CG_FUWEN_HECHENG(player, indexes) {
			demandOpen(player, System.runes);
			demand(indexes.length > 0, "请选择符文");
			// A rune that is listed twice would count twice towards the number and the chance.
			demand(new Set(indexes).size === indexes.length);
			const [first, ...others] = indexes.map((index) => pieceAt(player.role, "rune", index));
			demand(
				others.every(({ id }) => id === first.id),
				"请选择同类型符文",
			);
			const { chance, essence, least, gold, product } = termsOf(first.id, indexes.length);
			demand(indexes.length >= least, `至少放入{1}个同类符文||${least}`);
			spend(player, [[Item.gold, gold]]);
			countDeed(player, "rune");
			// The gold and these runes are lost either way. The first rune stays in the bag until
			// the merge succeeds, so a failure has nothing to give back.
			for (const { index } of others) takePiece(player, "rune", index);
			if (player.world.random() * 100 < chance) {
				takePiece(player, "rune", first.index);
				return player.send(message("GC_FUWEN_HECHENG_SUCCESS", pieceData(addPiece(player, product))));
			}
			const smelt = smeltOf(player.role);
			// At 32760, an essence of 10 adds only 7, and the answer reports 7.
			const gained = Math.min(essence, MAX_SMELT - smelt.value);
			smelt.value += gained;
			player.send(message("GC_FUWEN_HECHENG_FAIL", gained, smelt.value, pieceData(first)));
		},

		CG_FUWEN_EXCHANGE_QUERY: (player) => player.send(message("GC_FUWEN_EXCHANGE_QUERY", itemData(prize, 1))),

		CG_FUWEN_EXCHANGE(player) {
			demandOpen(player, System.runes);
			const smelt = smeltOf(player.role);
			demand(smelt.value >= PRIZE_COST, "熔炼值不足");
			// What exceeds the price stays for the next exchange.
			smelt.value -= PRIZE_COST;
			sendSmelt(player);
			player.send(message("GC_FUWEN_EXCHANGE", pieceData(addPiece(player, runeRow(prize)))));
		},
	},
	commands: {
		smelt: [
			"VALUE",
			(player, value) => {
				smeltOf(player.role).value = within(value, 0, MAX_SMELT);
				sendSmelt(player);
			},
		],
	},
};
