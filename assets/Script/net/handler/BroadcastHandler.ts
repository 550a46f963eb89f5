import { Refusal } from "../../core/Refusal";
import { Tap } from "../../core/Tap";
import { DraftData } from "../../ui/chat/DraftData";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST(_, __, text) {
		Refusal.note();
		// The next line is another, so the button takes it at once.
		if (!DraftData.hasSentBy(Tap.current)) Tap.refused();
		CenterBroadcast.show(text);
	},
};
