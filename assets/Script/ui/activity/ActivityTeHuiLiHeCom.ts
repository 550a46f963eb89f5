import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import type { PremiumGift } from "../../net/NetData";
import { eventDates } from "../event/eventTexts";
import type { Answer } from "../event/PageData";
import type { EventEntry } from "../mainpanel/YunyingData";
import { TeHuiItemCom } from "./TeHuiItemCom";

/** Gift packs for sale. A tap on a box opens its details. */
export class ActivityTeHuiLiHeCom extends View({ dates: Label, gifts: List }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, { id: actId, startTime, endTime }: EventEntry) {
		this.dates.string = eventDates(startTime, endTime);
		const draw = (node: Node, gift: PremiumGift) => {
			node.getOrAddComponent(TeHuiItemCom).show(gift, actId);
			onClick(node.get("toy"), () => PanelManager.show("TeHuiDetailPanel", { giftId: gift.id, actId }));
		};
		this.gifts.setRows(gifts, draw, ({ id }) => id);
	}
}
