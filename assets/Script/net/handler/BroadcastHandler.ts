import { Tap } from "../../core/Tap";
import { TouchHistory } from "../../core/TouchHistory";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST(_, __, text) {
		// The server would refuse the other taps of a fast series, too.
		const { current } = Tap;
		if (current?.isQuick && current.hasPendingAction) TouchHistory.contentChanged(current.node);
		CenterBroadcast.show(text);
	},
};
