import { BagData } from "../../ui/bag/BagData";
import type { Handlers } from "../MsgHandler";

export const BagHandler: Handlers = {
	GC_BAG_LIST: (items) => BagData.GC_BAG_LIST(items),
	GC_ITEM_BAG_CHANGE: (...change) => BagData.GC_BAG_CHANGE(...change),
};
