import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { TipsPanel } from "../component/TipsPanel";
import { timeLeft } from "../event/eventTexts";
import { firstOf, showEnd } from "../event/hub";
import { isRecharge, needIn, RaceData } from "./RaceData";
import { ZVbigrankCom } from "./ZVbigrankCom";

const shownGroup = () => (isRecharge(RaceData.cross?.type ?? 0) ? PanelId.crossRecharge : PanelId.crossSummon);

/** This week's ranking of the players on all servers, by payments or by summons. */
export class ZVbigrankPanel extends TipsPanel {
	override preUrl = "Prefab/ZVkaifu/ZVbigrankPanel";
	override view = ZVbigrankCom;
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		const { com } = this;
		this.watch(RaceData.changed, () => {
			if (RaceData.cross) com.show(RaceData.cross);
			showEnd(com.time_label, firstOf(shownGroup()), timeLeft);
		});
		com.rank_list.scrollTo(0);
	}

	onRewards() {
		if (!RaceData.cross) return;
		const { type, bands, own } = RaceData.cross;
		// Swap the two ranks, because the server sends the better one as `maxRank`.
		const list = bands.map((band) => ({
			minRank: band.maxRank,
			maxRank: band.minRank,
			rankNeedValue: needIn(band),
			items: band.item,
		}));
		PanelManager.show("ZVrankPanel", { server_data: { type, list, ownRank: own.rank } });
	}
}
