import { ItemId } from "../../configs/ItemId";
import { Msg } from "../../net/Msg";
import { GOODS, type YjShoperItemNet } from "../../net/NetData";
import { spend } from "../bag/spend";
import { ListPanel } from "../component/ListPanel";
import { CountdownCom } from "../kit/CountdownCom";
import { GoodsItemCom } from "../shop/GoodsItemCom";
import { RelicData } from "./RelicData";

type Card = Parameters<GoodsItemCom["show"]>[0];

/** Base class for the three shops in the relics. They use the same cards as the town's shops. */
abstract class Stall extends ListPanel<Card> {
	override changed = RelicData.changed;
	override fitsRows = false;
	draw = GoodsItemCom;
	protected abstract buy(id: number): void;

	protected wares(): YjShoperItemNet[] | undefined {
		return RelicData.wares;
	}

	rows() {
		return this.wares()?.map(({ allShopID, item, needItem, isBuy, discount }): Card => {
			const question = needItem.id === ItemId.diamonds ? "是否花费{1}钻石购买？" : undefined;
			const goods = GOODS.of({ itemData: item, needItem, nowBuy: isBuy, maxCanBuy: 1, zhekou: discount });
			return { ...goods, shopType: 0, buy: () => spend(needItem, () => this.buy(allShopID), question) };
		});
	}
}

export class yjTanxianPanel extends Stall {
	override preUrl = "Prefab/yjTreasure/yjTanxianPre";
	buy = Msg.CG_YJTREASURE_TREASURESHOP_BUY;
}

export class yjTanxianAllshopPanel extends Stall {
	override preUrl = "Prefab/yjTreasure/yjTanxianAllshopPre";
	buy = Msg.CG_YJTREASURE_ALLSHOP_BUY;

	override request() {
		RelicData.wares = undefined;
		Msg.CG_YJTREASURE_ALLSHOP();
	}
}

export class yjShangrenPanel extends Stall {
	override preUrl = "Prefab/yjTreasure/yjShangrenPre";
	buy = Msg.CG_YJTREASURE_YJSHOPER_BUY;

	override request() {
		RelicData.bargain = undefined;
		Msg.CG_YJTREASURE_YJSHOPER();
	}

	protected override wares() {
		return RelicData.bargain && [RelicData.bargain.ware];
	}

	protected override redraw() {
		super.redraw();
		const time = this.ui.get("time", CountdownCom);
		if (RelicData.bargain) time.show(RelicData.bargain.next, { text: "{1}后刷新", onEnd: () => this.request() });
		else time.stop();
	}
}
