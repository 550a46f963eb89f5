/*
 * Answers the mail screen: lists mails in pages, opens them, hands out their goods and deletes
 * them. Everything works on the player's `mailbox`, except the notice, which is built when needed
 * and never stored. Claiming goes through `claim`, which can itself add a mail for goods that
 * don't fit, so the handlers send the list again where it may have changed.
 */
import { GUIDE_HERO } from "../../../assets/Script/configs/sharedNumbers";
import { MailNet } from "../../../assets/Script/net/NetData";
import { social, texts } from "../../../catalogue";
import { HOUR } from "../../calendar";
import { createPacker, type Mail, mailbox, mailRest, sendMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { summed } from "../../summed";
import { reward } from "../items/goods";
import { rewardList } from "../items/itemData";

const Kind = { mail: 1, notice: 2 };
const A_PAGE = 50;
const NOTICE_ID = "notice";
const SAMPLE_GOODS = [101, 102, 111, 112, 117, 118, 201, 203, 20101, 1000004];

/**
 * A new object for each call, already read and claimed, so it never counts as open.
 */
const noticeOf = ({ world }: Player): Mail => ({
	uuid: NOTICE_ID,
	subject: "公告",
	sender: "系统",
	body: texts.notice,
	goods: [],
	time: world.born,
	isRead: true,
	isClaimed: true,
});

// Sends the subject as `senderName`, because the list shows that as the row's title.
const mailNet = ({ uuid, subject, time, isRead, isClaimed, goods }: Mail, type: number) =>
	MailNet.of({
		uuid,
		type,
		senderName: subject,
		sendTime: time,
		head: GUIDE_HERO,
		read: Number(isRead),
		get: Number(isClaimed),
		flag: Number(goods.length > 0),
	});

const isDone = ({ isRead, isClaimed }: Mail) => isRead && isClaimed;

function sendPages(player: Player, kind: number) {
	const mails = kind === Kind.notice ? [noticeOf(player)] : mailbox(player).mails;
	// An empty mailbox still gives one page, so the client gets an answer marked as the last. With
	// 120 mails, there are pages of 50, 50 and 20.
	const pages = Math.max(1, Math.ceil(mails.length / A_PAGE));
	for (let page = 1; page <= pages; page++) {
		const rows = mails.slice((page - 1) * A_PAGE, page * A_PAGE).map((mail) => mailNet(mail, kind));
		// The final value concerns the whole list, not this page: it is 1 as long as some mail is
		// unread or unclaimed.
		player.send(message("GC_MAIL_QUERY", Number(page === pages), rows, Number(!mails.every(isDone))));
	}
}

function mailNamed(player: Player, uuid: string) {
	const mail = mailbox(player).mails.find((mail) => mail.uuid === uuid);
	demand(mail, "邮件不存在");
	return mail;
}

/**
 * Claims the goods of these mails. What doesn't fit into the bags comes in a new mail. A mail of which nothing fits
 * stays unclaimed.
 */
function claim(player: Player, mails: Mail[]) {
	const open = mails.filter(({ isClaimed }) => !isClaimed);
	demand(open.length > 0, "没有可领取的附件");
	const pack = createPacker(player);
	const loads = open.map((mail) => ({ mail, ...pack(mail.goods) }));
	// Leaves out only mails with goods of which nothing fits; a mail without goods counts as
	// taken. If one mail fits, one fits partly and one not at all, the first two are taken and the
	// third stays as it was.
	const taken = loads.filter(({ fitting, rest }) => fitting.length > 0 || rest.length === 0);
	const [full = ""] = loads.flatMap((load) => load.full || []);
	// Nothing has been changed up to here, so a refusal leaves all mails as they were.
	demand(taken.length > 0, full);
	// The mail keeps only the goods that were handed out. The remainder moves to the new mail
	// below, so it can't be claimed twice.
	for (const { mail, fitting: goods } of taken) Object.assign(mail, { goods, isRead: true, isClaimed: true });
	reward(player, summed(taken.flatMap(({ fitting }) => fitting)));
	const rest = summed(taken.flatMap((load) => load.rest));
	const left = loads.length - taken.length;
	// The remainders of all mails travel together in one mail. The toast about unclaimed mails
	// appears only if no such mail is sent.
	if (rest.length > 0) mailRest(player, rest, full);
	else if (left > 0) player.send(toast(`{1}，还有{2}封邮件没有领取||${full}||${left}`));
}

export const sendWelcome = (player: Player) => sendMail(player, social.welcome);

/** Handles the requests of the mail screen. `sendMail` delivers the mails. */
export const lettersFeature: Feature = {
	rules: {
		// Every kind other than the notice is treated as the ordinary mailbox.
		CG_MAIL_QUERY: (player, kind) => sendPages(player, kind === Kind.notice ? kind : Kind.mail),
		CG_MAIL_READ(player, uuid) {
			const mail = uuid === NOTICE_ID ? noticeOf(player) : mailNamed(player, uuid);
			// For a mail, this changes the stored object; for the notice, only the temporary one.
			mail.isRead = true;
			player.send(message("GC_MAIL_READ", uuid, "", mail.body, rewardList(mail.goods), mail.subject, 0, "", 0, 0));
		},
		CG_MAIL_GET(player, uuid) {
			// Remembers the number, not the array, because `claim` may add a mail. If the box has
			// grown, the client needs the list again.
			const { length } = mailbox(player).mails;
			claim(player, [mailNamed(player, uuid)]);
			player.send(message("GC_MAIL_GET", uuid));
			if (mailbox(player).mails.length > length) sendPages(player, Kind.mail);
		},
		CG_MAIL_ALL_GET(player) {
			claim(player, mailbox(player).mails);
			sendPages(player, Kind.mail);
		},
		CG_MAIL_DEL(player, uuid) {
			const box = mailbox(player);
			// One mail can be deleted unread once it is claimed, while deleting all removes only
			// those that are also read.
			demand(mailNamed(player, uuid).isClaimed, "请先领取附件");
			box.mails = box.mails.filter((mail) => mail.uuid !== uuid);
			player.send(message("GC_MAIL_DEL", uuid));
		},
		CG_MAIL_ALL_DEL(player) {
			const box = mailbox(player);
			box.mails = box.mails.filter((mail) => !isDone(mail));
			player.send(message("GC_MAIL_ALL_DEL", ""));
		},
	},
	commands: {
		mail: [
			"[COUNT] [ITEMS]",
			(player, mails = 1, items = 2) => {
				const goods = SAMPLE_GOODS.slice(0, within(items, 0, SAMPLE_GOODS.length)).map((id) => [id, 2]);
				for (let left = within(mails, 1, 200); left > 0; left--) {
					sendMail(player, { subject: `第{1}封信||${left}`, body: player.pick(texts.tips), goods });
					// Relies on the newest mail being first in the box. Sets the times 5 hours
					// apart: letter 3 goes back 10 hours, and letter 25 starts again at 0.
					mailbox(player).mails[0].time -= ((left - 1) % 24) * 5 * HOUR;
				}
			},
		],
	},
};
