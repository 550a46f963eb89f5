import { Queries } from "../../core/Queries";
import { VIPManager } from "../../manager/VIPManager";
import type { Handlers } from "../MsgHandler";

export const VipHandler: Handlers = {
	GC_VIP_INFO(vipLv, ...info) {
		// A new VIP level may change the data of any screen.
		if (vipLv !== VIPManager.vipLv) Queries.invalidate();
		VIPManager.GC_VIP_INFO(vipLv, ...info);
	},
};
