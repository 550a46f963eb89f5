import { PanelManager } from "../../manager/PanelManager";
import { Sight } from "../component/Sight";
import { guideManage } from "../guide/guideManage";
import { KingData } from "./KingData";

const POP_UPS = ["wangzheFinishPanel", "wangzhemyscorePanel", "AlertwangzhePanel"] as const;

function isPlayerFree() {
	const isAtHome =
		PanelManager.isInSight("wangzhehallPre") || (PanelManager.isInSight("MainUIPanel") && Sight.isTownsTurn);
	return isAtHome && !Sight.hasWindow && !guideManage.step && POP_UPS.every(PanelManager.isGone);
}

function tellNext() {
	const { ended, score, begun } = KingData;
	if (!(ended || score || begun) || !isPlayerFree()) return;
	if (ended) PanelManager.show("wangzheFinishPanel", ended);
	else if (score) PanelManager.show("wangzhemyscorePanel", { finish_data: score });
	else PanelManager.show("AlertwangzhePanel", begun);
	KingData.set({ [ended ? "ended" : score ? "score" : "begun"]: undefined });
}

/** The tournament's pop-ups that nobody has asked for come one by one, in the town or the hall. */
export function watchKingNews() {
	for (const { changed } of [KingData, Sight, guideManage]) changed.watch(tellNext);
}
