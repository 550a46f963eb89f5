import { System } from "../../assets/Script/configs/SystemDefine";
import { heroes, items, type Pairs } from "../../catalogue";
import { DAY, daily } from "../calendar";
import type { Feature } from "../Feature";
import { heroRoom } from "../features/heroes/heroes";
import { BAG_FULL, pieceRoom } from "../features/items/bag";
import { gain } from "../features/items/goods";
import { toast } from "../message";
import type { Player } from "../Player";
import { summed } from "../summed";
import { roleState } from "../world/state";

/**
 * How long a mail is kept, in seconds. The time starts at the first login after the mail came, so that nobody loses a
 * mail before he could read it.
 */
export const LETTER_LASTS = 7 * DAY;
const CLAIMED_IN_PART = "过期邮件里还没有领取的奖励，放得下的已经自动为您领取，其余的在另一封邮件里。";

/** The texts of a letter are sent as they are, so escape what a player has typed. */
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
	/** When the mail expires. Unset until the player's next login. */
	lapses?: number;
}

const mailboxOf = roleState("mail", () => ({ mails: [] as Mail[] }), {
	migrate({ mails }, keepKnown) {
		for (const mail of mails) mail.goods = keepKnown(mail.goods, ([id]) => items.find(id) ?? heroes.find(id));
	},
});

/** For reading and changing. The newest mail comes first. */
export const mailbox = ({ role }: Player) => mailboxOf(role);

export function sendMail(to: Player, { subject, body, sender = "系统", goods = [] }: Letter) {
	// Send no mail to computer-controlled players, because they don't read it, and a board may pay up to two hundred of
	// them.
	if (to.isComputed) return;
	const state = { uuid: to.newUuid(), time: to.now, isRead: false, isClaimed: goods.length === 0 };
	mailbox(to).mails.unshift({ subject, body, sender, goods, ...state });
}

/**
 * Sends a mail. If the player hasn't logged in since the last one with the same subject, and hasn't read it, both
 * become one.
 */
export function sendOrMerge(to: Player, letter: Letter) {
	const { mails } = mailbox(to);
	const at = mails.findIndex((mail) => mail.subject === letter.subject && !mail.lapses && !mail.isRead);
	const [unseen] = at < 0 ? [] : mails.splice(at, 1);
	sendMail(to, { ...letter, goods: summed([...(unseen?.goods ?? []), ...(letter.goods ?? [])]) });
	// Keep the uuid of the earlier mail, because the player's mail screen may still list that one.
	if (unseen) mails[0].uuid = unseen.uuid;
}

function lapse(player: Player) {
	const box = mailbox(player);
	const old = box.mails.filter(({ lapses = Infinity }) => lapses <= player.now);
	if (old.length === 0) return;
	box.mails = box.mails.filter((mail) => !old.includes(mail));
	const goods = summed(old.flatMap((mail) => (mail.isClaimed ? [] : mail.goods)));
	if (goods.length === 0) return;
	const { fitting, rest } = gainOrMail(player, goods);
	if (fitting.length === 0) return;
	const body = rest.length > 0 ? CLAIMED_IN_PART : "过期邮件里还没有领取的奖励，已经自动为您领取。";
	sendMail(player, { subject: "邮件已过期", body });
}

/** Informs a player by a toast, or by mail if he is offline. */
export function toastOrMail(player: Player, subject: string, text: string) {
	if (player.isOnline) player.send(toast(text));
	else sendMail(player, { subject, body: text });
}

/** Gives rewards that must never be refused: what the bags have no room for is mailed. */
export function gainOrMail(player: Player, goods: Pairs) {
	const { fitting, rest, full } = createPacker(player)(goods);
	gain(player, fitting);
	if (rest.length > 0) mailRest(player, rest, full);
	return { fitting, rest };
}

/**
 * Mails the goods for which the bags have no room, and tells the player so. `full` is a text that says which bag is
 * full.
 */
export function mailRest(player: Player, goods: Pairs, full: string) {
	sendMail(player, { subject: full, body: "这些奖励放不下了，请整理背包后领取。", goods });
	player.send(toast(`{1}，放不下的奖励已寄到邮箱||${full}`));
}

function bagFor({ role }: Player, id: number) {
	const kind = items.find(id)?.kind;
	if (!kind) return { room: heroRoom(role), full: "英雄背包已满" };
	if (kind === "equip" || kind === "rune") return { room: pieceRoom(role, kind), full: BAG_FULL[kind] };
	return { room: Infinity, full: "" };
}

/**
 * Returns a function that divides goods into those that fit into the player's bags and the rest. Each call takes the
 * goods of the earlier calls into account. It changes nothing in the bags.
 */
export function createPacker(player: Player) {
	const packed: Record<string, number> = {};
	return (goods: Pairs) => {
		const load = { fitting: [] as number[][], rest: [] as number[][], full: "" };
		for (const [id, count] of goods) {
			const { room, full } = bagFor(player, id);
			const before = packed[full] ?? 0;
			const fits = Math.min(count, Math.max(0, room - before));
			packed[full] = before + fits;
			if (fits > 0) load.fitting.push([id, fits]);
			if (fits === count) continue;
			load.rest.push([id, count - fits]);
			load.full = full;
		}
		return load;
	};
}

export const mailFeature: Feature = {
	dots: { [System.mail]: (player) => mailboxOf.peek(player).mails.some((mail) => !(mail.isRead && mail.isClaimed)) },
	calendar: [{ name: "old letters lapse", when: daily(0), role: lapse }],
	login(player) {
		for (const mail of mailbox(player).mails) mail.lapses ??= player.now + LETTER_LASTS;
	},
};
