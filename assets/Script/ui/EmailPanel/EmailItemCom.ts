import { Label, Node, Sprite, View } from "#engine";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import type { MailNet } from "../../net/NetData";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { Emailcontro, isDone } from "./Emailcontro";

export const ageOf = ({ sendTime }: MailNet) =>
	TimeText.toClockHMSBeforeForFriend(Math.max(1, ServerClock.now - sendTime));

function envelopeOf(mail: MailNet) {
	if (isDone(mail)) return "image/icon/open-mailbox-with-lowered-flag";
	return mail.read ? "image/icon/envelope" : "image/icon/love-letter";
}

export class EmailItemCom extends View({
	youjianName: Label,
	youjianTime: Label,
	envelope: Sprite,
	unread: Node,
	claimed: Node,
	youjianBg: Node,
	youjianselect: Node,
	youjianReadStatus: Node,
	youjianReceive: Node,
}) {
	#uuid = "";

	show(mail: MailNet) {
		this.#uuid = mail.uuid;
		this.youjianName.string = mail.senderName;
		this.youjianTime.string = ageOf(mail);
		this.envelope.path = envelopeOf(mail);
		this.youjianselect.active = mail === Emailcontro.selected;
		this.youjianBg.active = isDone(mail) && !this.youjianselect.active;
		this.youjianReadStatus.active = !isDone(mail);
		this.unread.active = !mail.read;
		this.youjianReceive.active = !!mail.flag && !mail.get;
		this.claimed.active = !!mail.flag && !!mail.get;
	}

	clickMail() {
		MySoundManager.playUISound("page");
		Msg.CG_MAIL_READ(this.#uuid);
	}
}
