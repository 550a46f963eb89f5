/*
 * Stores the tower's floors, rewards and records in TowerData and opens the windows that wait for
 * them. Answers about one floor are compared with the floor the player is looking at now.
 */
import { byKeys } from "../../core/byKeys";
import { PanelManager } from "../../manager/PanelManager";
import { BattleEndData } from "../../ui/battleEnd/BattleEndData";
import { toast } from "../../ui/Tips/toast";
import { TowerData } from "../../ui/tower/TowerData";
import { topOf } from "../../ui/tower/TowerRules";
import { Countdown } from "../../utils/Countdown";
import type { Handlers } from "../MsgHandler";

export const HuanjingTowerHandler: Handlers = {
	GC_HUANGJINGTOWER_QUERY(next, stamina, mostStamina, seconds, dot, floors, best) {
		// Sorts the message's own list by level, in place. The same list is used for the top floor
		// and stored in the page.
		floors.sort(byKeys(({ lv }) => lv));
		// With a top floor of 50, next 50 is kept, but next 51 becomes 0, because no floor is left
		// to climb.
		BattleEndData.mylv = next <= topOf(floors) ? next : 0;
		const toNextStamina = Countdown.in(seconds);
		TowerData.set({ page: { next, stamina, mostStamina, toNextStamina, hasReward: dot > 0, floors, best } });
	},
	GC_HUANGJINGTOWER_FIGHT_QUERY(floor, power, cleared, sweepsLeft, _dot, defenders, firstRewards, rewards) {
		// If the player has looked at another floor since the request, only take the number of sweeps from this answer.
		if (floor !== TowerData.floor) return TowerData.set({ info: TowerData.info && { ...TowerData.info, sweepsLeft } });
		TowerData.set({ info: { floor, power, isCleared: cleared > 0, sweepsLeft, defenders, firstRewards, rewards } });
		if (PanelManager.takeRequest("DemonTowerLvInfoPanel")) PanelManager.show("DemonTowerLvInfoPanel");
	},
	GC_HUANGJINGTOWER_REWARD_QUERY(tab, cleared, rows) {
		// Put the rows in place before set(), which carries only the cleared value.
		TowerData.rewards.set(tab, rows);
		TowerData.set({ cleared });
	},
	GC_HUANGJINGTOWER_QUERY_FIGHT_DATA(floor, records) {
		// Records of another floor than the requested one are dropped, as they would appear under
		// the wrong floor.
		if (floor !== TowerData.recordsOf || PanelManager.isSuperseded("DemonTowerWarReportPanel")) return;
		TowerData.set({ records });
		if (records.length > 0) PanelManager.show("DemonTowerWarReportPanel");
		else toast("尚未有通关记录！");
	},
};
