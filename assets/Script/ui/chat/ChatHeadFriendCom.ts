import { Label, Node, Sprite, View } from "#engine";
import { Msg } from "../../net/Msg";
import { RoleBase } from "../../net/NetData";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { AlertManege } from "../Tips/AlertManege";
import { ChatData } from "./ChatData";
import { sexIcon } from "./chatTags";

/** A partner of the private page. */
export class ChatHeadFriendCom extends View({ head: PlayerHeadCom, nameStr: Label, sex: Sprite, xuanzhong: Node }) {
	dat = new RoleBase();

	override onEnable() {
		this.watch(ChatData.changed, () => this.#mark());
	}

	show(partner: RoleBase) {
		const { head, headFrame, lv, name, sex } = partner;
		this.dat = partner;
		this.head.show({ head, headFrame, lv });
		this.nameStr.string = name;
		this.sex.path = sexIcon(sex);
		this.#mark();
	}

	choose() {
		if (this.dat.uuid === ChatData.chatHeroUuid) return;
		ChatData.choosePartner(this.dat.uuid);
		Msg.CG_CHAT_FRIEND_RECORD_BY_FRIEND(this.dat.uuid);
	}

	remove() {
		const { uuid, name } = this.dat;
		AlertManege.confirm("是否关闭与{1}的私聊？", [name], () => Msg.CG_CHAT_FRIEND_RECORD_DEL(uuid));
	}

	#mark() {
		this.xuanzhong.active = this.dat.uuid === ChatData.chatHeroUuid;
	}
}
