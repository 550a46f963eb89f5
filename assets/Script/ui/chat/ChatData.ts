import { escapeRich } from "#engine/markup";
import { Timer } from "#engine/time";
import { RequestTracker } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { CHAT_ITEM, CHAT_NOT_READ, PAOMA_ITEM, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import {
	fightText,
	heroLink,
	type LinkedHero,
	mentions,
	rallyText,
	recruitingLink,
	recruitingWords,
} from "./ChatLinkRules";
import { DraftData, type Place } from "./DraftData";
import { FriendConstant } from "./FriendConstant";

/** A player's message, or an announcement or tip of the server. */
export type ChatEntry = CHAT_ITEM | PAOMA_ITEM;

export const ChatType = { WORLD: 1, SYSTEM: 2, UNION: 3, FRIEND: 4, MIDDLE: 5 } as const;
/** The channels in the order of the tabs. */
export const chatTypearr: number[] = [
	ChatType.MIDDLE,
	ChatType.WORLD,
	ChatType.UNION,
	ChatType.FRIEND,
	ChatType.SYSTEM,
];

/** The channels in which the player can share something, by the names of their buttons in `ShareChannelsPre`. */
export const shareChannels = { btnKuaiFu: ChatType.MIDDLE, btnWorld: ChatType.WORLD, btnGonghui: ChatType.UNION };
export const PaomaType = { TIPS: 1, BROAD: 2, TRIGGER: 3, ACTIVITY: 4, WARN: 5 } as const;

export const CHANNEL_LIMIT = 60;
const STRIP_LIMIT = 3;
/** In milliseconds. A tap this soon after an automatic change of the channel was aimed at the previous one. */
const REACTION_TIME = 350;
const Shared = { battle: 0, report: 1 };

const isSame = (one: CHAT_ITEM, other: CHAT_ITEM) =>
	one.msgType === other.msgType && one.sendTime === other.sendTime && one.msg === other.msg;

export const senderOf = (entry: ChatEntry) => ("roleBase" in entry ? entry.roleBase : undefined);

/** Adds an entry. If the list then has more than `limit` entries, drops the oldest one. */
function append(list: ChatEntry[], entry: ChatEntry, limit: number) {
	if (list.push(entry) > limit) list.shift();
}

export const ChatData = store(() => ({
	/** The messages by channel, oldest first. */
	chatTypeObj: new Map<number, ChatEntry[]>(),
	/** The messages in the town's chat strip, oldest first. */
	mainChatlist: [] as ChatEntry[],
	/** The server's tips. From time to time, one of them is added to the system channel. */
	paomas: [] as PAOMA_ITEM[],
	index: 0,

	/** The partners of private chats, the latest first. */
	chatFriendList: [] as RoleBase[],
	chatHeroUuid: "",
	/** The partner that the player has added last, until the server's list includes him. */
	newPartner: undefined as RoleBase | undefined,
	/**
	 * Private messages that the player hasn't seen yet, by the sender's uuid. The sender who has written last comes
	 * last.
	 */
	unseen: new Map<string, CHAT_ITEM[]>(),
	/**
	 * Whether the player has chosen a channel or partner, or has begun to write. The channel then no longer changes by
	 * itself.
	 */
	hasChosen: false,
	/** The channel before the last automatic change, and the time of that change. */
	previous: { channel: 0, at: -Infinity },

	/** The server's number of unread messages for each channel. */
	notReads: [] as CHAT_NOT_READ[],
	/** By channel: how many messages have arrived while the screen showed another channel. */
	chatNodread: new Map<number, number>(),
	/** Incremented whenever earlier messages have been loaded, so that the chat screen notices it. */
	histories: 0,
	/** Whether the earlier messages have arrived since the last change of the channel. */
	isAnswered: false,

	/**
	 * The channel that the chat screen shows. Set it to `ChatType.FRIEND` before the screen opens to show the private
	 * messages.
	 */
	chatType: ChatType.WORLD as number,
	isOpen: false,
	/**
	 * How many messages have arrived on the shown channel since its list was last scrolled to the end. Messages on the
	 * private channel aren't counted.
	 */
	noChatlength: 0,
	/**
	 * The first message that has mentioned the player on the shown channel. Unset once he has tapped or closed the
	 * reminder.
	 */
	tixingItem: undefined as CHAT_ITEM | undefined,
	lastOwn: undefined as CHAT_ITEM | undefined,

	getContents(channel: number) {
		const list = this.chatTypeObj.get(channel) ?? [];
		this.chatTypeObj.set(channel, list);
		return list;
	},

	forget(channel: number) {
		this.chatTypeObj.delete(channel);
		this.chatNodread.delete(channel);
		this.notReads = this.notReads.filter(({ msgType }) => msgType !== channel);
		// Keep the server's announcements, because their `msgType` isn't a channel.
		this.mainChatlist = this.mainChatlist.filter((entry) => !senderOf(entry) || entry.msgType !== channel);
		this.changed.emit();
	},

	getonefried(uuid: string) {
		return this.chatFriendList.find((role) => role.uuid === uuid);
	},

	get partner(): RoleBase | undefined {
		return this.getonefried(this.chatHeroUuid);
	},

	/** Returns the entries without those of blacklisted players. */
	withoutBlocked<Entry extends ChatEntry>(entries: Entry[]): Entry[] {
		return entries.filter((entry) => !FriendConstant.isBlack(senderOf(entry)?.uuid ?? ""));
	},

	/**
	 * The messages between the player and the selected partner. The private messages of all partners are in one list.
	 */
	get conversation(): ChatEntry[] {
		const speakers = this.partner ? [Hero.uuid, this.chatHeroUuid] : [];
		const lines = this.withoutBlocked(this.getContents(ChatType.FRIEND));
		return lines.filter((line) => speakers.includes(senderOf(line)?.uuid ?? ""));
	},

	get mention(): CHAT_ITEM | undefined {
		return this.withoutBlocked(this.tixingItem ? [this.tixingItem] : [])[0];
	},

	getNotRead(channel: number) {
		return this.notReads.find(({ msgType }) => msgType === channel)?.notRead ?? 0;
	},

	getFristNotread(): number {
		return chatTypearr.find((channel) => this.getNotRead(channel) > 0) ?? -1;
	},

	badgeOf(channel: number): number {
		if (channel === this.chatType) return 0;
		if (channel !== ChatType.FRIEND) return this.getNotRead(channel) + (this.chatNodread.get(channel) ?? 0);
		// Don't add the two counts, because both can include the same messages.
		return Math.max(this.getNotRead(channel), this.unreadCount);
	},

	/** The uuids of the senders whose private messages the player hasn't seen yet, without blacklisted players. */
	get unreadSenders(): string[] {
		return [...this.unseen.keys()].filter((uuid) => !FriendConstant.isBlack(uuid));
	},

	get unreadCount(): number {
		return this.unreadSenders.reduce((sum, uuid) => sum + (this.unseen.get(uuid)?.length ?? 0), 0);
	},

	/** Whether there are messages that haven't been shown yet. */
	get isWaiting(): boolean {
		return this.unreadCount > 0 || chatTypearr.some((channel) => this.badgeOf(channel) > 0);
	},

	get place(): Place {
		return { channel: this.chatType, partner: this.chatType === ChatType.FRIEND ? this.chatHeroUuid : "" };
	},

	isReachable({ channel, partner }: Place) {
		return channel !== ChatType.FRIEND || !!this.getonefried(partner);
	},

	clearlastMsgnotread() {
		for (const count of this.notReads) if (count.msgType === this.chatType) count.notRead = 0;
	},

	/**
	 * Called when the chat screen opens. Keeps the private channel if it is the current one, and otherwise switches to
	 * the world channel.
	 */
	begin() {
		this.isOpen = true;
		if (this.chatType !== ChatType.FRIEND) return this.turnTo(ChatType.WORLD);
		// Send this request too, because only its answer has the unread counts of the other channels.
		this.requestHistory(ChatType.FRIEND);
		this.turnTo(ChatType.FRIEND, !this.hasChosen);
	},

	/** Switches to a channel with unread messages, unless `hasChosen` is true. */
	moveOn(channel: number) {
		if (this.hasChosen) return;
		this.previous = { channel: this.chatType, at: Timer.currentTime };
		this.turnTo(channel);
	},

	/**
	 * Called when the player begins to write or taps the emoji button. If the channel has changed by itself just
	 * before, returns to the one he aimed at.
	 */
	settle() {
		const isTurned = !this.hasChosen && Timer.currentTime < this.previous.at + REACTION_TIME;
		this.hasChosen = true;
		if (isTurned) this.turnTo(this.previous.channel);
	},

	end() {
		this.isOpen = this.hasChosen = false;
		this.changed.emit();
	},

	/**
	 * Switches to a channel and requests its messages. On the private channel, `seeksWriter` selects the partner with
	 * the newest unseen message.
	 */
	turnTo(channel: number, seeksWriter = true) {
		const writer = this.unreadSenders.at(-1);
		if (channel === ChatType.FRIEND && seeksWriter && writer) this.choosePartner(writer);
		this.chatType = channel;
		this.chatNodread.delete(channel);
		this.isAnswered = false;
		this.noChatlength = 0;
		this.tixingItem = undefined;
		if (channel === ChatType.FRIEND) this.requestPartners();
		else this.requestHistory(channel);
		this.changed.emit();
	},

	requestHistory(channel: number) {
		Msg.CG_CHAT_RECORD_QUERY(channel);
	},

	/** Requests the partners, and the conversation with the selected one. */
	requestPartners() {
		Msg.CG_CHAT_FRIEND_RECORD_QUERY();
		if (this.chatHeroUuid) this.requestTalk();
	},

	/**
	 * Requests the conversation with the selected partner. From then on, the server also sends him the links that the
	 * player shares on the private channel, because their requests name no partner.
	 */
	requestTalk() {
		Msg.CG_CHAT_FRIEND_RECORD_BY_FRIEND(this.chatHeroUuid);
	},

	GC_CHAT(item: CHAT_ITEM) {
		const { msgType, roleBase } = item;
		if (FriendConstant.isBlack(roleBase.uuid)) return;
		// Ignore a repeated message. After a login, the server sends the last unread message of each sender again.
		if (this.unseen.get(roleBase.uuid)?.some((line) => isSame(item, line))) return;
		append(this.mainChatlist, item, STRIP_LIMIT);
		const isOwn = roleBase.uuid === Hero.uuid;
		const partner = isOwn ? DraftData.takeSent(msgType, item.msg)?.partner : "";
		// Don't add the player's message if he has sent it to another partner than the selected one.
		if (!partner || partner === this.chatHeroUuid) append(this.getContents(msgType), item, CHANNEL_LIMIT);
		if (!isOwn && msgType === ChatType.FRIEND) this.noteWhisper(item);
		if (this.isOpen) this.notice(item);
		this.changed.emit();
	},

	noteWhisper(item: CHAT_ITEM) {
		const writer = item.roleBase.uuid;
		const lines = this.unseen.get(writer) ?? [];
		this.unseen.delete(writer);
		const isShown = this.isOpen && this.chatType === ChatType.FRIEND && writer === this.chatHeroUuid;
		if (!isShown) this.unseen.set(writer, [...lines, item]);
	},

	notice(item: CHAT_ITEM) {
		const { msgType } = item;
		if (item.roleBase.uuid === Hero.uuid) this.lastOwn = item;
		if (msgType !== this.chatType) this.chatNodread.set(msgType, (this.chatNodread.get(msgType) ?? 0) + 1);
		else if (msgType === ChatType.FRIEND) this.requestPartners();
		else if (item !== this.lastOwn) {
			this.noChatlength++;
			if (mentions(item.msg, Hero.roleBase.name)) this.tixingItem = this.mention ?? item;
		}
	},

	GC_CHAT_RECORD_QUERY(items: CHAT_ITEM[], notReads: CHAT_NOT_READ[]) {
		this.notReads = notReads;
		const channel = RequestTracker.takeAnswered("CG_CHAT_RECORD_QUERY")?.values[0] ?? this.chatType;
		// If the answer is late or for the private channel, use only its unread counts. The messages of a private
		// conversation arrive in another answer.
		if (channel !== this.chatType || channel === ChatType.FRIEND) this.changed.emit();
		else this.GC_CHAT_LIST(items);
	},

	GC_CHAT_FRIEND_RECORD_BY_FRIEND(items: CHAT_ITEM[]) {
		const partner = RequestTracker.takeAnswered("CG_CHAT_FRIEND_RECORD_BY_FRIEND")?.values[0] ?? this.chatHeroUuid;
		// Ignore the answer if the player has switched to another channel or partner in the meantime.
		if (!this.isOpen || this.chatType !== ChatType.FRIEND || partner !== this.chatHeroUuid) return;
		this.unseen.delete(this.chatHeroUuid);
		this.GC_CHAT_LIST(items);
	},

	GC_CHAT_LIST(items: CHAT_ITEM[]) {
		this.clearlastMsgnotread();
		if (this.chatType !== ChatType.SYSTEM) this.chatTypeObj.set(this.chatType, []);
		for (const item of items)
			if (!FriendConstant.isBlack(item.roleBase.uuid)) append(this.getContents(item.msgType), item, CHANNEL_LIMIT + 1);
		this.histories++;
		this.isAnswered = true;
		this.changed.emit();
	},

	GC_CHAT_PAOMA(item: PAOMA_ITEM) {
		append(this.getContents(ChatType.SYSTEM), item, CHANNEL_LIMIT - 1);
		append(this.mainChatlist, item, STRIP_LIMIT - 1);
		if (this.isOpen && this.chatType === ChatType.SYSTEM) this.noChatlength++;
		this.changed.emit();
	},

	GC_CHAT_TIPS(items: PAOMA_ITEM[]) {
		this.paomas = items;
		this.changed.emit();
	},

	nextTip(): PAOMA_ITEM | undefined {
		if (this.index >= this.paomas.length) this.index = 0;
		return this.paomas[this.index++];
	},

	GC_CHAT_FRIEND_RECORD(roles: RoleBase[]) {
		this.chatFriendList = [];
		for (const role of roles) if (!this.getonefried(role.uuid)) this.chatFriendList.unshift(role);
		const { newPartner } = this;
		// Keep the new partner, because a list that was sent earlier doesn't include him yet.
		if (newPartner && !this.getonefried(newPartner.uuid)) this.chatFriendList.unshift(newPartner);
		else this.newPartner = undefined;
		this.changed.emit();
	},

	choosePartner(uuid: string) {
		// Clear the list, because the player's own messages don't say to whom they were sent.
		if (uuid !== this.chatHeroUuid) this.chatTypeObj.delete(ChatType.FRIEND);
		this.chatHeroUuid = uuid;
		this.changed.emit();
	},

	/** Called for a tap on a partner's head. */
	talkTo(uuid: string) {
		this.hasChosen = true;
		this.choosePartner(uuid);
		this.requestTalk();
	},

	endTalk(uuid: string) {
		this.unseen.delete(uuid);
		Msg.CG_CHAT_FRIEND_RECORD_DEL(uuid);
	},

	/** Starts a private chat. The caller sends `CG_CHAT_FRIEND_RECORD_ADD` first. */
	addFriedlist(role: RoleBase): void {
		this.hasChosen = true;
		this.choosePartner(role.uuid);
		if (!this.partner) this.chatFriendList.unshift(role);
		this.newPartner = role;
		PanelManager.openChat(ChatType.FRIEND);
	},

	HeroShare(hero: LinkedHero, channel: number) {
		const text = LangManager.getLangArg("大家看看我这个{1}如何，点击英雄名查看", [heroLink(Hero.uuid, hero)]);
		Msg.CG_CHAT_HERO_SHARE(channel, text, hero.index);
	},

	/** Shares the player's last duel. The server adds its replay. */
	battleShare(channel: number, type: number, isWon: boolean, title: string, opponent: string) {
		const fight = { type, title, names: [Hero.roleBase.name, opponent], isWon };
		Msg.CG_CHAT_COMBAT_SHARE(channel, fightText(fight, LangManager.getLang), Shared.battle);
	},

	zhanBaoShare(channel: number, type: number, id: string, isWon: boolean, title: string, left: string, right: string) {
		const fight = { type, id, title, names: [left, right], isWon };
		Msg.CG_CHAT_COMBAT_SHARE(channel, fightText(fight, LangManager.getLang), Shared.report);
	},

	guildZhaomuShare(level: number, name: string, uuid: string, needs: number) {
		const [text, ...values] = recruitingWords(level, escapeRich(name), needs);
		Msg.CG_UNION_RECRUIT(LangManager.getLangArg(text, values) + recruitingLink(uuid, needs, LangManager.getLang));
	},

	guildJijieShare(boss: number) {
		Msg.CG_UNION_ECTYPE_JIJIE(boss, rallyText(boss, LangManager.getLang));
	},
}));
