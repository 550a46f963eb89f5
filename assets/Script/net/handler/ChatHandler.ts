/*
 * Passes chat messages to `ChatData` and shows announcements in the marquee. Tips from the server
 * are stored and then replayed one at a time by a frame timer, through the same `showMarquee` as
 * live ones.
 */
import { Ticker } from "../../core/ticker/Ticker";
import { ChatData, PaomaType } from "../../ui/chat/ChatData";
import { HorceBroadcast } from "../../ui/Tips/HorceBroadcast";
import type { Handlers } from "../MsgHandler";
import type { PAOMA_ITEM } from "../NetData";

/**
 * At 60 frames per second this is 5,000 seconds, about 83 minutes.
 */
const FRAMES_BETWEEN_TIPS = 300_000;

function showMarquee(item: PAOMA_ITEM) {
	// Other types skip the marquee but still reach `ChatData`.
	if (item.msgType === PaomaType.BROAD || item.msgType === PaomaType.ACTIVITY) HorceBroadcast.show(item.msg);
	ChatData.GC_CHAT_PAOMA(item);
}

function replayTip() {
	const tip = ChatData.nextTip();
	if (tip) showMarquee(tip);
}

export const ChatHandler: Handlers = {
	GC_CHAT: (item) => ChatData.GC_CHAT(item),
	GC_CHAT_RECORD_QUERY: (items, notReads) => ChatData.GC_CHAT_RECORD_QUERY(items, notReads),
	GC_CHAT_FRIEND_RECORD: (roles) => ChatData.GC_CHAT_FRIEND_RECORD(roles),
	GC_CHAT_FRIEND_RECORD_BY_FRIEND: (items) => ChatData.GC_CHAT_FRIEND_RECORD_BY_FRIEND(items),
	GC_CHAT_PAOMA: showMarquee,

	GC_CHAT_TIPS(tips) {
		ChatData.GC_CHAT_TIPS(tips);
		Ticker.timer.frameLoop(FRAMES_BETWEEN_TIPS, ChatData, replayTip);
	},
};
