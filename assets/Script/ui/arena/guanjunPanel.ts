import { CombatType } from "../../configs/CombatType";
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { ShopType } from "../shop/RefreshDefine";
import { ArenaModePanel } from "./ArenaModePanel";
import { ChallengeData } from "./ChallengeData";
import { guanjunCom } from "./guanjunCom";
import { LeagueData } from "./LeagueData";

/** The screen of the champion league, in which players fight against the teams of others for a better rank. */
export class guanjunPanel extends ArenaModePanel {
	override preUrl = "Prefab/JingjiPrefab/guanjunPre";
	override view = guanjunCom;

	override onShow() {
		super.onShow();
		// Close the screen of the thrones, from which the player may have come. Otherwise it would reappear when this
		// screen closes.
		PanelManager.peek("zhanshenPanel")?.dismiss();
		this.com.open(this);
	}

	/** Drops the opponents, because the server chooses new ones after a fight. */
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
