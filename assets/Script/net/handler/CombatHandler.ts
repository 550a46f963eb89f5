import { HeroUnlock } from "../../ui/grid/HeroUnlock";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import type { Handlers } from "../MsgHandler";

export const CombatHandler: Handlers = {
	GC_COMBAT_POS_QUERY(_modes, formation, positions, _helpers, _type, _map, _slot, _unused, opensEditor, storedAs) {
		if (!opensEditor) HeroListControl.initBattleHero(positions, formation, storedAs);
	},
	GC_JIBAN_QUERY_ALL: (slots, type) => HeroListControl.initJiBanHero(slots, type),
	GC_HERO_UPDATE_ZDL: (powers) => HeroListControl.updatePowerWithUuidList(powers),
	GC_HERO_UPDATE_ALL_POS: () => HeroUnlock.GC_HERO_UPDATE_ALL_POS(),
};
