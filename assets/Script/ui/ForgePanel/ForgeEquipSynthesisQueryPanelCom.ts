import { Label, Node, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

export class ForgeEquipSynthesisQueryPanelCom extends View({
	gridNumberLabel: Label,
	gridScrollview: ItemRowCom,
	determineBtn: Node,
}) {}
