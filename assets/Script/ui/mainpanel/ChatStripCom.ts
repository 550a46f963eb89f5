/*
 * Keeps one line node for each entry in the chat strip. When the chat or friend data changes, it
 * compares the wanted entries with the existing lines, destroys surplus lines, creates missing
 * ones and reuses the rest.
 */
import { type Node, Prefab, ScrollView, View } from "#engine";
import { ChatData, type ChatEntry } from "../chat/ChatData";
import { FriendConstant } from "../chat/FriendConstant";
import { ChatMainItemCom } from "./ChatMainItemCom";

/** Shows the latest chat messages, or tips while there are none. */
export class ChatStripCom extends View({ scrollview: ScrollView, line: Prefab }) {
	/**
	 * The keys are compared by identity, and a line is filled only once, so an entry that is
	 * changed in place keeps its old text.
	 */
	readonly #lines = new Map<ChatEntry, Node>();

	override onEnable() {
		// Don't update the strip while the chat screen hides it.
		for (const { changed } of [ChatData, FriendConstant])
			this.watch(changed, () => ChatData.isOpen || this.showMainChat());
	}

	showMainChat() {
		const lines = ChatData.withoutBlocked(ChatData.mainChatlist);
		const entries = lines.length > 0 ? lines : ChatData.paomas.slice(0, 3);
		for (const [entry, line] of this.#lines) {
			if (entries.includes(entry)) continue;
			line.destroy();
			this.#lines.delete(entry);
		}
		// The order comes from `zIndex`, because a reused line keeps its node wherever it was
		// added.
		for (const [place, entry] of entries.entries()) (this.#lines.get(entry) ?? this.#add(entry)).zIndex = place;
		this.scrollview.scrollToBottom();
	}

	#add(entry: ChatEntry) {
		const line = this.scrollview.content.addChild(this.line.instantiate());
		line.getComponent(ChatMainItemCom)?.showdata(entry);
		this.#lines.set(entry, line);
		return line;
	}
}
