// In a list to choose from, a hero that is locked or fights must be freed first.
import type { HeroSimple } from "../../net/NetData";
import type { HeroGrid } from "../grid/HeroGrid";
import { HeroUnlock } from "../grid/HeroUnlock";
import { HeroListControl } from "../HeroListPanel/HeroListControl";

export const isHeld = (hero: HeroSimple) => !!hero.isLock || HeroListControl.getIsBattle(hero);

export function markHeld(cell: HeroGrid, hero: HeroSimple) {
	cell.gridCom.lock(isHeld(hero));
	cell.isZhan = HeroListControl.getIsBattle(hero);
}

/** True if the touch has gone to the question whether to free it. */
export function unlocksFirst(cell: HeroGrid, hero: HeroSimple) {
	if (isHeld(hero)) HeroUnlock.onHeroGridClick(cell, hero.isLock);
	return isHeld(hero);
}
