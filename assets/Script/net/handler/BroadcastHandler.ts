import { Refusal } from "../../core/Refusal";
import { Tap } from "../../core/Tap";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST(_, __, text) {
		Refusal.note();
		Tap.refused();
		CenterBroadcast.show(text);
	},
};
