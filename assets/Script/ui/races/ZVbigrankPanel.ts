import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Countdown } from "../../utils/Countdown";
import { TipsPanel } from "../component/TipsPanel";
import { timeLeft } from "../event/eventTexts";
import { entryOf } from "../event/hub";
import { pagesStale } from "../event/PageData";
import { isRecharge, needIn, RaceData } from "./RaceData";
import { ZVbigrankCom } from "./ZVbigrankCom";

function shownEntry() {
	const group = isRecharge(RaceData.cross?.type ?? 0) ? 7031 : 7041;
	return entryOf(group, group);
}

/** The week's board of all servers. */
export class ZVbigrankPanel extends TipsPanel {
	override preUrl = "Prefab/ZVkaifu/ZVbigrankPanel";
	override view = ZVbigrankCom;
	override isshowblackText = false;

	override onShow() {
		super.onShow();
		const { com } = this;
		this.watch(RaceData.changed, () => {
			if (RaceData.cross) com.show(RaceData.cross);
			com.time_label.show(Countdown.until(shownEntry()?.endTime ?? 0), timeLeft);
		});
		com.rank_list.scrollTo(0);
		this.own(pagesStale.watch(() => this.#askAgain()));
	}

	onRewards() {
		if (!RaceData.cross) return;
		const { type, bands, own } = RaceData.cross;
		// The better place comes as `maxRank`.
		const list = bands.map((band) => ({
			minRank: band.maxRank,
			maxRank: band.minRank,
			rankNeedValue: needIn(band),
			items: band.item,
		}));
		PanelManager.show("ZVrankPanel", { server_data: { type, list, ownRank: own.rank } });
	}

	#askAgain() {
		const entry = shownEntry();
		if (entry) Msg.CG_ABS_ACT_DETAIL_QUERY(entry.param);
	}
}
