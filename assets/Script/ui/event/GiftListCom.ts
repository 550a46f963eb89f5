import { View } from "#engine";
import { List } from "../../comCom/List";
import { HeroGiftItemCom } from "./HeroGiftItemCom";
import type { Answer } from "./PageData";

/** A page that is a `list` of `HeroGiftItemPre`. */
export class GiftListCom extends View({ list: List }) {
	show([gifts, , , , actId]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">) {
		HeroGiftItemCom.fill(this.list, gifts, actId);
	}
}
