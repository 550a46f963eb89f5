import { Hero } from "../../role/Hero";
import { Msg } from "../Msg";
import type { Handlers } from "../MsgHandler";

export const SceneHandler: Handlers = {
	GC_ZZ_HUMAN_INFO: (role, unionName, vipLv) => Hero.setRole(role, unionName, vipLv),
	GC_DISCONNECT: Msg.disconnect,
};
