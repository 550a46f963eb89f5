import { View } from "#engine";
import { List } from "../../comCom/List";
import { giftCost, HeroGiftItemCom } from "../event/HeroGiftItemCom";
import type { Answer } from "../event/PageData";

/** The wish gifts, the cheapest first. */
export class NewHeroComingLiHePanelCom extends View({ list: List }) {
	show([gifts, , , , actId]: Answer<"GC_ABS_ACT_WISH_GIFT_QUERY">) {
		const sorted = gifts.toSorted((a, b) => giftCost(a) - giftCost(b));
		HeroGiftItemCom.fill(this.list, sorted, actId);
	}
}
