import { System } from "../../assets/Script/configs/SystemDefine";
import { heroes, items, type Pairs } from "../../catalogue";
import { DAY } from "../calendar";
import type { Feature } from "../Feature";
import { heroRoom } from "../features/heroes/heroes";
import { pieceRoom } from "../features/items/bag";
import { gain } from "../features/items/goods";
import { toast } from "../message";
import type { Player } from "../Player";
import { roleState } from "../world/state";

const LASTS = 7 * DAY;

/** Its texts go to the client as they stand: what a player typed must have been made harmless. */
export interface Letter {
	subject: string;
	body: string;
	sender?: string;
	goods?: Pairs;
}

export interface Mail extends Required<Letter> {
	uuid: string;
	time: number;
	isRead: boolean;
	/** True from the start for a mail without goods. */
	isClaimed: boolean;
}

const mailboxOf = roleState("mail", () => ({ mails: [] as Mail[] }), {
	mend({ mails }, sift) {
		for (const mail of mails) mail.goods = sift(mail.goods, ([id]) => items.find(id) ?? heroes.find(id));
	},
});

const isKept = ({ now }: Player, { time }: { time: number }) => now < time + LASTS;

/** The mails that have not lapsed, newest first: to read and to change. */
export function mailbox(player: Player) {
	const box = mailboxOf(player.role);
	box.mails = box.mails.filter((mail) => isKept(player, mail));
	return box;
}

export function sendMail(to: Player, { subject, body, sender = "系统", goods = [] }: Letter) {
	// Nobody would open it, and each board would write to two hundred of them.
	if (to.isComputed) return;
	const state = { uuid: to.newUuid(), time: to.now, isRead: false, isClaimed: goods.length === 0 };
	mailbox(to).mails.unshift({ subject, body, sender, goods, ...state });
}

/** For pay that must never be refused: what the bags have no room for comes by mail. */
export function gainOrMail(player: Player, goods: Pairs) {
	const rest: number[][] = [];
	for (const [id, count] of goods) {
		const fits = Math.min(count, Math.max(0, roomFor(player, id)));
		gain(player, [[id, fits]]);
		if (fits < count) rest.push([id, count - fits]);
	}
	if (rest.length === 0) return;
	sendMail(player, { subject: "背包已满", body: "这些奖励放不下了，请整理背包后领取。", goods: rest });
	player.send(toast("背包已满，放不下的奖励已寄到邮箱"));
}

function roomFor({ role }: Player, id: number) {
	const kind = items.find(id)?.kind;
	if (!kind) return heroRoom(role);
	return kind === "equip" || kind === "rune" ? pieceRoom(role, kind) : Infinity;
}

export const mailFeature: Feature = {
	dots: {
		[System.mail]: (player) =>
			mailboxOf.peek(player).mails.some((mail) => isKept(player, mail) && !(mail.isRead && mail.isClaimed)),
	},
};
