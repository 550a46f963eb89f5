// Heroes that are locked or in a formation must usually be freed before the player can pick them.
import type { HeroSimple } from "../../net/NetData";
import type { HeroGrid } from "../grid/HeroGrid";
import { HeroUnlock } from "../grid/HeroUnlock";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

export const isInUse = (hero: HeroSimple) => !!hero.isLock || HeroListControl.getIsBattle(hero);

export function markInUse(cell: HeroGrid, hero: HeroSimple) {
	cell.gridCom.lock(isInUse(hero));
	cell.isZhan = HeroListControl.getIsBattle(hero);
}

/** If the hero must be freed first, asks the player whether to do so and returns true. */
export function unlocksFirst(cell: HeroGrid, hero: HeroSimple) {
	if (isInUse(hero)) HeroUnlock.onHeroGridClick(cell, hero.isLock);
	return isInUse(hero);
}
