import { HeroUnlock } from "../../ui/grid/HeroUnlock";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import type { Handlers } from "../MsgHandler";
import { confirmLock } from "./ShownHeroHandler";

export const HeroHandler: Handlers = {
	GC_HERO_BAG_LIST: (heroes) => HeroListControl.GC_HERO_BAG_LIST(heroes),
	GC_HERO_BAG_ADD: (hero) => HeroListControl.updateHeroData(hero),
	GC_HERO_BAG_DELETE: (index) => HeroListControl.GC_HERO_BAG_DELETE(index),
	GC_HERO_BAG_DOTS: (dots) => HeroListControl.GC_HERO_BAG_DOTS(dots),
	GC_HERO_BOOK_QUERY_CS: (...book) => HeroListControl.GC_HERO_BOOK_QUERY_CS(...book),
	GC_HERO_CAP_QUERY: (capacity, price) => HeroListControl.GC_HERO_CAP_QUERY(capacity, price),
	GC_HERO_BAG_LOCK(...lock) {
		HeroListControl.GC_HERO_BAG_LOCK(...lock);
		HeroUnlock.heroGridUnlock(...lock);
		confirmLock(...lock);
	},
};
