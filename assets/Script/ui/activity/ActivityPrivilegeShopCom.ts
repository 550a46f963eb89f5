import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { TequanShopNet } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { buyFor, offerPrice } from "../bag/offerPrice";
import { PriceCom } from "../bag/PriceCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { showEnd } from "../event/hub";
import type { Answer } from "../event/PageData";
import { CountdownCom } from "../kit/CountdownCom";
import type { EventEntry } from "../mainpanel/YunyingData";

function drawPack(node: Node, { id, name, item: items, cnt, maxCnt, buyItem, needZuanshi }: TequanShopNet, at: number) {
	const ranks = node.get("ranks").children;
	for (const [i, rank] of ranks.entries()) rank.active = i === at % ranks.length;
	const price = offerPrice({ money: buyItem, diamonds: needZuanshi });
	const isSold = cnt >= maxCnt;
	const buy = () => buyFor(price, () => Msg.CG_TEQUANSHOP_BUY(id));
	const title = LangManager.getLang(name);
	node.get("packName", Label).string = title;
	node.get("limit", Label).string = `${maxCnt - cnt}/${maxCnt}`;
	node.get("items", ItemRowCom).show(items, (cell) => (cell.grey = isSold));
	node.get("buy", PriceCom).price = price;
	node.get("buy").active = !isSold;
	node.get("sold").active = isSold;
	onClick(node.get("buy"), buy);
	const offer = { title: "奖励详情", note: title, items, action: isSold ? undefined : { text: "购买", act: buy } };
	onClick(node.get("details"), () => PanelManager.show("ActivityGridPreviewPanel", { offer }));
}

/** Packs for diamonds or real money. Each can only be bought a limited number of times per week. */
export class ActivityPrivilegeShopCom extends View({ packs: List, time: CountdownCom }) {
	show([packs]: Answer<"GC_TEQUANSHOP_QUERY">, entry: EventEntry) {
		showEnd(this.time, entry, { text: "{1}后刷新", format: TimeText.toDateTwo });
		this.packs.setRows(packs, drawPack, ({ id }) => id);
	}
}
