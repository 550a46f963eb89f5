/*
 * Handles achievements, shown here as seals: it stores their records, opens the reward window
 * after a claim and queues a popup for each completed one. A query for the dragon has a further
 * step, as a claimed seal leads to a request for the dragon's data.
 */
import { Queries } from "../../core/Queries";
import { PanelManager } from "../../manager/PanelManager";
import { goalOf } from "../../ui/kit/GoalRules";
import { toast } from "../../ui/Tips/toast";
import { DragonData } from "../../ui/TreasurePanel/DragonData";
import { SealData } from "../../ui/TreasurePanel/SealData";
import { DRAGON_TASK, SealQuery } from "../../ui/TreasurePanel/TreasureDefine";
import { Msg } from "../Msg";
import type { Handlers } from "../MsgHandler";

export const ChengjiuHandler: Handlers = {
	GC_CHENGJIU_QUERY(...answer) {
		SealData.GC_CHENGJIU_QUERY(...answer);
		const [records, , , , kind] = answer;
		if (kind !== SealQuery.dragon) return;
		const seal = records.find(({ taskID }) => taskID === DRAGON_TASK);
		// The preview is requested only if the seal is claimed and no dragon answer is stored yet,
		// so repeated queries don't ask again.
		if (!seal) toast("未查询到守护之龙徽章！");
		else if (goalOf(seal.state).isClaimed && !DragonData.answers.dragon) Msg.CG_MOSHOU_PREVIEW();
	},
	GC_CHENGJIU_GET(taskID) {
		// Without a claim to take, no window opens.
		const claim = SealData.takeClaim(taskID);
		if (claim) PanelManager.show("UnsealRewardPanel", claim);
	},
	GC_CHENGJIU_SET(groupID, _task, text) {
		Queries.invalidate();
		PanelManager.queuePopup("SealCompletionTipsPanel", { groupID, text }, { topic: text });
	},
};
