import { Label, View } from "#engine";
import type { EquipLogs } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

export class ForgeEquipSynthesisRecordItemCom extends View({
	goldLabel: Label,
	timeLabel: Label,
	gridScrollView: ItemRowCom,
}) {
	show({ equip, cost, time }: EquipLogs) {
		this.goldLabel.string = NumberText.numberFix(cost.cnt);
		this.timeLabel.string = `${TimeText.toDate(time, "-")} ${TimeText.toDateminute(time, ":")}`;
		this.gridScrollView.show(equip);
	}
}
