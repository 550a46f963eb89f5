import { byKeys } from "../../core/byKeys";
import { store } from "../../core/Store";
import type { AbsDropShopNet, ItemData } from "../../net/NetData";

/** The confetti event's shop. How much confetti the player has is in `BagData`. */
export const ConfettiData = store(() => ({
	YWType: 0,
	shop_data: undefined as { need: ItemData; list: AbsDropShopNet[] } | undefined,

	get window(): "ActivityyiwuPre" | "ActivityyiwuTapPre" {
		return this.YWType === 0 ? "ActivityyiwuPre" : "ActivityyiwuTapPre";
	},

	GC_ABS_ACT_DROP_SHOP_QUERY(need: ItemData, goods: AbsDropShopNet[], variant: number) {
		this.YWType = variant;
		this.shop_data = { need, list: goods.toSorted(byKeys(({ id }) => id)) };
		this.changed.emit();
	},
}));
