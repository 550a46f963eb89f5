import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { CHAT_ITEM, PAOMA_ITEM } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { heroLink, type LinkedHero } from "./ChatLinkRules";
import { FriendConstant } from "./FriendConstant";

/** A player's message, or a marquee item of the server. */
export type ChatEntry = CHAT_ITEM | PAOMA_ITEM;

export const ChatType = { WORLD: 1, SYSTEM: 2, UNION: 3, FRIEND: 4, MIDDLE: 5 } as const;

/** By the buttons of `ShareChannelsPre`. */
export const shareChannels = { btnKuaiFu: ChatType.MIDDLE, btnWorld: ChatType.WORLD, btnGonghui: ChatType.UNION };
export const PaomaType = { TIPS: 1, BROAD: 2, TRIGGER: 3, ACTIVITY: 4, WARN: 5 } as const;

const CHANNEL_LIMIT = 60;
const STRIP_LIMIT = 3;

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

	getContents(channel: number) {
		const list = this.chatTypeObj.get(channel) ?? [];
		this.chatTypeObj.set(channel, list);
		return list;
	},

	GC_CHAT(item: CHAT_ITEM) {
		if (FriendConstant.isBlack(item.roleBase.uuid)) return;
		append(this.getContents(item.msgType), item, CHANNEL_LIMIT);
		append(this.mainChatlist, item, STRIP_LIMIT);
		this.changed.emit();
	},

	GC_CHAT_PAOMA(item: PAOMA_ITEM) {
		append(this.getContents(ChatType.SYSTEM), item, CHANNEL_LIMIT - 1);
		append(this.mainChatlist, item, STRIP_LIMIT - 1);
		this.changed.emit();
	},

	GC_CHAT_TIPS(items: PAOMA_ITEM[]) {
		this.paomas = items;
		this.changed.emit();
	},

	HeroShare(hero: LinkedHero, channel: number) {
		const text = LangManager.getLangArg("大家看看我这个{1}如何，点击英雄名查看", [heroLink(Hero.uuid, hero)]);
		Msg.CG_CHAT_HERO_SHARE(channel, text, hero.index);
	},

	nextTip(): PAOMA_ITEM | undefined {
		if (this.index >= this.paomas.length) this.index = 0;
		return this.paomas[this.index++];
	},
}));
