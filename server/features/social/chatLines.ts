// Delivers chat lines and stores them.
import { CHAT_ITEM, CHAT_NOT_READ } from "../../../assets/Script/net/NetData";
import type { Translate } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { social } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState, sessionState, sharedState } from "../../world/state";
import type { World } from "../../world/World";
import { membershipOf } from "../guild/state";
import { roleBase, SERVER_NAME } from "../player/role";
import { hasBlacklisted, hasSet, otherPlayer, playerNamed, Setting, shownVip, takeOut } from "./profile";

export const Channel = { world: 1, system: 2, guild: 3, private: 4, crossServer: 5 } as const;
const PUBLIC: number[] = [Channel.world, Channel.guild, Channel.crossServer];
const rules = social.chat;

export interface Line {
	from: string;
	msg: string;
	time: number;
	replay: string;
}

/**
 * The last lines of each channel, guild and private chat. `total` also counts the lines that have been deleted since.
 */
const histories = sharedState<{ lines: Line[]; total: number }>("chats");
export const chatOf = roleState("chat", () => ({
	/** The uuids of the player's private chat partners, the latest one last. */
	partners: [] as string[],
	/** The number of unread lines in each public channel, as counted at the last login. */
	unread: {} as Record<number, number | undefined>,
	/** The number of unread private lines, by the uuid of who wrote them. The latest writer comes last. */
	whispers: {} as Record<string, number | undefined>,
	/**
	 * The `total` of each public channel's history when the player last logged in, logged out or opened a channel. The
	 * keys are the ids of the histories.
	 */
	seen: {} as Record<string, number | undefined>,
}));
/** The partner whose private chat was opened last. */
export const talkOf = sessionState("private chat", () => ({ partner: "" }));

const guildOf = (player: Player) => membershipOf.peek(player).guild;
const guildHistory = (guildId: string) => `${Channel.guild}/${guildId}`;
const publicId = (player: Player, channel: number) =>
	channel === Channel.guild ? guildHistory(guildOf(player)) : `${channel}`;
const privateId = (one: Player, other: Player) => [Channel.private, ...[one.uuid, other.uuid].sort()].join("/");

/**
 * Builds a text with placeholders for the words that each client translates. `values` belong to a text that the caller
 * puts in front, so they are numbered first.
 */
export function worded(build: (translate: Translate) => string, values: (string | number)[] = []) {
	const words = [...values];
	const text = build((word) => `{${words.push(word)}}`);
	return [text, ...words].join("||");
}

function itemsOf(player: Player, channel: number, lines: readonly Line[]) {
	const senders = new Map(
		[...new Set(lines.map(({ from }) => from))].map((uuid) => {
			const { role } = playerNamed(player, uuid);
			return [uuid, { vipLv: shownVip(role), roleBase: roleBase(role), svrName: SERVER_NAME }];
		}),
	);
	return lines.map(({ from, msg, time, replay }) =>
		CHAT_ITEM.of({ msgType: channel, msg, sendTime: time, videoUuid: replay, ...senders.get(from) }),
	);
}

const linesIn = (world: World, id: string) => histories.peek(world, id)?.lines ?? [];

export const publicRecord = (player: Player, channel: number) =>
	itemsOf(player, channel, PUBLIC.includes(channel) ? linesIn(player.world, publicId(player, channel)) : []);

export const privateRecord = (player: Player, other: Player) =>
	itemsOf(player, Channel.private, linesIn(player.world, privateId(player, other)));

export const forgetGuildChat = (world: World, guildId: string) => histories.remove(world, guildHistory(guildId));

export const replaysInChats = (world: World) =>
	histories.ids(world).flatMap((id) => linesIn(world, id).flatMap(({ replay }) => replay || []));

const whispersTo = (player: Player) =>
	Object.entries(chatOf.peek(player).whispers).flatMap(([uuid, count = 0]) => {
		const writer = playerNamed(player, uuid);
		return hasBlacklisted(player, writer) ? [] : { writer, count };
	});

function unreadIn(player: Player, channel: number) {
	const lines = whispersTo(player).reduce((sum, { count }) => sum + count, 0);
	return Math.min(rules.unread, channel === Channel.private ? lines : (chatOf.peek(player).unread[channel] ?? 0));
}

export const unreadCounts = (player: Player) =>
	Object.values(Channel).map((msgType) => CHAT_NOT_READ.of({ msgType, notRead: unreadIn(player, msgType) }));

export const hasUnread = (player: Player) => Object.values(Channel).some((channel) => unreadIn(player, channel) > 0);

/** Sends the last unread private line of each writer, because the unread counts don't say who has written. */
export function repeatWhispers(player: Player) {
	for (const { writer } of whispersTo(player)) {
		const last = linesIn(player.world, privateId(player, writer)).findLast(({ from }) => from === writer.uuid);
		if (last) player.send(message("GC_CHAT", itemsOf(player, Channel.private, [last])[0]));
	}
}

const totalOf = (player: Player, channel: number) =>
	histories.peek(player.world, publicId(player, channel))?.total ?? 0;

export function markSeen(player: Player) {
	chatOf(player.role).seen = Object.fromEntries(PUBLIC.map((one) => [publicId(player, one), totalOf(player, one)]));
}

/**
 * Counts the public lines since the player was last online. Called at the login, so that a new line needn't change the
 * roles of offline players.
 */
export function countMissed(player: Player) {
	for (const channel of PUBLIC) {
		const seen = chatOf(player.role).seen[publicId(player, channel)];
		const { unread } = chatOf(player.role);
		if (seen !== undefined) unread[channel] = (unread[channel] ?? 0) + totalOf(player, channel) - seen;
	}
	markSeen(player);
}

export function putLast({ role }: Player, partner: Player) {
	const { partners, whispers } = chatOf(role);
	takeOut(partners, partner.uuid);
	partners.push(partner.uuid);
	for (const uuid of partners.splice(0, partners.length - rules.partners)) delete whispers[uuid];
}

function addWhisper({ role }: Player, writer: Player) {
	const { whispers } = chatOf(role);
	const count = (whispers[writer.uuid] ?? 0) + 1;
	delete whispers[writer.uuid];
	whispers[writer.uuid] = count;
}

function deliver(speaker: Player, channel: number, id: string, listeners: Player[], msg: string, replay: string) {
	const { world } = speaker;
	const history = histories.find(world, id) ?? histories.set(world, id, { lines: [], total: 0 });
	const line = { from: speaker.uuid, msg, time: world.now, replay };
	history.total++;
	if (history.lines.push(line) > rules.history) history.lines.shift();
	const frame = message("GC_CHAT", itemsOf(speaker, channel, [line])[0]);
	for (const listener of listeners) listener.send(frame);
}

export interface Saying {
	/**
	 * A player's uuid. A private line goes to that player, by default to the partner in `talkOf`. A guild line goes to
	 * that player's guild, by default to the speaker's own.
	 */
	to?: string;
	replay?: string;
}

/** `msg` is sent unchanged, so text from a client must have been escaped before. */
export function say(speaker: Player, channel: number, msg: string, { to, replay = "" }: Saying = {}) {
	if (channel === Channel.private) return whisper(speaker, to || talkOf(speaker).partner, msg, replay);
	demand(channel !== Channel.system, "系统频道无法发言");
	demand(PUBLIC.includes(channel));
	const member = to ? playerNamed(speaker, to) : speaker;
	demand(channel !== Channel.guild || guildOf(member), "您当前还未加入公会");
	const id = publicId(member, channel);
	const listeners = [...speaker.world.online].filter((listener) => publicId(listener, channel) === id);
	deliver(speaker, channel, id, listeners, msg, replay);
}

function whisper(speaker: Player, uuid: string, msg: string, replay: string) {
	demand(uuid, "请选择一个聊天对象");
	const partner = otherPlayer(speaker, uuid);
	// Refuse if one of the two players could not receive the other's lines.
	demand(!hasSet(speaker.role, Setting.blocksPrivateChat), "您已屏蔽私聊信息，请先在系统设置中关闭");
	demand(!hasBlacklisted(speaker, partner), "对方在您的黑名单中");
	demand(!hasSet(partner.role, Setting.blocksPrivateChat), "对方已屏蔽私聊");
	demand(!hasBlacklisted(partner, speaker), "对方拒收了您的消息");
	putLast(speaker, partner);
	putLast(partner, speaker);
	addWhisper(partner, speaker);
	deliver(speaker, Channel.private, privateId(speaker, partner), [speaker, partner], msg, replay);
}
