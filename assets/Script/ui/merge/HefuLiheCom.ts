import { View } from "#engine";
import { TeHuiItemCom } from "../activity/TeHuiItemCom";
import type { Answer } from "../event/PageData";

/** Gift boxes, each once. */
export class HefuLiheCom extends View({ gifts: [TeHuiItemCom] }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">) {
		for (const [i, row] of this.gifts.entries()) {
			row.node.active = i < gifts.length;
			if (row.node.active) row.show(gifts[i]);
		}
	}
}
