/*
 * Draws the thrones again whenever `ThroneData` changes, and gives the view `choose` as the
 * callback for picking one. That stores the picked throne in `ChallengeData` and queries it, and
 * the fight panel is shown on the answer.
 */
import { HelpManeger } from "../../manager/HelpManeger";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ThroneMsg } from "../../net/NetData";
import { ArenaModePanel } from "./ArenaModePanel";
import { ChallengeData } from "./ChallengeData";
import { ThroneData } from "./ThroneData";
import { EVOLUTIONS } from "./ThroneRules";
import { zhanshenCom } from "./zhanshenCom";

function choose({ id, vestId }: ThroneMsg) {
	// Store the throne before the query, because the fight panel and the record panel read it from
	// here.
	ChallengeData.throne = { id, vestId, evolveCount: EVOLUTIONS[0] };
	PanelManager.showOnAnswer("zhanshenFightPanel", () => Msg.CG_THE_STARS_THRONE_QUERY(id, vestId));
}

/** The hall of the war gods, where players fight for thrones. */
export class zhanshenPanel extends ArenaModePanel {
	override preUrl = "Prefab/JingjiPrefab/zhanshen/zhanshenPre";
	override view = zhanshenCom;

	override onShow() {
		super.onShow();
		this.watch(ThroneData.changed, () => this.com.show(ThroneData.thrones, choose));
	}

	help() {
		HelpManeger.showHelp(HelpManeger.HELP_MISC_26, this.com.btn_help.toWorld());
	}
}
