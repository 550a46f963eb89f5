import { Button, Label, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { RedBagInfo } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ShopDefine } from "../shop/ShopDefine";

/** A red packet that the player can buy for the guild. Its diamonds are given to members in shares. */
export class GuildPacketOfferCom extends View({
	paper: Sprite,
	title: Label,
	diamonds: Label,
	shares: Label,
	thanks: ItemRowCom,
	left: Label,
	pay: Button,
}) {
	show({ type, name, item, bagCnt, reward, maxSendCnt, buyItem }: RedBagInfo) {
		this.paper.path = `image/guildPacket/closed${type}`;
		this.title.string = name;
		this.diamonds.string = item[0].cnt;
		this.shares.string = LangManager.getLangArg("分成{1}份", [bagCnt]);
		this.thanks.show(reward);
		this.left.string = LangManager.getLangArg("今日还可发放{1}次", [maxSendCnt]);
		this.pay.node.get("label", Label).string = ShopDefine.getPrice(buyItem);
		onClick(this.pay.node, () => ChannelSdk.pay(buyItem, 1));
		this.pay.enabled = maxSendCnt > 0;
	}
}
