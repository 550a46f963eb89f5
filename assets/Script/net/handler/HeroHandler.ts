/*
 * Routes messages about the hero bag and the hero book to HeroListControl and HeroSheetData, which
 * keep the data. Windows open here only for a single book entry and for a shared hero.
 */
import { PanelManager } from "../../manager/PanelManager";
import { HeroUnlock } from "../../ui/grid/HeroUnlock";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import { HeroSheetData } from "../../ui/HeroListPanel/HeroSheetData";
import type { Handlers } from "../MsgHandler";
import { confirmLock } from "./ShownHeroHandler";

export const HeroHandler: Handlers = {
	GC_HERO_BAG_LIST: (heroes) => HeroListControl.GC_HERO_BAG_LIST(heroes),
	GC_HERO_BAG_ADD: (hero) => HeroListControl.updateHeroData(hero),
	GC_HERO_BAG_DELETE: (index) => HeroListControl.GC_HERO_BAG_DELETE(index),
	GC_HERO_BAG_DOTS: (dots) => HeroListControl.GC_HERO_BAG_DOTS(dots),
	GC_HERO_BOOK_QUERY_CS: (...book) => HeroListControl.GC_HERO_BOOK_QUERY_CS(...book),
	GC_HERO_BOOK_SINGLE_QUERY(hero) {
		// The answer is dropped if the panel has been superseded since the request.
		if (!PanelManager.isSuperseded("HeroBookDetailPanel")) PanelManager.openHeroBookPanel(hero);
	},
	GC_HERO_BOOK_LIEZHUAN_QUERY: (id, _best, text, reward, owned, claimed) =>
		HeroSheetData.GC_HERO_BOOK_LIEZHUAN_QUERY(id, text, reward, owned, claimed),
	GC_HERO_BAG_DYNAMIC_BY_ID: (record) => HeroSheetData.GC_HERO_BAG_DYNAMIC_BY_ID(record),
	GC_HERO_SHARE_DATA: (heroData) => PanelManager.showRequested("HeroShareDetailPanel", { heroData }),
	GC_HERO_CAP_QUERY: (capacity, price) => HeroListControl.GC_HERO_CAP_QUERY(capacity, price),
	// The lock state is shown in more than one place, so the same values go to the hero list, the
	// hero grid and the shown hero. Leaving one out would let it show the old state.
	GC_HERO_BAG_LOCK(...lock) {
		HeroListControl.GC_HERO_BAG_LOCK(...lock);
		HeroUnlock.heroGridUnlock(...lock);
		confirmLock(...lock);
	},
};
