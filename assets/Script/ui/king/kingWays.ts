import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";

export function watchMatch(vestID: string) {
	for (const name of ["wangzheRecordPanel", "wangzheJingcaiRecordPanel", "wangzhe_jingcaipre"] as const)
		PanelManager.close(name);
	PanelManager.showOnAnswer("BattleMap", () => Msg.CG_JJCGODWAR_REPLAY(vestID));
}

export const openStatistics = (vestID: string) =>
	PanelManager.showOnAnswer("BattleTongjiPane", () => Msg.CG_JJCGODWAR_ZHANBAO(vestID));
