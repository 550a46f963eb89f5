import { View } from "#engine";
import { List } from "../../comCom/List";
import type { WishGift } from "../../net/NetData";
import { HeroGiftItemCom } from "../event/HeroGiftItemCom";
import type { Answer } from "../event/PageData";

const priceOf = ({ buyMsg, needItem }: WishGift) => buyMsg.at(0)?.cost ?? needItem.at(0)?.cnt ?? 0;

/** The wish gifts, the cheapest first. */
export class NewHeroComingLiHePanelCom extends View({ list: List }) {
	show([gifts, , , , actId]: Answer<"GC_ABS_ACT_WISH_GIFT_QUERY">) {
		const sorted = gifts.toSorted((a, b) => priceOf(a) - priceOf(b));
		HeroGiftItemCom.fill(this.list, sorted, actId);
	}
}
