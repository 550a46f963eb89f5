import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { eventDates } from "../event/eventTexts";
import type { Answer } from "../event/PageData";
import type { EventEntry } from "../mainpanel/YunyingData";
import { TeHuiItemCom } from "./TeHuiItemCom";

/** Gift packs for sale. A tap on a box opens its details. */
export class ActivityTeHuiLiHeCom extends View({ dates: Label, gifts: Node }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, { id: actId, startTime, endTime }: EventEntry) {
		this.dates.string = eventDates(startTime, endTime);
		for (const [i, node] of this.gifts.children.entries()) {
			node.active = i < gifts.length;
			if (!node.active) continue;
			node.getOrAddComponent(TeHuiItemCom).show(gifts[i], actId);
			onClick(node.get("toy"), () => PanelManager.show("TeHuiDetailPanel", { giftId: gifts[i].id, actId }));
		}
	}
}
