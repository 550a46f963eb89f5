/*
 * Hands the gifts of the answer to `HeroGiftItemCom.fill`, together with the event's id, which
 * purchases without real money send along.
 */
import { View } from "#engine";
import { List } from "../../comCom/List";
import type { EventEntry } from "../mainpanel/YunyingData";
import { HeroGiftItemCom } from "./HeroGiftItemCom";
import type { Answer } from "./PageData";

/** A list of gift packs to buy. */
export class GiftListCom extends View({ list: List }) {
	show([gifts]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, { id }: Pick<EventEntry, "id">) {
		HeroGiftItemCom.fill(this.list, gifts, id);
	}
}
