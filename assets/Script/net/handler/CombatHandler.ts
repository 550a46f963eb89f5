import { CombatConstant } from "../../configs/CombatConstant";
import { PlaybackData } from "../../module/battle/PlaybackData";
import { BattleData } from "../../ui/battle/BattleData";
import { onOver } from "../../ui/battle/battleEnd";
import { CombatManager } from "../../ui/battle/CombatManager";
import { BattleEndData } from "../../ui/battleEnd/BattleEndData";
import { HeroUnlock } from "../../ui/grid/HeroUnlock";
import { HeroListControl } from "../../ui/HeroListPanel/HeroListControl";
import type { Handlers } from "../MsgHandler";

export const CombatHandler: Handlers = {
	GC_COMBAT_BEGIN: CombatManager.GC_COMBAT_BEGIN,
	GC_COMBAT_FRAME: CombatManager.GC_COMBAT_FRAME,
	GC_COMBAT_FINISH: onOver,
	GC_COMBAT_SPEED: (speed) => PlaybackData.setFightSpeed(speed),
	GC_COMBAT_RETURN_RECORD(uuid, type) {
		if (type === CombatConstant.TYPE_COMBAT_TYPE14) BattleEndData.videoUuid = uuid;
	},
	GC_COMBAT_POS_QUERY(modes, formation, positions, _helpers, _type, _map, _slot, _unused, opensEditor, storedAs) {
		BattleData.addCombatTypeNetlist(modes);
		if (!opensEditor) HeroListControl.initBattleHero(positions, formation, storedAs);
	},
	GC_JIBAN_QUERY_ALL: (slots, type) => HeroListControl.initJiBanHero(slots, type),
	GC_HERO_UPDATE_ZDL: (powers) => HeroListControl.updatePowerWithUuidList(powers),
	GC_HERO_UPDATE_ALL_POS: () => HeroUnlock.GC_HERO_UPDATE_ALL_POS(),
};
