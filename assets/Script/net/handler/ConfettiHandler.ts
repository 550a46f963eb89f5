import { PanelManager } from "../../manager/PanelManager";
import { BagData } from "../../ui/bag/BagData";
import { ConfettiData } from "../../ui/confetti/ConfettiData";
import type { Handlers } from "../MsgHandler";

export const ConfettiHandler: Handlers = {
	// Opens the window only on request, because the server also sends this message after each purchase. Both versions
	// of the window are requested as `ActivityyiwuPre`.
	GC_ABS_ACT_DROP_SHOP_QUERY(...shop) {
		ConfettiData.GC_ABS_ACT_DROP_SHOP_QUERY(...shop);
		if (PanelManager.takeRequest("ActivityyiwuPre")) PanelManager.show(ConfettiData.window);
	},
	// Updates the amount of the shop's currency, which is an item in the bag.
	GC_ABS_ACT_DROP_QUERY: (held) => BagData.GC_BAG_CHANGE(held.id, held.cnt, [held]),
	GC_ABS_ACT_DROP_SHOP_BUY: (_id, bought) => PanelManager.openRewardComPanel([bought]),
};
