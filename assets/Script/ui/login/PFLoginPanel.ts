import { useprivacyPanel } from "./agreements";
import { ConsentData } from "./ConsentData";
import { EntrancePanel } from "./EntrancePanel";
import { PFLoginCom } from "./PFLoginCom";
import { ServerListData } from "./ServerListData";

/** The server selection. It opens as soon as the player's last servers are known. */
export class PFLoginPanel extends EntrancePanel {
	override preUrl = "Prefab/login/pfLoginPanelPre";
	override view = PFLoginCom;

	override onShow() {
		super.onShow();
		ConsentData.isGiven = !ServerListData.isNewAccount;
		ConsentData.changed.emit();
		if (ServerListData.isNewAccount) useprivacyPanel.instance.open();
	}
}
