import { CombatConstant } from "../../configs/CombatConstant";
import { GameWorld } from "../../GameWorld";
import { AbyssData } from "../../ui/abyss/AbyssData";
import { BattleData } from "../../ui/battle/BattleData";
import { battleOvergotoPanel } from "../../ui/battle/battleEnd";
import type { Handlers } from "../MsgHandler";

const ABYSS_SCREEN = 1709;

export const LianyuHandler: Handlers = {
	GC_LIANYU_FIGHT_INFO(fightData) {
		const goesOn = !GameWorld.instance.isGameEnterOver || fightData.lv > (AbyssData.fightData?.lv ?? fightData.lv);
		AbyssData.set({ fightData, isBattle: AbyssData.isBattle || !goesOn });
	},

	GC_LIANYU_FIGHT_FINISH() {
		AbyssData.set({ fightData: undefined });
		const type = CombatConstant.TYPE_COMBAT_TYPE8;
		if (BattleData.isRunning(type)) battleOvergotoPanel({ type, panelIDs: [ABYSS_SCREEN] });
	},
};
