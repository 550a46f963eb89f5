/*
 * Displays one private-chat partner and lets the player switch to or end that conversation. `show`
 * keeps the partner in `dat`, from which the later actions and both marks work. The marks are
 * recomputed there and on every `ChatData.changed`.
 */
import { Label, Node, Sprite, View } from "#engine";
import { RoleBase } from "../../net/NetData";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { AlertManege } from "../Tips/AlertManege";
import { ChatData } from "./ChatData";
import { sexIcon } from "./chatTags";

/** A partner in the list of private chats. */
export class ChatHeadFriendCom extends View({
	head: PlayerHeadCom,
	nameStr: Label,
	sex: Sprite,
	xuanzhong: Node,
	hongdian: Node,
}) {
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
		if (this.dat.uuid !== ChatData.chatHeroUuid) ChatData.talkTo(this.dat.uuid);
	}

	remove() {
		const { uuid, name } = this.dat;
		// The callback uses the `uuid` read before the dialog, so it ends the right chat even if
		// `show` has since given this row another partner.
		AlertManege.confirm("是否关闭与{1}的私聊？", [name], () => ChatData.endTalk(uuid));
	}

	#mark() {
		this.xuanzhong.active = this.dat.uuid === ChatData.chatHeroUuid;
		this.hongdian.active = ChatData.unreadSenders.includes(this.dat.uuid);
	}
}
