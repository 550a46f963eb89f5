import { Node, View } from "#engine";
import { List } from "../../comCom/List";
import { TabStripCom } from "../comPrefab/TabStripCom";

export class ForgeWarspiritPanelCom extends View({
	helpBtn: Node,
	warspiritLvButton: TabStripCom,
	warspiritLvScrollView: List,
}) {}
