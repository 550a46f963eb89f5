/*
 * Lists and sells the wares that guild members pay for with war coins. The guild's level unlocks
 * wares, while purchases are counted per player and ware for the week. A purchase ends by showing
 * the shop again, so the client gets the new balance and counts.
 */
import { UnionWarShopNet } from "../../../assets/Script/net/NetData";
import { SHOP_PAGE } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import { weekly } from "../../calendar";
import { limit } from "../../common/limits";
import { thisWeek } from "../../common/periods";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import type { Guild } from "../guild/state";
import { countOf } from "../items/bag";
import { reward, spend } from "../items/goods";
import { rewardList } from "../items/itemData";

const wares = catalogue.warShop;
/**
 * Prices are pairs of item and amount. The balance and `CHEAPEST` rely on every ware costing this
 * same item.
 */
const [COIN] = wares[0].price;
const CHEAPEST = Math.min(...wares.map(({ price }) => price[1]));
const restock = weekly(1, 0);
const bought = limit("war shop", thisWeek, "超过了每周限购数量");
const visitOf = roleState("war shop visit", () => ({ isSeen: false }), { reset: restock });

/**
 * Stays true until the player opens the shop after a restock, provided that he can afford the
 * cheapest ware. Guild level and used-up limits don't matter here.
 */
export const hasNewWares = (player: Player) => !visitOf.peek(player).isSeen && countOf(player.role, COIN) >= CHEAPEST;

export function showShop(player: Player, { level }: Guild, page: number) {
	demand(page === SHOP_PAGE);
	const { role, now } = player;
	visitOf(role).isSeen = true;
	const nets = wares.map(({ id, reward: goods, price: [, cost], limit: maxCnt, lv: needLv }) =>
		UnionWarShopNet.of({ id, cnt: bought.used(player, id), maxCnt, needLv, cost, item: rewardList(goods)[0] }),
	);
	player.send(message("GC_UNION_WAR_SHOP_QUERY", page, countOf(role, COIN), restock(now, 0) - now, level, nets));
}

export function buyWare(player: Player, guild: Guild, page: number, id: number, count: number) {
	const ware = wares.find((row) => row.id === id);
	demand(ware, "商品不存在");
	demand(guild.level >= ware.lv, `公会{1}级开启||${ware.lv}`);
	bought.take(player, ware.limit, id, count);
	// Multiplies only the amount: [7, 30] bought 3 times becomes [7, 90].
	const counted = ([item, each]: readonly number[]) => [item, each * count];
	spend(player, [counted(ware.price)]);
	reward(player, ware.reward.map(counted));
	player.send(message("GC_UNION_WAR_SHOP_BUY", page, id, count));
	showShop(player, guild, page);
}
