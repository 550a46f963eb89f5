import { escapeRich } from "#engine/markup";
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
import { FriendConstant } from "./FriendConstant";

/** A player's message, or a marquee item of the server. */
export type ChatEntry = CHAT_ITEM | PAOMA_ITEM;

export const ChatType = { WORLD: 1, SYSTEM: 2, UNION: 3, FRIEND: 4, MIDDLE: 5 } as const;
/** In the order of the tabs. */
export const chatTypearr: number[] = [
	ChatType.MIDDLE,
	ChatType.WORLD,
	ChatType.UNION,
	ChatType.FRIEND,
	ChatType.SYSTEM,
];

/** By the buttons of `ShareChannelsPre`. */
export const shareChannels = { btnKuaiFu: ChatType.MIDDLE, btnWorld: ChatType.WORLD, btnGonghui: ChatType.UNION };
export const PaomaType = { TIPS: 1, BROAD: 2, TRIGGER: 3, ACTIVITY: 4, WARN: 5 } as const;

const CHANNEL_LIMIT = 60;
const STRIP_LIMIT = 3;
const Shared = { battle: 0, report: 1 };

export const senderOf = (entry: ChatEntry) => ("roleBase" in entry ? entry.roleBase : undefined);

/** Drops one at most: a list that another path has filled further keeps its length. */
function append(list: ChatEntry[], entry: ChatEntry, limit: number) {
	if (list.push(entry) > limit) list.shift();
}

export const ChatData = store(() => ({
	/** By channel, oldest first. */
	chatTypeObj: new Map<number, ChatEntry[]>(),
	/** The lines of the town's strip, oldest first. */
	mainChatlist: [] as ChatEntry[],
	/** The server's tips, which come round one after the other. */
	paomas: [] as PAOMA_ITEM[],
	index: 0,

	/** The partners of private chats, the latest first. */
	chatFriendList: [] as RoleBase[],
	chatHeroUuid: "",

	/** What came while the player was away, as the server counts it. */
	notReads: [] as CHAT_NOT_READ[],
	/** What came on the other channels while the screen was open. */
	chatNodread: new Map<number, number>(),
	/** How many histories have come. */
	histories: 0,
	/** One has come since the last turn to a channel. */
	isAnswered: false,

	/** These two are written by the screen. */
	chatType: ChatType.WORLD as number,
	isOpen: false,
	/** The lines of the shown channel that came since its list last rested at the end. */
	noChatlength: 0,
	/** The first of them that mentions the player. */
	tixingItem: undefined as CHAT_ITEM | undefined,
	lastOwn: undefined as CHAT_ITEM | undefined,

	getContents(channel: number) {
		const list = this.chatTypeObj.get(channel) ?? [];
		this.chatTypeObj.set(channel, list);
		return list;
	},

	forget(channel: number) {
		this.chatTypeObj.delete(channel);
		this.changed.emit();
	},

	getonefried(uuid: string) {
		return this.chatFriendList.find((role) => role.uuid === uuid);
	},

	get partner(): RoleBase | undefined {
		return this.getonefried(this.chatHeroUuid);
	},

	/** The private lines of all partners share one list. */
	get conversation(): ChatEntry[] {
		const speakers = this.partner ? [Hero.uuid, this.chatHeroUuid] : [];
		return this.getContents(ChatType.FRIEND).filter((line) => speakers.includes(senderOf(line)?.uuid ?? ""));
	},

	getNotRead(channel: number) {
		return this.notReads.find(({ msgType }) => msgType === channel)?.notRead ?? 0;
	},

	getFristNotread(): number {
		return chatTypearr.find((channel) => this.getNotRead(channel) > 0) ?? -1;
	},

	badgeOf(channel: number): number {
		return channel === this.chatType ? 0 : this.getNotRead(channel) + (this.chatNodread.get(channel) ?? 0);
	},

	clearlastMsgnotread() {
		for (const count of this.notReads) if (count.msgType === this.chatType) count.notRead = 0;
	},

	/** From now on the screen counts what comes; the server goes on counting private lines. */
	begin() {
		this.isOpen = true;
		this.chatNodread.delete(ChatType.FRIEND);
	},

	/** Turns to a channel, and asks what was said there. */
	turnTo(channel: number) {
		this.chatType = channel;
		this.chatNodread.delete(channel);
		this.isAnswered = false;
		this.noChatlength = 0;
		this.tixingItem = undefined;
		if (channel === ChatType.FRIEND) Msg.CG_CHAT_FRIEND_RECORD_QUERY();
		else Msg.CG_CHAT_RECORD_QUERY(channel);
		this.changed.emit();
	},

	GC_CHAT(item: CHAT_ITEM) {
		const { msgType, roleBase } = item;
		if (FriendConstant.isBlack(roleBase.uuid)) return;
		const isWhisper = msgType === ChatType.FRIEND && roleBase.uuid !== Hero.uuid;
		if (isWhisper && !this.isOpen) this.choosePartner(roleBase.uuid);
		append(this.getContents(msgType), item, CHANNEL_LIMIT);
		append(this.mainChatlist, item, STRIP_LIMIT);
		if (this.isOpen) this.notice(item);
		this.changed.emit();
	},

	notice(item: CHAT_ITEM) {
		const { msgType } = item;
		if (item.roleBase.uuid === Hero.uuid) this.lastOwn = item;
		if (msgType !== this.chatType) this.chatNodread.set(msgType, (this.chatNodread.get(msgType) ?? 0) + 1);
		else if (msgType === ChatType.FRIEND) Msg.CG_CHAT_FRIEND_RECORD_QUERY();
		else if (item !== this.lastOwn) {
			this.noChatlength++;
			if (mentions(item.msg, Hero.roleBase.name)) this.tixingItem ??= item;
		}
	},

	GC_CHAT_RECORD_QUERY(items: CHAT_ITEM[], notReads: CHAT_NOT_READ[]) {
		this.notReads = notReads;
		// The private lines that came while the screen was open have been counted here too.
		const whispers = notReads.find(({ msgType }) => msgType === ChatType.FRIEND);
		if (whispers) whispers.notRead = Math.max(0, whispers.notRead - (this.chatNodread.get(ChatType.FRIEND) ?? 0));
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
		if (this.isOpen && this.chatType === ChatType.FRIEND) {
			const [latest] = this.chatFriendList;
			if (latest && this.getNotRead(ChatType.FRIEND) > 0) this.choosePartner(latest.uuid);
			this.clearlastMsgnotread();
			if (this.partner) Msg.CG_CHAT_FRIEND_RECORD_BY_FRIEND(this.chatHeroUuid);
		}
		this.changed.emit();
	},

	choosePartner(uuid: string) {
		// The player's own lines do not say to whom they went.
		if (uuid !== this.chatHeroUuid) this.chatTypeObj.delete(ChatType.FRIEND);
		this.chatHeroUuid = uuid;
		this.changed.emit();
	},

	/** Starts a private chat. The caller sends `CG_CHAT_FRIEND_RECORD_ADD` first. */
	addFriedlist(role: RoleBase): void {
		this.choosePartner(role.uuid);
		if (!this.partner) this.chatFriendList.unshift(role);
		PanelManager.openChat(ChatType.FRIEND);
	},

	HeroShare(hero: LinkedHero, channel: number) {
		const text = LangManager.getLangArg("大家看看我这个{1}如何，点击英雄名查看", [heroLink(Hero.uuid, hero)]);
		Msg.CG_CHAT_HERO_SHARE(channel, text, hero.index);
	},

	/** The server adds the replay: that of the player's last duel. */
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
