/*
 * Shows returned heroes and items in two rows, and turns a tap on a hero into requests for its
 * page in the book.
 */
import { type NodeEvent, View } from "#engine";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { HeroTouch } from "../grid/HeroGrid";
import { HeroConstant } from "../HeroPanel/HeroConstant";

/** The heroes and items that the player gets back. A tap on a hero opens its page in the book. */
export class ReturnsCom extends View({ heroRow: HeroRowCom, itemRow: ItemRowCom }) {
	override onEnable() {
		this.listen(this.node, HeroConstant.EVT_ICON_TOUCHED, (touch: NodeEvent<HeroTouch>) => {
			// Keeps the tap from also reaching listeners on the nodes above this one.
			touch.stopPropagation();
			const { id, camp, star } = touch.getUserData().data;
			// A camp of 0 or a missing one counts as camp 1.
			Msg.CG_HERO_BOOK_QUERY_CS(camp || 1);
			PanelManager.showOnAnswer("HeroBookDetailPanel", () => Msg.CG_HERO_BOOK_SINGLE_QUERY(id, star));
		});
	}

	show(heroes: readonly HeroSimple[], items: readonly ItemData[]) {
		// Without returned heroes, as in a rebirth, the row is hidden.
		this.heroRow.node.active = heroes.length > 0;
		this.heroRow.show(heroes, (cell) => (cell.isYuan = false));
		this.itemRow.show(items);
	}
}
