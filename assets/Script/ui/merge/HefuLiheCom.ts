import { View } from "#engine";
import { fillPlaces } from "../../comCom/rows";
import { TeHuiItemCom } from "../activity/TeHuiItemCom";
import type { Answer } from "../event/PageData";
import type { EventEntry } from "../mainpanel/YunyingData";

/** The gift packs of the event after a merger of servers. */
export class HefuLiheCom extends View({ gifts: [TeHuiItemCom] }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, { id }: EventEntry) {
		fillPlaces(this.gifts, gifts, (row, gift) => row.show(gift, id));
	}
}
