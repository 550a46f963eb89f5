/*
 * Runs two shops whose limits start again each week. One sells packs and the other exchanges
 * summon points for heroes. Both keep the same order when buying: look up the row, check that the
 * shop is open, take from the limit, pay, hand out the goods and send the page again. The points
 * live in the summon state, which this code changes directly.
 */
import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { SummonSource } from "../../../assets/Script/configs/SummonSource";
import { AbsJiFenDraw, TequanShopNet } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { limit } from "../../common/limits";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { reward, spend } from "../items/goods";
import { Item, rewardList } from "../items/itemData";
import { grantAsDraw, summonOf } from "../summon/summon";
import { type Entry, eventTime, namedEntry, openPanel } from "../town/operations";

const { weeklyPacks, exchange } = operations;

const packsBought = limit("weekly packs", thisWeek, "已达到购买上限");
const heroesTaken = limit("hero exchange", thisWeek, "已达到兑换上限");

function packsPage(player: Player) {
	openPanel(player, ActivityType.GUIZUZHIZHENG);
	const { leftTime } = eventTime(player);
	const rows = weeklyPacks.map(({ id, name, price, give }) => {
		const cnt = packsBought.used(player, id);
		return TequanShopNet.of({ id, name, cnt, maxCnt: 1, leftTime, needZuanshi: price, item: rewardList(give) });
	});
	return message("GC_TEQUANSHOP_QUERY", rows);
}

function exchangePage(player: Player, entry: Entry) {
	// The field is renamed to max because limit is already the imported function.
	const rows = exchange.map(({ id, hero, points, limit: max }) =>
		AbsJiFenDraw.of({ id, max, cost: points, cur: heroesTaken.used(player, id), hero: heroSimple(sampleHero(hero)) }),
	);
	return message("GC_ABS_ACT_JIFEN_DRAW_QUERY", rows, entry.id, summonOf.peek(player).score);
}

/** Sells packs of items for diamonds, and heroes for summon points. Both have weekly limits. */
export const weeklyShopsFeature: Feature = {
	feeds: { exchange: exchangePage },
	rules: {
		CG_TEQUANSHOP_QUERY: (player) => player.send(packsPage(player)),
		CG_TEQUANSHOP_BUY(player, id) {
			const pack = weeklyPacks.find((row) => row.id === id);
			openPanel(player, ActivityType.GUIZUZHIZHENG);
			// Comes after the panel check, so a closed shop is refused as closed even if the id is
			// unknown.
			demand(pack, "商品不存在");
			// The limit is taken before the payment, so a second purchase in the week is refused
			// before any diamonds are spent.
			packsBought.take(player, 1, id);
			spend(player, [[Item.diamonds, pack.price]]);
			reward(player, pack.give);
			player.send(packsPage(player));
		},
		CG_ABS_ACT_JIFEN_DRAW_BUY(player, id, entryId) {
			const entry = namedEntry(player, entryId, "exchange");
			const row = exchange.find((one) => one.id === id);
			const state = summonOf(player.role);
			demand(row, "商品不存在");
			// The limit comes from the row and is counted by its id, so the heroes don't share
			// one.
			heroesTaken.take(player, row.limit, id);
			// The limit is already taken here, so this relies on a refusal undoing it.
			demand(state.score >= row.points, "召唤积分不足");
			state.score -= row.points;
			grantAsDraw(player, row.hero, SummonSource.heroExchange);
			player.send(exchangePage(player, entry));
		},
	},
	commands: {
		score: [
			"POINTS",
			({ role }, points) => {
				// Sets the score and doesn't add to it.
				summonOf(role).score = within(points, 0, 1e6);
			},
		],
	},
};
