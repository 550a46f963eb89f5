import { View } from "#engine";
import { List } from "../../comCom/List";
import type { BattleShark } from "../../net/NetData";
import { GuajizhanbaoItemCom, type WinReport } from "./GuajizhanbaoItemCom";
import { IdleOffers } from "./IdleOffers";

const MAIN_LINE = 1;
/** What `param` holds, from type 1. */
const MEASURES = ["date", "seconds", "power"] as const;

const reportOf = ({ type, param, roleBase, videoUuid }: BattleShark): WinReport => ({
	kind: type,
	winner: roleBase,
	replay: [videoUuid, MAIN_LINE],
	[MEASURES[type - 1]]: param,
});

export class GuajizhanbaoCom extends View({ list: List }) {
	override onEnable() {
		this.watch(IdleOffers.changed, () => this.list.setRows(IdleOffers.reports.map(reportOf), GuajizhanbaoItemCom));
	}
}
