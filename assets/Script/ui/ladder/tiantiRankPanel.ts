import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { LadderData } from "./LadderData";
import { tiantiRankCom } from "./tiantiRankCom";

export class tiantiRankPanel extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/tianti/tiantiRankPanel";
	override view = tiantiRankCom;

	override onShow() {
		super.onShow();
		const { com } = this;
		com.ranks.scrollTo(0);
		com.tabs.open(this, {
			tabs: () => [
				{ id: "ranks", page: com.ranking, request: Msg.CG_JJC_LADDER_BOARD, ready: !!LadderData.board },
				{ id: "tiers", page: com.rewards, request: Msg.CG_JJC_LADDER_REWARD_QUERY, ready: !!LadderData.rewards },
			],
			changed: [LadderData.changed],
			draw: ({ id }) => (id === "ranks" ? com.showRanks() : com.showTiers()),
		});
	}
}
