/*
 * Answers requests about evolution recipes and turns heroes or fragments into goods. Both kinds of
 * decomposition follow one path: check the order, work out the goods, carry it out only if the
 * step is `DO`, and answer with the goods. A preview therefore passes the same checks on what is
 * offered and shows the same sums as the real step.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DECOMPOSED_AT_ONCE } from "../../../assets/Script/configs/sharedNumbers";
import { HECHENG_DATA } from "../../../assets/Script/net/NetData";
import { combat, growth, heroes, items, type Pairs } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { summed } from "../../summed";
import { countOf } from "../items/bag";
import { gain, spend } from "../items/goods";
import { Item, returnList, rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { wornPieces } from "./attributes";
import { paidAbove } from "./costs";
import { heroSimple, ownHero } from "./heroes";
import { conditionNet, demandUsable, evolveConditions, fill, freeHeroes, useUp } from "./materials";
import { sampleHero } from "./records";

const [PREVIEW, DO] = [0, 1];

/**
 * Built once, when the module loads. Heroes with the most stars come first, and those that
 * evolution can't make are left out.
 */
const recipes = heroes.all
	.toSorted((a, b) => b.star - a.star || b.rarity - a.rarity || a.id - b.id)
	.flatMap(({ id, camp }) => {
		const conditions = evolveConditions(id);
		return conditions ? [{ id, camp, conditions }] : [];
	});

const yieldOf = (star: number) => growth.decompose.find((row) => row.star === star)?.give;

function demandOrder(step: number, ids: readonly number[], others: readonly number[]) {
	demand((step === PREVIEW || step === DO) && ids.length === others.length);
	demand(ids.length > 0, "请先选择要分解的对象");
	demand(ids.length <= DECOMPOSED_AT_ONCE, `一次最多分解{1}个||${DECOMPOSED_AT_ONCE}`);
}

/**
 * The yield of a whole hero is shared among the fragments it takes. With 100 souls and 30
 * fragments per hero, 7 fragments would pay floor(700 / 30) = 23. Rounding once per stack loses
 * less than rounding each fragment.
 */
function soulsOf({ role }: Player, [id, count]: Pairs[number]) {
	const row = items.find(id);
	demand(row?.kind === "fragment", "只能分解英雄碎片");
	const souls = yieldOf(row.star)?.find(([item]) => item === Item.souls)?.[1];
	demand(souls, "该碎片不能分解");
	demand(count > 0, "数量无效");
	demand(count <= countOf(role, id), `{1}不足||${row.name}`);
	return Math.floor((souls * count) / row.need);
}

/** Lists the heroes that evolution can make, and decomposes heroes and fragments. */
export const palaceFeature: Feature = {
	rules: {
		CG_HECHENG_QUERY(player, camp) {
			demandOpen(player, System.palace);
			const ofCamp = (wanted: number) => recipes.filter((recipe) => recipe.camp === wanted);
			demand(ofCamp(camp).length > 0, "阵营不存在");
			const free = freeHeroes(player.role);
			const offers = ofCamp(camp).map(({ id, conditions }) =>
				HECHENG_DATA.of({ heroSimple: heroSimple(sampleHero(id)), conditionList: conditions.map(conditionNet) }),
			);
			// Camps count from 1, hence `at + 1`. Each recipe is tested against all free heroes,
			// so two dots don't mean that both camps can be served together.
			const dots = combat.camps.map((_, at) => Number(ofCamp(at + 1).some(({ conditions }) => fill(conditions, free))));
			player.send(message("GC_HECHENG_QUERY", camp, offers, 0), message("GC_HECHENG_REDS", dots));
		},

		CG_FENJIE(player, step, ids, indexes) {
			demandOpen(player, System.heroDecomposition);
			demandOrder(step, ids, indexes);
			const chosen = ids.map((id, at) => ownHero(player.role, id, indexes[at]));
			demandUsable(player.role, chosen);
			const goods = summed(
				chosen.flatMap((hero) => {
					const give = yieldOf(hero.star);
					demand(give, "只能分解1至5星的英雄");
					return [...give, ...paidAbove(hero)];
				}),
			);
			if (step === DO) {
				// `useUp` also returns what the levels had cost, but `goods` already contains
				// that. Gaining its result too would pay twice.
				useUp(player, chosen);
				gain(player, goods);
			}
			player.send(message("GC_FENJIE", step, returnList(goods, chosen.flatMap(wornPieces))));
		},

		CG_HERO_CHIP_FENJIE(player, step, ids, counts) {
			demandOpen(player, System.fragments);
			demandOrder(step, ids, counts);
			// Stacks are checked against the bag one by one. With 5 held, the same id listed twice
			// with 4 would pass both checks.
			demand(new Set(ids).size === ids.length);
			const fragments = ids.map((id, at) => [id, counts[at]]);
			const goods = summed(fragments.map((stack) => [Item.souls, soulsOf(player, stack)]));
			if (step === DO) {
				demand(goods.length > 0, "碎片太少，分解不出英魂");
				spend(player, fragments);
				gain(player, goods);
			}
			player.send(message("GC_FENJIE", step, rewardList(goods)));
		},
	},
};
