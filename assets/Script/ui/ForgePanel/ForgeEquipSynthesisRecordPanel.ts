import type { EquipLogs } from "../../net/NetData";
import { ListPanel } from "../component/ListPanel";
import { ForgeEquipSynthesisRecordItemCom } from "./ForgeEquipSynthesisRecordItemCom";

export class ForgeEquipSynthesisRecordPanel extends ListPanel<EquipLogs> {
	override preUrl = "Prefab/ForgePanel/ForgeEquipSynthesisRecordPre";
	draw = ForgeEquipSynthesisRecordItemCom;
	equipLogs: EquipLogs[] = [];
	rows = () => this.equipLogs;
}
