import { PanelManager } from "../../manager/PanelManager";
import { ConfettiData } from "../../ui/confetti/ConfettiData";
import type { Handlers } from "../MsgHandler";

export const ConfettiHandler: Handlers = {
	// It also follows each purchase. Either window is asked for under the first one's name.
	GC_ABS_ACT_DROP_SHOP_QUERY(...shop) {
		ConfettiData.GC_ABS_ACT_DROP_SHOP_QUERY(...shop);
		if (PanelManager.isAwaited("ActivityyiwuPre")) PanelManager.show(ConfettiData.window);
	},
	GC_ABS_ACT_DROP_SHOP_BUY: (_id, bought) => PanelManager.openRewardComPanel([bought]),
};
