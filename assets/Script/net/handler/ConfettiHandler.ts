import { PanelManager } from "../../manager/PanelManager";
import { BagData } from "../../ui/bag/BagData";
import { ConfettiData } from "../../ui/confetti/ConfettiData";
import type { Handlers } from "../MsgHandler";

export const ConfettiHandler: Handlers = {
	// It also follows each purchase. Either window is asked for under the first one's name.
	GC_ABS_ACT_DROP_SHOP_QUERY(...shop) {
		ConfettiData.GC_ABS_ACT_DROP_SHOP_QUERY(...shop);
		if (PanelManager.takeRequest("ActivityyiwuPre")) PanelManager.show(ConfettiData.window);
	},
	// The shop's currency, which is also in the bag.
	GC_ABS_ACT_DROP_QUERY: (held) => BagData.GC_BAG_CHANGE(held.id, held.cnt, [held]),
	GC_ABS_ACT_DROP_SHOP_BUY: (_id, bought) => PanelManager.openRewardComPanel([bought]),
};
