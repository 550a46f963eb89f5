import { Label, Node, Skeleton, View } from "#engine";
import { TabStripCom } from "../comPrefab/TabStripCom";

export class ForgePanelCom extends View({
	paginationBtn: TabStripCom,
	btnHelp: Node,
	hammer: Skeleton,
	closed: Node,
	closedLabel: Label,
}) {}
