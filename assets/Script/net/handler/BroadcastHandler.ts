import { Refusal } from "../../core/Refusal";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST(_, __, text) {
		Refusal.note();
		CenterBroadcast.show(text);
	},
};
