// Dialogs for an item and a number that the player enters. Their texts are in the prefabs; `deal` returns what is
// bought, sold or used.

import { clamp } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { USED_AT_ONCE } from "../../configs/sharedNumbers";
import { Msg } from "../../net/Msg";
import { ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { DataEquip, GridData } from "../grid/GridData";
import type { Ware } from "../shop/ShopData";
import { toast } from "../Tips/toast";
import { WorkData } from "../workPass/WorkData";
import { BagData, type Price } from "./BagData";
import { CountCom, type Deal, times } from "./CountCom";
import { CONFIRMED, spend } from "./spend";

const MAX_TICKETS = 999;

/**
 * Returns how many the player can pay for, up to `most`. If he can't pay for any, returns 1, so that the purchase can
 * show where to get what he lacks.
 */
function affordable({ id, cnt }: Price, most: number) {
	// With 250 held and a price of 60, this gives 4, and with 30 held it gives 1. A price of 0
	// skips the division and returns `most`.
	return cnt > 0 ? clamp(Math.floor(BagData.getAmount(id) / cnt), 1, most) : most;
}

/**
 * Asks the subclass for its deal twice, on opening to fill the view and again on confirming. The
 * fields that `deal` reads must therefore be set before the dialog opens.
 */
abstract class CountDialog extends TipsPanel {
	override view = CountCom;
	override noRefetch = true;

	/**
	 * Must have no side effects, because it also runs when the player merely opens the dialog.
	 * Only `act` may send something.
	 */
	protected abstract deal(): Deal;

	override onShow() {
		super.onShow();
		this.com.show(this.deal());
	}

	use() {
		const { cost, act } = this.deal();
		const { value: count, isJustCorrected } = this.com.stepper;
		// A number that has just been corrected isn't the one the player entered, so it isn't
		// accepted at once. The dialog stays open.
		if (count <= 0 || isJustCorrected) return toast("请输入正确的数量");
		const deal = () => {
			act(count);
			this.close();
		};
		// `cost` is the price of one piece, so it is multiplied here. Without a cost, the empty
		// list counts as free. If the player can't pay, `deal` doesn't run and the dialog stays
		// open.
		spend(cost ? times(cost, count) : [], deal, CONFIRMED);
	}
}

export class SellGridPanel extends CountDialog {
	override preUrl = "Prefab/BagPanel/sellGridPre";
	data = new GridData();

	protected deal(): Deal {
		const { data } = this;
		return {
			goods: data,
			most: data.cnt,
			first: data.cnt,
			income: { id: data.priceIcon, cnt: data.price },
			// Equipment is sold by its index in the bag, and the count isn't sent.
			act: (count) =>
				data instanceof DataEquip ? Msg.CG_BAG_EQUIP_SELL(data.index) : Msg.CG_BAG_ITEM_SELL(data.id, count),
		};
	}
}

export class HechengPanel extends CountDialog {
	override preUrl = "Prefab/BagPanel/hechengTipsPre";
	data = new GridData();

	protected deal(): Deal {
		const { data } = this;
		const most = Math.floor(data.getExp() / data.getExpMax());
		// The message takes the number of fragments, not of results: at 20 fragments each, 45
		// allow 2 results, and 40 are sent.
		return { goods: data, most, first: most, act: (count) => Msg.CG_SUIPIAN_SUMMON(data.id, data.getExpMax() * count) };
	}
}

export class UseItemPanel extends CountDialog {
	override preUrl = "Prefab/BagPanel/UseItemPre";
	data = new GridData();

	protected deal(): Deal {
		const { data } = this;
		return { goods: data, most: Math.min(data.cnt, USED_AT_ONCE), act: (count) => BagData.use(data.id, count) };
	}
}

export class itembuyPre extends CountDialog {
	override preUrl = "Prefab/BagPanel/itembuyPre";
	price = new ItemData();
	goods = new ItemData();

	protected deal(): Deal {
		const { goods, price } = this;
		const isWorkPoints = goods.id === ItemId.workPoints;
		const most = affordable(price, isWorkPoints ? WorkData.pointsLeft : MAX_TICKETS);
		const buy = isWorkPoints ? Msg.CG_HERO_GROWUP_BUY_JIFEN : Msg.CG_ITEM_BUY_DO;
		return { goods, most, cost: price, act: (count) => buy(goods.id, count) };
	}
}

/** Buys goods of a shop, of the summon screen's exchange or of an event. */
export class ShopBuyEquitPanel extends CountDialog {
	override preUrl = "Prefab/BagPanel/itembuyPre";
	/**
	 * Has no default, so it must be assigned before the dialog opens.
	 */
	ware!: Ware;

	protected deal(): Deal {
		const { shopType, itemIndex, itemData, needItem, nowBuy, maxCanBuy, request } = this.ware;
		return {
			goods: itemData,
			most: affordable(needItem, maxCanBuy - nowBuy),
			cost: needItem,
			act: request ?? ((count) => Msg.CG_SHOP_BUY(shopType, itemIndex, itemData.id, count)),
		};
	}
}

export class GuildWarBuyPanel extends ShopBuyEquitPanel {
	protected override deal(): Deal {
		const { shopType, itemIndex } = this.ware;
		// Keeps the goods, limit and cost of the shop's deal but replaces `act`, so a `request` in
		// the ware has no effect here.
		return { ...super.deal(), act: (count) => Msg.CG_UNION_WAR_SHOP_BUY(shopType, itemIndex, count) };
	}
}
