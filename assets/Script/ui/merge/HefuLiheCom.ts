import { View } from "#engine";
import { List } from "../../comCom/List";
import { TeHuiItemCom } from "../activity/TeHuiItemCom";
import type { Answer } from "../event/PageData";
import type { EventEntry } from "../mainpanel/YunyingData";

/** The gift packs of the event after a merger of servers. */
export class HefuLiheCom extends View({ gifts: List }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, { id }: EventEntry) {
		this.gifts.setRows(
			gifts,
			(row, gift) => row.getOrAddComponent(TeHuiItemCom).show(gift, id),
			(gift) => gift.id,
		);
	}
}
