import { Label, Node, View } from "#engine";
import type { RelationRole } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";

export class MyFriendItemCom extends View({ head: PlayerHeadCom, nick: Label, vip: Node, power: Label }) {
	init({ role, vipLv }: RelationRole) {
		this.head.show(role);
		this.nick.string = role.name;
		this.vip.active = vipLv > 0;
		this.vip.get("label", Label).string = `VIP${vipLv}`;
		this.power.string = NumberText.ItemCountFix(role.zhandouli);
	}
}
