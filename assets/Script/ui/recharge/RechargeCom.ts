import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { BuyItem } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import type { Answer } from "../event/PageData";
import { ShopDefine } from "../shop/ShopDefine";

const CARDS = 7;

function drawPack(card: Node, pack: BuyItem) {
	card.get("amount", Label).string = LangManager.getLang(pack.name);
	card.get("bonus", Label).string = LangManager.getLang(pack.desc);
	card.get("price", Label).string = ShopDefine.getPrice(pack);
	card.get("heap", Sprite).path = `image/com/buyIcon/${pack.icon}`;
	card.get("double").active = card.get("firstFrame").active = pack.isFirst > 0;
	onClick(card, () => ChannelSdk.pay(pack, 1));
}

/** The diamond packs. A tap anywhere on a card starts its payment. */
export class RechargeCom extends View({ doubled: Node }) {
	show([rows]: Answer<"GC_TOPUP_QUERY">) {
		this.doubled.active = rows.some(({ buyItem }) => buyItem.isFirst);
		for (let i = 0; i < CARDS; i++) {
			const card = this.node.get(`pack${i}`);
			card.active = i < rows.length;
			if (card.active) drawPack(card, rows[i].buyItem);
		}
	}
}
