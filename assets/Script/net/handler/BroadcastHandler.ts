import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import type { Handlers } from "../MsgHandler";

export const BroadcastHandler: Handlers = {
	GC_BROADCAST: (_, __, text) => CenterBroadcast.show(text),
};
