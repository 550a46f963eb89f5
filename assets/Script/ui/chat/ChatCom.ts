import { Label, Node, ScrollView, ToggleGroup, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import type { CHAT_ITEM, RoleBase } from "../../net/NetData";
import { ChatData, type ChatEntry, ChatType, chatTypearr } from "./ChatData";
import { ChatHeadFriendCom } from "./ChatHeadFriendCom";
import { ChatListItem } from "./ChatListItem";
import { ChatSysItem } from "./ChatSysItem";

const SCROLL_TIME = 0.2;
const MAX_COUNTED = 99;
/**
 * The most messages that the list holds while the player has scrolled up. The list then also keeps messages that the
 * store has dropped.
 */
const MAX_HELD = 200;
/**
 * In milliseconds: how long the list waits between two updates, so that the player can read the new messages. `perLine`
 * is for each new message, and `max` is the limit.
 */
const ShowDelay = { perLine: 200, max: 1000 };

/**
 * Returns the key of a message's row. A private conversation is loaded again after each message, so its entries are new
 * objects each time.
 */
const keyOf = (line: ChatEntry) => ("roleBase" in line ? `${line.roleBase.uuid} ${line.sendTime} ${line.msg}` : line);

/** The tabs and the lists of the chat screen. */
export class ChatCom extends View({
	// the channel tabs, and the areas that depend on the channel
	tab: ToggleGroup,
	chatbg: Node,
	chatContent: Node,
	sys: Node,
	inputRow: Node,

	// shown only on the private channel
	siliaochatbg: Node,
	siliaoContent: Node,
	headlist: List,
	nospeed: Node,
	nobody: Node,

	// the message lists and their scroll views
	allChatList: List,
	sysChatList: List,
	friendChatList: List,
	chatSrc: ScrollView,
	siliaochatSrc: ScrollView,

	// the hint for an empty channel, and the place of the portrait
	middleCat: Node,
	stand: Node,

	// the buttons that scroll to unread messages and to a mention
	noread: Node,
	tixing: Node,
}) {
	#lines: ChatEntry[] = [];
	#partners: RoleBase[] = [];
	#drawn?: { channel: number; histories: number; lastOwn?: CHAT_ITEM };
	#isGathering = false;

	override onEnable() {
		for (const { node } of [this.chatSrc, this.siliaochatSrc, this.sysChatList])
			this.listen(node, "scroll-ended", () => ChatData.changed.emit());
	}

	override onDisable() {
		this.#drawn = undefined;
		this.#isGathering = false;
	}

	draw() {
		const { chatType } = ChatData;
		this.#drawTabs();
		this.siliaochatbg.active = chatType === ChatType.FRIEND;
		this.chatbg.active = !this.siliaochatbg.active;
		this.sys.active = chatType === ChatType.SYSTEM;
		this.chatContent.active = this.inputRow.active = !this.sys.active;
		if (chatType === ChatType.FRIEND) this.#drawPartners();
		// Before a list has rows, wait for the channel's earlier messages. They would replace the rows, which take long
		// to create.
		if (ChatData.isAnswered || this.#list.numItems !== undefined) this.#drawLines();
		this.middleCat.active = ChatData.isAnswered && this.#lines.length === 0;

		if (this.#list.isAtEnd) ChatData.noChatlength = 0;
		this.noread.active = ChatData.noChatlength > 0;
		this.noread.get("label", Label).string = LangManager.getLangArg("{1}条未读", [ChatData.noChatlength]);
		this.tixing.active = !!ChatData.mention;
	}

	render_allchatevent(row: Node, index: number, line: CHAT_ITEM) {
		row.getComponent(ChatListItem)?.setData(line, this.#lines[index - 1] as CHAT_ITEM | undefined);
	}

	render_friendchatevent(row: Node, index: number, line: CHAT_ITEM) {
		this.render_allchatevent(row, index, line);
	}

	render_Syschatevent(row: Node, _index: number, entry: ChatEntry) {
		row.getComponent(ChatSysItem)?.showdata(entry);
	}

	render_headevent(row: Node, _index: number, partner: RoleBase) {
		row.getComponent(ChatHeadFriendCom)?.show(partner);
	}

	/** Called by the button with the number of unread messages. Scrolls to the end. */
	updataChatTypelist() {
		this.#drawn = undefined;
		this.draw();
	}

	/** Called by the reminder of a mention. Scrolls to the message that mentions the player. */
	updataChatTypelist1() {
		const line = ChatData.tixingItem as ChatEntry;
		if (!this.#lines.includes(line)) this.#show(ChatData.withoutBlocked(ChatData.getContents(ChatData.chatType)));
		this.#list.scrollTo(Math.max(0, this.#lines.indexOf(line)), SCROLL_TIME);
		this.dismissReminder();
	}

	dismissReminder() {
		ChatData.tixingItem = undefined;
		this.tixing.active = false;
	}

	get #list() {
		if (ChatData.chatType === ChatType.FRIEND) return this.friendChatList;
		return ChatData.chatType === ChatType.SYSTEM ? this.sysChatList : this.allChatList;
	}

	#drawTabs() {
		const shown = chatTypearr.indexOf(ChatData.chatType);
		if (this.tab.index !== shown) this.tab.index = shown;
		for (const [place, { node }] of this.tab.toggles.entries()) {
			const count = ChatData.badgeOf(chatTypearr[place]);
			node.get("hd").active = count > 0;
			node.get("hd/wd", Label).string = Math.min(MAX_COUNTED, count);
		}
	}

	#drawPartners() {
		const { chatFriendList, partner } = ChatData;
		this.nospeed.active = chatFriendList.length === 0;
		this.siliaoContent.active = !this.nospeed.active;
		this.nobody.active = !partner || ChatData.conversation.length === 0;
		this.nobody.get("label", Label).string = LangManager.getLang(partner ? "打个招呼吧" : "点击上方头像开始私聊");
		if (isSame(chatFriendList, this.#partners)) return;
		this.#partners = [...chatFriendList];
		this.headlist.setRows(chatFriendList, undefined, ({ uuid }) => uuid);
	}

	#drawLines() {
		const { chatType: channel, histories, lastOwn } = ChatData;
		const drawn = this.#drawn;
		this.#drawn = { channel, histories, lastOwn };
		const isPrivate = channel === ChatType.FRIEND;
		const lines = isPrivate ? ChatData.conversation : ChatData.getContents(channel);
		const hasSpoken = lastOwn !== drawn?.lastOwn && lastOwn?.msgType === channel;
		const opens = channel !== drawn?.channel || (!isPrivate && histories !== drawn.histories);
		const goesToEnd = opens || hasSpoken;
		if (this.#isGathering && !goesToEnd && !isPrivate) return;
		const isHeld = !goesToEnd && !isPrivate && !this.#list.isAtEnd;
		const shown = ChatData.withoutBlocked(isHeld ? [...new Set([...this.#lines, ...lines])].slice(0, MAX_HELD) : lines);
		if (!goesToEnd && isSame(shown, this.#lines)) return;
		const fresh = shown.length - 1 - shown.indexOf(this.#lines.at(-1) as ChatEntry);
		this.#show(shown);
		if (!goesToEnd) return this.#gather(Math.min(ShowDelay.max, fresh * ShowDelay.perLine));
		if (opens || !this.#list.isAtEnd) this.#list.scrollTo(Infinity);
		ChatData.noChatlength = 0;
	}

	#gather(milliseconds: number) {
		if (this.#isGathering) return;
		this.#isGathering = true;
		this.after(milliseconds, () => {
			this.#isGathering = false;
			ChatData.changed.emit();
		});
	}

	#show(lines: ChatEntry[]) {
		this.#lines = lines;
		this.#list.setRows(lines, undefined, ChatData.chatType === ChatType.FRIEND ? keyOf : undefined);
	}
}

const isSame = (one: unknown[], other: unknown[]) =>
	one.length === other.length && one.every((item, at) => item === other[at]);
