import { Node, View } from "#engine";
import { TabStripCom } from "../comPrefab/TabStripCom";

export class RechargePanelCom extends View({ toggleType: TabStripCom, lanzuan: Node }) {}
