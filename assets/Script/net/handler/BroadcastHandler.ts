import { Tap } from "../../core/Tap";
import { TouchHistory } from "../../core/TouchHistory";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST(_, __, text) {
		// Ignore the rest of a fast series of taps. The text may say why the server has refused a request, and it would
		// refuse the next ones, too.
		const { current } = Tap;
		if (current?.isQuick && current.hasPendingAction) TouchHistory.contentChanged(current.node);
		CenterBroadcast.show(text);
	},
};
