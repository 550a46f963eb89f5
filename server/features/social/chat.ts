/*
 * Turns chat requests into lines and hands them to `say`, which stores and delivers them
 * unchanged. Typed text therefore passes through `harmless` first, while links to items, duels and
 * reports are written by the server. Unread counts are settled at login, and cleared when the
 * player opens a public channel or the chat with a partner. Logging out marks the public lines as
 * seen, which is where the next login starts counting.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { commandIn } from "../../../assets/Script/configs/developerCommand";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { MAX_EMOJI, TOO_MANY_EMOJI } from "../../../assets/Script/configs/sharedNumbers";
import { PAOMA_ITEM } from "../../../assets/Script/net/NetData";
import { linkIn } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { TypedText } from "../../../assets/Script/utils/TypedText";
import { social, texts } from "../../../catalogue";
import { runCommand } from "../../commands";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { escapeLine, isValidName } from "../../text";
import { lastReplay } from "../battle/battles";
import { roleBase } from "../player/role";
import {
	Channel,
	chatOf,
	countMissed,
	forgetGuildChat,
	hasUnread,
	markSeen,
	privateRecord,
	publicRecord,
	putLast,
	repeatWhispers,
	replaysInChats,
	say,
	talkOf,
	unreadCounts,
} from "./chatLines";
import { sampleLines } from "./chatSamples";
import { duelLine, itemLine, reportLine } from "./chatShares";
import { otherPlayer, playerNamed, takeOut } from "./profile";

const Sent = { typed: 0, item: 7 };
const Shared = { battle: 0, report: 1 };
/** A message of this type is shown in the chat, but doesn't scroll over the screen. */
const QUIET_TIP = 1;
/** A mention: the only markup that a typed line may contain, at its start. Clients do send the misspelt tag. */
const MENTION = /^<color=#1B478F><u>@([^<]*)<\/u><\/clolor> /;
const rules = social.chat;

/**
 * Splits off a mention with a valid name and keeps its tags; with an invalid name the whole line
 * is treated as typed text. The limits apply to the typed part alone.
 */
function harmless(line: string) {
	const [found = "", name = ""] = MENTION.exec(line) ?? [];
	const mention = isValidName(name) ? found : "";
	// Control characters become spaces before the check for empty text, so a line of mere line
	// breaks is refused.
	const typed = line.slice(mention.length).replace(/\p{Cc}/gu, " ");
	demand(mention || typed.trim(), "不能发送空信息");
	demand([...typed].length <= rules.length, `最多输入{1}个字||${rules.length}`);
	demand(TypedText.findemjNum(typed) <= MAX_EMOJI, TOO_MANY_EMOJI);
	// Escaped last, so that the limits count what the player typed and not its replacements.
	return mention + escapeLine(typed);
}

function sendPartners(player: Player) {
	const partners = chatOf(player.role).partners.map((uuid) => roleBase(playerNamed(player, uuid).role));
	player.send(message("GC_CHAT_FRIEND_RECORD", partners));
}

const tips = texts.tips.map((msg) => PAOMA_ITEM.of({ msgType: QUIET_TIP, msg }));

export const chatFeature: Feature = {
	commands: { say: ["CHANNEL [COUNT]", sampleLines] },
	namedReplays: replaysInChats,
	dots: { [System.chat]: hasUnread },
	login(player) {
		// Must come before anything that calls `markSeen`, which would make the missed lines count
		// as seen.
		countMissed(player);
		player.send(message("GC_CHAT_TIPS", tips));
		repeatWhispers(player);
	},
	logout: markSeen,
	// The count belongs to the guild just left and would otherwise show up in the next one.
	leftGuild: ({ role }) => delete chatOf(role).unread[Channel.guild],
	guildDissolved: forgetGuildChat,
	rules: {
		CG_CHAT(player, channel, _empty, partner, line, kind) {
			// Checked first, so that in developer mode a command runs and isn't sent as a chat
			// line.
			const command = player.world.settings.developer && commandIn(line);
			if (command) return runCommand(player, command);
			demand(Object.values(Sent).includes(kind));
			// No partner is passed on, so a private item link goes to the partner whose chat was
			// opened last.
			if (kind === Sent.item) return say(player, channel, itemLine(player, line));
			const isPrivate = channel === Channel.private;
			demand(partner || !isPrivate, "请选择一个聊天对象");
			// For a guild line `say` would take `to` as a member whose guild gets the line, so the
			// client's partner is passed on for private lines alone.
			say(player, channel, harmless(line), isPrivate ? { to: partner } : {});
		},
		CG_CHAT_COMBAT_SHARE(player, channel, text, kind) {
			demand(Object.values(Shared).includes(kind));
			const isReport = kind === Shared.report;
			// A report is found by the id in the client's link, and a text without such a link
			// gives "". For a duel the text is ignored and the sender's own last replay is used.
			const replay = isReport ? (linkIn(text, "zhanbao")?.id ?? "") : lastReplay(player, CombatType.duel);
			say(player, channel, (isReport ? reportLine : duelLine)(player, replay), { replay });
			// Confirm with a toast, because the screen from which the player shares the fight may cover the chat.
			player.send(toast("分享成功"));
		},
		CG_CHAT_RECORD_QUERY(player, channel) {
			demand(Object.values<number>(Channel).includes(channel));
			// Deleted before the reply is built, so that the counts in it already show 0 for this
			// channel.
			delete chatOf(player.role).unread[channel];
			markSeen(player);
			player.send(message("GC_CHAT_RECORD_QUERY", publicRecord(player, channel), unreadCounts(player)));
		},

		CG_CHAT_FRIEND_RECORD_QUERY: sendPartners,
		CG_CHAT_FRIEND_RECORD_ADD(player, uuid) {
			putLast(player, otherPlayer(player, uuid));
			sendPartners(player);
		},
		CG_CHAT_FRIEND_RECORD_DEL(player, uuid) {
			const { partners, whispers } = chatOf(player.role);
			// `takeOut` removes the partner and also tells whether there was one.
			demand(takeOut(partners, uuid), "聊天对象不存在");
			delete whispers[uuid];
			// Otherwise a private line that names no partner would still go to the one just
			// removed.
			if (talkOf(player).partner === uuid) talkOf(player).partner = "";
			sendPartners(player);
		},
		CG_CHAT_FRIEND_RECORD_BY_FRIEND(player, uuid) {
			player.send(message("GC_CHAT_FRIEND_RECORD_BY_FRIEND", privateRecord(player, otherPlayer(player, uuid))));
			// Later private lines without a named partner go to this player. The unread count is
			// cleared for this writer alone.
			talkOf(player).partner = uuid;
			delete chatOf(player.role).whispers[uuid];
		},
	},
};
