import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import type { HfSeckillGiftNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { ShopDefine } from "../shop/ShopDefine";

const isSold = ({ state }: HfSeckillGiftNet) => state === 1;

function drawDeal(node: Node, deal: HfSeckillGiftNet) {
	const { name, item, buyItem } = deal;
	node.get("dealName", Label).string = LangManager.getLang(name);
	node.get("items", ItemRowCom).show(item, (cell) => (cell.grey = isSold(deal)));
	node.get("buy", PayButtonCom).show(buyItem, isSold(deal));
}

/** Today's deals, which can be bought one by one or all together. */
export class HefuTehuiCom extends View({ deals: List, former: Label, all: PayButtonCom }) {
	show([deals, [all]]: Answer<"GC_ABS_HF_SECKILL_GIFT_QUERY">) {
		this.deals.setRows(deals, drawDeal, ({ id }) => id);
		this.former.string = all ? ShopDefine.getPrice({ cost: all.price, region: all.buyItem.region }) : "";
		this.former.node.active = !!all && all.price > all.buyItem.cost;
		this.all.show(all?.buyItem, !!all && isSold(all));
	}
}
