import { VIPManager } from "../../manager/VIPManager";
import type { Handlers } from "../MsgHandler";

export const VipHandler: Handlers = {
	GC_VIP_INFO: (...info) => VIPManager.GC_VIP_INFO(...info),
};
