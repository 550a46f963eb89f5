import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";

export function watchMatch(vestID: string) {
	for (const name of ["wangzheRecordPanel", "wangzheJingcaiRecordPanel", "wangzhe_jingcaipre"] as const)
		PanelManager.close(name);
	PanelManager.ask("BattleMap", () => Msg.CG_JJCGODWAR_REPLAY(vestID));
}

export const openStatistics = (vestID: string) =>
	PanelManager.ask("BattleTongjiPane", () => Msg.CG_JJCGODWAR_ZHANBAO(vestID));
