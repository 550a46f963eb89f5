/*
 * Handles the challenge copies, whose state is in `CopyData`, and the dragon's lair, whose state
 * is in `LairData`. Data is stored whether or not a window is waiting for it, and most windows
 * open only on request. The end of a lair fight both queues its result window and ends the battle.
 */
import { CombatType } from "../../configs/CombatType";
import { queueResult } from "../../manager/battleResults";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { afterFightOnce, onOver } from "../../ui/battle/battleEnd";
import { CopyData } from "../../ui/copies/CopyData";
import { LairData } from "../../ui/lair/LairData";
import type { Handlers } from "../MsgHandler";

export const CopyHandler: Handlers = {
	GC_COPY_CHALLENGE_QUERY: (type, _id, leftCnt, maxCnt, vipBuy, vipNeed, vipBuyUpLv, dataList, dots, levels) =>
		CopyData.setPage({ type, leftCnt, maxCnt, vipBuy, vipNeed, vipBuyUpLv, dataList }, dots, levels),
	GC_COPY_CHALLENGE_RED: (tab, flag) => CopyData.setDot(tab, flag),
	// The rewards and the new counts arrive in other messages.
	GC_COPY_CHALLENGE_SAODANG(_type, _id, _left, double) {
		CopyData.endRun();
		PanelManager.preset("RewardCommonPanel", { isDouble: double > 0 });
	},
	GC_COPY_BUY_CHALLENGE_QUERY: (_type, ...offer) => CopyData.takeOffer(...offer),
	GC_COPY_BUY_CHALLENGE_CNT(_type, bought) {
		// A count of 0 means that nothing was bought, so the interrupted action doesn't go on.
		if (bought > 0) CopyData.goOnAfterBuying();
	},

	// Everything after `dayReward` is gathered into `affixes`, so a new value must be named before
	// it.
	GC_COPY_DRAGON_QUERY(topRank, myRank, flag, dayHurt, nextHurt, items, nextSanbei, dayReward, ...affixes) {
		LairData.setData({ topRank, myRank, dayHurt, nextHurt, items, nextSanbei, dayReward }, affixes);
		// The flag is tested first: with any value but 0, the data is updated and the request for
		// the panel stays pending.
		if (flag !== 0 || !PanelManager.takeRequest("BinglongPanel")) return;
		// A lair battle that can be resumed takes precedence over the panel.
		if (!battles.resumeBattle(CombatType.lair)) PanelManager.show("BinglongPanel");
	},
	GC_COPY_DRAGON_BOSS_QUERY: (_kind, story, skills) =>
		PanelManager.showRequested("BinglongStoryPanel", { story, skills }),
	GC_COPY_DRAGON_BOSS_CITIAO: (_boss, _kind, affixes) => PanelManager.showRequested("BlCTiaoPanel", { affixes }),
	GC_COPY_DRAGON_RANK_QUERY(ranks, prizes) {
		LairData.set({ ranks, prizes });
		if (PanelManager.takeRequest("BlHurtRankPanel")) PanelManager.show("BlHurtRankPanel");
	},
	GC_COPY_DRAGON_HURT_QUERY(tiers, dayHurt, opens) {
		LairData.set({ tiers, dayHurt });
		// As with the flag above, a message that doesn't open the window leaves the request in
		// place.
		if (opens && PanelManager.takeRequest("BlHurtRewardPanel")) PanelManager.show("BlHurtRewardPanel");
	},
	GC_COPY_DRAGON_FIGHT_END(rank, hurt, dayHurt, nextHurt, data) {
		const damage = { rank, hurt, dayHurt, nextHurt };
		const screen = "BattleWinType20Panel";
		// The result window is arranged before `onOver` ends the fight below, so keep this order.
		afterFightOnce(data.type, screen, () =>
			queueResult(data.type, screen, () => PanelManager.show(screen, { data, damage })),
		);
		// End the fight here, because another server may send no `GC_COMBAT_FINISH` after this message.
		onOver(data);
	},
};
