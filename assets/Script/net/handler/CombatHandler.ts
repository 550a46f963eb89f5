/*
 * Connects the combat messages to the code that runs, speeds up and ends a battle.
 * `GC_COMBAT_FINISH` goes straight to `onOver`.
 */
import { CombatType } from "../../configs/CombatType";
import { PlaybackData } from "../../module/battle/PlaybackData";
import { onOver } from "../../ui/battle/battleEnd";
import { CombatManager } from "../../ui/battle/CombatManager";
import { BattleEndData } from "../../ui/battleEnd/BattleEndData";
import type { Handlers } from "../MsgHandler";

export const CombatHandler: Handlers = {
	GC_COMBAT_BEGIN: CombatManager.GC_COMBAT_BEGIN,
	GC_COMBAT_FRAME: CombatManager.GC_COMBAT_FRAME,
	GC_COMBAT_FINISH: onOver,
	GC_COMBAT_SPEED: (speed) => PlaybackData.setFightSpeed(speed),
	GC_COMBAT_RETURN_RECORD(uuid, type) {
		// Records of other combat types are ignored, so they can't replace the id of the duel's
		// video.
		if (type === CombatType.duel) BattleEndData.videoUuid = uuid;
	},
};
