import { View } from "#engine";
import { List } from "../../comCom/List";
import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { BattleShark } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { GuajizhanbaoItemCom, type WinReport } from "./GuajizhanbaoItemCom";
import { IdleOffers } from "./IdleOffers";

const reportOf = ({ type, param, roleBase, videoUuid }: BattleShark): WinReport => ({
	kind: type,
	winner: roleBase,
	replay: () => PanelManager.showOnAnswer("BattleMap", () => Msg.CG_COMBAT_LOOK_VIDEO(videoUuid, CombatType.mainLine)),
	...[{ date: TimeText.toClockNYRHMS(param) }, { seconds: param }, { power: param }][type - 1],
});

export class GuajizhanbaoCom extends View({ list: List }) {
	override onEnable() {
		this.watch(IdleOffers.changed, () => this.list.setRows(IdleOffers.reports.map(reportOf), GuajizhanbaoItemCom));
	}
}
