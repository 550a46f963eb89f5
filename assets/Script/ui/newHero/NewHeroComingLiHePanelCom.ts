import { View } from "#engine";
import { List } from "../../comCom/List";
import { giftPrice, HeroGiftItemCom } from "../event/HeroGiftItemCom";
import type { Answer } from "../event/PageData";

/** The event's gifts, the cheapest first. */
export class NewHeroComingLiHePanelCom extends View({ list: List }) {
	show([gifts, , , , actId]: Answer<"GC_ABS_ACT_WISH_GIFT_QUERY">) {
		const sorted = gifts.toSorted((a, b) => giftPrice(a).cnt - giftPrice(b).cnt);
		HeroGiftItemCom.fill(this.list, sorted, actId);
	}
}
