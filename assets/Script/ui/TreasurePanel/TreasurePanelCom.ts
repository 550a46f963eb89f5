import { Node, View } from "#engine";
import { HelpManeger } from "../../manager/HelpManeger";
import { TabStripCom } from "../comPrefab/TabStripCom";

export class TreasurePanelCom extends View({ btnList: TabStripCom, sealPage: Node, btnHelp: Node }) {
	help() {
		const id = this.btnList.chosen === 0 ? HelpManeger.HELP_MISC_11 : HelpManeger.HELP_MISC_12;
		HelpManeger.showHelp(id, this.btnHelp.toWorld());
	}
}
