import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionRedBag } from "../../net/NetData";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { hasShare, PacketState } from "./PacketRules";

/** A red packet: diamonds that a guild member gives away in shares. */
export class GuildPacketCom extends View({
	paper: Sprite,
	head: PlayerHeadCom,
	nick: Label,
	title: Label,
	wish: Label,
	seal: Node,
	outcome: Label,
	diamonds: Label,
	left: Label,
}) {
	show(packet: UnionRedBag) {
		const { id, type, sender, name, desc, statu, bagCnt, nowCnt, item } = packet;
		const isOpen = hasShare(packet);
		this.paper.path = `image/guildPacket/${isOpen ? "closed" : "opened"}${type}`;
		this.head.show(sender, null);
		this.nick.string = sender.name;
		this.title.string = name;
		this.wish.string = desc;
		this.diamonds.string = item[0].cnt;
		this.left.string = LangManager.getLangArg("剩余{1}/{2}个", [bagCnt - nowCnt, bagCnt]);
		this.seal.active = isOpen;
		this.outcome.string = isOpen ? "" : LangManager.getLang(statu === PacketState.taken ? "已领取" : "已抢完");
		onClick(this.node, () => {
			if (isOpen) Msg.CG_UNION_GET_RED_BAG(id);
			else PanelManager.show("GuildRedRewardPanel", { packet });
		});
	}
}
