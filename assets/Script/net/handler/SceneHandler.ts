import { Msg } from "../Msg";
import type { Handlers } from "../MsgHandler";

export const SceneHandler: Handlers = {
	GC_DISCONNECT: Msg.disconnect,
};
