// The traders under the slabs, and the merchant who comes each day.
import { Slab } from "../../../assets/Script/configs/RelicDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { YjShoperItemNet } from "../../../assets/Script/net/NetData";
import { shops } from "../../../catalogue";
import { dayStart } from "../../calendar";
import { limit } from "../../common/limits";
import { gainOrMail } from "../../common/mail";
import { today } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { drawDistinct, pick, seeded } from "../../random";
import { spend } from "../items/goods";
import { itemData } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { type Run, relic, runOf, type Tile, type Ware } from "./run";
import { found, slabChange } from "./views";

const SOLD = "已售完";
/**
 * Slab traders and the daily merchant draw from this same stock.
 */
const stock = shops.goods.filter(({ shop }) => shop === relic.trader.shop);
const bargains = limit("relic merchant", today, SOLD);

/** `discount` is the share of the price that is left, in tenths. */
function wareOf({ item, price: [currency, cost] }: (typeof stock)[number], id: number, discount: number): Ware {
	// The price is rounded up: a cost of 25 at discount 7 gives 17.5, so 18. A positive cost
	// therefore can't fall to 0 while some share of it is left.
	return { id, item: [...item], price: [currency, Math.ceil((cost * discount) / 10)], discount, isSold: false };
}

const wareNet = ({ id, item, price, discount, isSold }: Ware) =>
	YjShoperItemNet.of({
		allShopID: id,
		item: itemData(item[0], item[1]),
		needItem: itemData(price[0], price[1]),
		isBuy: Number(isSold),
		discount,
	});

/**
 * Draws a trader's wares when the slab is uncovered. The run holds the wares, and the slab only
 * their ids.
 */
export function stockTrader({ world }: Player, run: Run, tile: Tile) {
	const { wares: count, discount } = relic.trader;
	// Ids go on from the number of wares that the run already has: after a first trader with 1 to
	// 3, the next begins at 4. This keeps them unique only as long as sold wares are marked and
	// not removed from the list.
	const wares = drawDistinct(stock, world.random, count).map((row, at) =>
		wareOf(row, run.wares.length + at + 1, discount),
	);
	run.wares.push(...wares);
	run.hasNewWares = true;
	tile.wares = wares.map(({ id }) => id);
}

/**
 * A slab without a trader has no ids, which gives an empty list.
 */
const waresOn = (run: Run, tile: Tile) => run.wares.filter(({ id }) => tile.wares?.includes(id));

export const traderPage = (run: Run, tile: Tile) =>
	message("GC_YJTREASURE_TREASURESHOP", waresOn(run, tile).map(wareNet));

/**
 * Payment comes before the item, so a refused payment hands out nothing. Bought items don't pass
 * through `find` and so don't count as haul.
 */
function sell(player: Player, { item, price }: Ware) {
	spend(player, [price]);
	gainOrMail(player, [item]);
	player.send(found([item]));
}

/** Buys an item from a slab's trader. The slab becomes empty once its trader has sold everything. */
function buyFromTrader(player: Player, id: number) {
	const run = runOf(player);
	const ware = run.wares.find((one) => one.id === id);
	demand(ware, "商品不存在");
	demand(!ware.isSold, SOLD);
	ware.isSold = true;
	sell(player, ware);
	// Wares outlast their floor: after a key has laid new slabs, the run still sells them, but no
	// slab carries their ids. The index is then -1 and there is no slab to empty.
	const index = run.tiles.findIndex(({ wares }) => wares?.includes(id));
	if (index < 0 || waresOn(run, run.tiles[index]).some(({ isSold }) => !isSold)) return;
	run.tiles[index] = { kind: Slab.empty, isOpen: true };
	player.send(slabChange(run, index));
}

/**
 * The offer isn't stored. The seed is made of the day's start and the player's identity, so the
 * same player gets the same row all day, and the page and the purchase agree. Its id is that of
 * the stock row, not a number counted within the run.
 */
function bargainOf(player: Player): Ware {
	demandOpen(player, System.relic);
	const row = pick(stock, seeded(dayStart(player.now) + Number(player.role.identity)));
	return { ...wareOf(row, row.id, relic.merchant.discount), isSold: bargains.used(player) > 0 };
}

export const relicShopsFeature: Feature = {
	rules: {
		CG_YJTREASURE_TREASURESHOP_BUY(player, id) {
			buyFromTrader(player, id);
			player.send(message("GC_YJTREASURE_TREASURESHOP_BUY", id));
		},
		CG_YJTREASURE_ALLSHOP(player) {
			// Lists the unsold wares of all traders uncovered in this run, on earlier floors too.
			// Opening the list clears the mark for new wares that `stockTrader` sets.
			const run = runOf(player);
			run.hasNewWares = false;
			player.send(message("GC_YJTREASURE_ALLSHOP", run.wares.filter(({ isSold }) => !isSold).map(wareNet), 0));
		},
		CG_YJTREASURE_ALLSHOP_BUY(player, id) {
			buyFromTrader(player, id);
			player.send(message("GC_YJTREASURE_ALLSHOP_BUY", id));
		},
		CG_YJTREASURE_YJSHOPER: (player) =>
			player.send(message("GC_YJTREASURE_YJSHOPER", wareNet(bargainOf(player)), dayStart(player.now, 1) - player.now)),
		CG_YJTREASURE_YJSHOPER_BUY(player, id) {
			// The offer is worked out again, so an id from yesterday's page is refused if the row
			// has changed since. No run is needed, only the unlocked system.
			const ware = bargainOf(player);
			demand(ware.id === id, "商品不存在");
			bargains.take(player, 1);
			sell(player, ware);
			player.send(message("GC_YJTREASURE_YJSHOPER_BUY", id));
		},
	},
};
