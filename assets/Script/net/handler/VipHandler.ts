import { Pages } from "../../core/Pages";
import { VIPManager } from "../../manager/VIPManager";
import type { Handlers } from "../MsgHandler";

export const VipHandler: Handlers = {
	GC_VIP_INFO(vipLv, ...info) {
		// Each page may allow more now.
		if (vipLv !== VIPManager.vipLv) Pages.age();
		VIPManager.GC_VIP_INFO(vipLv, ...info);
	},
};
