/*
 * Handles the bounty tasks: it stores the server's answers in `BountyData` and tells the screens
 * about them. The idle stage shows some of the same numbers, so the messages that change the
 * bounties also copy them there. Finished tasks lead to the common reward window.
 */
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { BountyData } from "../../ui/bounty/BountyData";
import { ANY_CAMP } from "../../ui/bounty/BountyRules";
import { GuajiContro } from "../../ui/guajiPanel/GuajiContro";
import type { Handlers } from "../MsgHandler";
import type { ItemData } from "../NetData";

/** Copies the numbers of the bounties to the data of the idle stage, which also shows them. */
function updateIdleStage() {
	const { bounties, waiting, dailyCount, hasDone, doublesLeft } = BountyData;
	// Before the first list has arrived there is nothing to copy.
	if (!bounties) return;
	Object.assign(GuajiContro, {
		xushang: waiting,
		xushangMax: dailyCount,
		xsDot: Number(hasDone),
		doubleCnt: doublesLeft,
	});
	GuajiContro.changed.emit();
}

/**
 * The first two values of `GC_BARTASK_FINISH_ALL` must match these parameters, as it uses this
 * function directly. The mark for doubled rewards is preset before the window opens.
 */
function showRewards(items: ItemData[], doubled: number) {
	PanelManager.preset("RewardCommonPanel", { isDouble: doubled > 0 });
	PanelManager.openRewardComPanel(items);
}

export const BarHandler: Handlers = {
	GC_BARTASK_QUERY(...page) {
		BountyData.GC_BARTASK_QUERY(...page);
		updateIdleStage();
	},
	GC_BARTASK_UPDATE(_, bounty) {
		BountyData.GC_BARTASK_UPDATE(bounty);
		updateIdleStage();
	},
	GC_BARTASK_FINISH_TASK: (_, items, doubled) => showRewards(items, doubled),
	GC_BARTASK_FINISH_ALL: showRewards,
	GC_BARTASK_GET_QUERY(star, camps) {
		// Drops the answer to an earlier request, which would otherwise overwrite the conditions
		// of the latest one.
		if (!RequestTracker.answersLast("CG_BARTASK_GET_QUERY")) return;
		// An empty list means one hero of any camp.
		BountyData.conditions = { star, camps: camps.length > 0 ? camps : [ANY_CAMP] };
		BountyData.changed.emit();
	},
	GC_BARTASK_REWARD_QUERY(star, items) {
		// Kept by star, so a new list replaces just the one of the same star.
		BountyData.choices.set(star, items);
		BountyData.changed.emit();
	},
	GC_BARTASK_CHOOSE_REWARD(_, item, star) {
		BountyData.prizes.set(star, item);
		BountyData.changed.emit();
	},
};
