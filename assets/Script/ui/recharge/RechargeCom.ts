import { Label, type Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { BuyItem, TopupItemNet } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import type { Answer } from "../event/PageData";
import { ShopDefine } from "../shop/ShopDefine";

function drawPack(card: Node, pack: BuyItem) {
	card.get("amount", Label).string = LangManager.getLang(pack.name);
	card.get("bonus", Label).string = LangManager.getLang(pack.desc);
	card.get("price", Label).string = ShopDefine.getPrice(pack);
	card.get("heap", Sprite).path = `image/com/buyIcon/${pack.icon}`;
	card.get("double").active = card.get("firstFrame").active = pack.isFirst > 0;
	onClick(card, () => ChannelSdk.pay(pack, 1));
}

/** The diamond packs. A tap anywhere on a card starts its payment. */
export class RechargeCom extends View({ packs: List }) {
	show([rows]: Answer<"GC_TOPUP_QUERY">) {
		// The first cell shows the heading, not a pack.
		const draw = (cell: Node, row?: TopupItemNet) => {
			cell.get("heading").active = !row;
			cell.get("pack").active = !!row;
			if (row) drawPack(cell.get("pack"), row.buyItem);
			else cell.get("doubled").active = rows.some(({ buyItem }) => buyItem.isFirst);
		};
		this.packs.setRows([undefined, ...rows], draw, (row) => row?.id);
	}
}
