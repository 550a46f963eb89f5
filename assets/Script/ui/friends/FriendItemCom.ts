import { Button, Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { FriendNet } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { ChatData } from "../chat/ChatData";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { fly } from "../component/fly";
import { Panel } from "../component/Panel";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { AlertManege } from "../Tips/AlertManege";
import { FriendData, uuidOf } from "./FriendData";

export const HEART = "image/icon/red-heart";
export type ButtonGroup = "myFriendNode" | "receiveGiftNode" | "applyNode" | "blackListNode" | "addFriendNode";

/** Returns a function that draws a player in the row of a list. `group` determines which buttons the row shows. */
export const friendRows =
	(group: ButtonGroup, isDeleting = false) =>
	(row: Node, player: FriendNet) =>
		row.getOrAddComponent(FriendItemCom).show(player, group, isDeleting);

function presence({ online, logoutSecond }: FriendNet) {
	if (online) return LangManager.getLang("(在线)");
	return TimeText.toClockHMSBeforeForFriend(Math.max(1, logoutSecond));
}

export class FriendItemCom extends View({
	head: PlayerHeadCom,
	nameLabel: Label,
	powerCount: Label,
	statuLabel: Label,
	halo: Node,
	gift: Node,
	groups: Node,
	givingBtn: Button,
	chatBtn: Node,
	deleteBtn: Node,
	notReplyBtn: ButtonFace,
	replyBtn: Button,
	addBtn: Node,
	waitBtn: Node,
}) {
	#player!: FriendNet;

	get #uuid() {
		return uuidOf(this.#player);
	}

	show(player: FriendNet, group: ButtonGroup, isDeleting: boolean) {
		const { roleBase, online, giveStatus } = player;
		const wasUngiven = this.#player && this.#uuid === roleBase.uuid && !this.#player.giveStatus;
		this.#player = player;
		this.head.show(roleBase);
		this.nameLabel.string = roleBase.name;
		this.powerCount.string = NumberText.numberFix(roleBase.zhandouli);
		this.statuLabel.string = presence(player);
		this.statuLabel.color = online ? colors.good : colors.pale;
		this.halo.active = !!online;
		this.gift.active = group === "receiveGiftNode";

		for (const node of this.groups.children) node.active = node.name === group;
		this.givingBtn.node.active = this.chatBtn.active = !isDeleting;
		this.deleteBtn.active = isDeleting;
		this.givingBtn.enabled = this.replyBtn.enabled = !giveStatus;
		this.notReplyBtn.isShut = FriendData.heartsLeft <= 0;
		const request = FriendData.asked.get(roleBase.uuid);
		this.addBtn.active = !request;
		this.waitBtn.active = !!request;
		this.waitBtn.get("label", Label).string = LangManager.getLang(request === "accepted" ? "已是好友" : "等待同意");

		if (wasUngiven && giveStatus && group === "myFriendNode")
			fly(this, { picture: HEART, from: this.givingBtn.node, to: this.head.node, count: 3, scatter: 36, size: 40 });
	}

	give() {
		this.#request(Msg.CG_FRIEND_SENDHEART);
	}

	collect() {
		this.#request(Msg.CG_FRIEND_GETHEART);
	}

	reply() {
		this.#request(Msg.CG_FRIEND_GETHEART, Msg.CG_FRIEND_SENDHEART);
	}

	chat() {
		PanelManager.preset("ChatPanel", { lastPanel: Panel.getParentPanel(this.node) });
		Msg.CG_CHAT_FRIEND_RECORD_ADD(this.#uuid);
		ChatData.addFriedlist(this.#player.roleBase);
	}

	unfriend() {
		// Remember the player, because the row may show another one when the dialog is confirmed.
		const { uuid, name } = this.#player.roleBase;
		AlertManege.confirm("确定删除好友{1}吗？", [name], () => Msg.CG_FRIEND_DEL(uuid));
	}

	agree() {
		this.#request(Msg.CG_FRIEND_AGREE);
	}

	refuse() {
		this.#request(Msg.CG_FRIEND_REFUSE);
	}

	forgive() {
		this.#request(Msg.CG_FRIEND_BLACK_DEL);
	}

	befriend() {
		this.#request(Msg.CG_FRIEND_ADD);
	}

	#request(...requests: ((uuid: string) => void)[]) {
		for (const request of requests) request(this.#uuid);
	}
}
