import { CombatType } from "../../configs/CombatType";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { ShopType } from "../shop/RefreshDefine";
import { ArenaModePanel } from "./ArenaModePanel";
import { ChallengeData } from "./ChallengeData";
import { guanjunCom } from "./guanjunCom";
import { LeagueData } from "./LeagueData";

/** The champion league. */
export class guanjunPanel extends ArenaModePanel {
	override preUrl = "Prefab/JingjiPrefab/guanjunPre";
	override view = guanjunCom;

	override onShow() {
		super.onShow();
		// Close the screen of the thrones, which has a link to this one. Otherwise it would reappear when this screen
		// closes.
		PanelManager.peek("zhanshenPanel")?.dismiss();
		this.com.open(this);
	}

	/** Drops the opponents, because the player may fight them before he opens this screen again. */
	override onLeave() {
		LeagueData.set({ opponents: undefined });
	}

	editDefence() {
		ChallengeData.fight_mode = 0;
		PanelManager.openBuzhen(this, CombatType.leagueDefence, "");
	}

	openRecords() {
		PanelManager.show("guanjunRecordPanel");
	}

	openShop() {
		PanelManager.openShop(ShopType.arena, this);
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_33, this.com.btn_help.toWorld());
	}
}
