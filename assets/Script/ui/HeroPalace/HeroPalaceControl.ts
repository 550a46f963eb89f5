import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { ItemData } from "../../net/NetData";

export const HeroPalaceControl = store(() => ({
	/** The fragment whose sources the picker's add button shows. */
	heroItem: undefined as ItemData | undefined,

	CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(id: number, camp: number, star: number) {
		this.heroItem = undefined;
		Msg.CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(id, camp, star);
	},

	GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(fragment: ItemData) {
		this.heroItem = fragment;
	},
}));
