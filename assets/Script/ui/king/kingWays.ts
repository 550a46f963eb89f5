import { PanelManager as go } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";

export function watchMatch(vestID: string) {
	for (const name of ["wangzheRecordPanel", "wangzheJingcaiRecordPanel", "wangzhe_jingcaipre"] as const) go.close(name);
	Msg.CG_JJCGODWAR_REPLAY(vestID);
}

export const openStatistics = (vestID: string) => go.ask("BattleTongjiPane", () => Msg.CG_JJCGODWAR_ZHANBAO(vestID));
