import { HelpManeger } from "../../manager/HelpManeger";
import { TipsPanel } from "../component/TipsPanel";
import { CombatControl } from "./CombatControl";
import { CombatFormCom } from "./CombatFormCom";

export class CombatFormPanel extends TipsPanel {
	override preUrl = "Prefab/CombatPrefab/CombatFormPre";
	override view = CombatFormCom;

	override onShow() {
		super.onShow();
		this.com.mark(CombatControl.formation);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_30, this.ui.get("helpBtn").toWorld());
	}

	confirm() {
		CombatControl.changeFormation(this.com.marked);
		this.close();
	}
}
