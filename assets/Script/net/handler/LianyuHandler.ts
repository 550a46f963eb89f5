import { CombatConstant } from "../../configs/CombatConstant";
import { GameWorld } from "../../GameWorld";
import { PanelManager } from "../../manager/PanelManager";
import { AbyssData } from "../../ui/abyss/AbyssData";
import { BattleData } from "../../ui/battle/BattleData";
import { battleOvergotoPanel, stopBattle } from "../../ui/battle/battleEnd";
import type { Handlers } from "../MsgHandler";
import { CombatFinishData } from "../NetData";

const ABYSS_SCREEN = 1709;

export const LianyuHandler: Handlers = {
	GC_LIANYU_FIGHT_INFO(fightData) {
		const goesOn = !GameWorld.instance.isGameEnterOver || fightData.lv > (AbyssData.fightData?.lv ?? fightData.lv);
		AbyssData.set({ fightData, isBattle: AbyssData.isBattle || !goesOn });
	},

	GC_LIANYU_FIGHT_FINISH(items, [finish]) {
		AbyssData.set({ fightData: undefined });
		const type = CombatConstant.TYPE_COMBAT_TYPE8;
		const back = { type, panelIDs: [ABYSS_SCREEN] };
		if (items.length > 0) {
			stopBattle(type);
			PanelManager.show("JWSYBattleEndPanel", { data: CombatFinishData.of({ ...finish, ...back }), items });
		} else if (BattleData.isRunning(type) || BattleData.type === type) battleOvergotoPanel(back);
	},
};
