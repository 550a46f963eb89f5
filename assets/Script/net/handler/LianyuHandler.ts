/*
 * Runs the abyss climb on the client: AbyssData holds the state, and the battle helpers decide
 * when something may appear. After a fight, the player is offered blessings, or reminded of them
 * if he isn't watching. When the climb ends, its state is cleared, and either the result window or
 * a toast follows.
 */
import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { GameWorld } from "../../GameWorld";
import { queueResult } from "../../manager/battleResults";
import { PanelManager } from "../../manager/PanelManager";
import { AbyssData } from "../../ui/abyss/AbyssData";
import { BattleData } from "../../ui/battle/BattleData";
import { BattlePanel } from "../../ui/battle/BattlePanel";
import { afterFight, afterFightOnce, battleOvergotoPanel, onOver, stopBattle } from "../../ui/battle/battleEnd";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";
import { CombatFinishData, type ItemData } from "../NetData";

/**
 * The wait before the blessing panel covers the battle screen.
 */
const VICTORY_POSE = 900;

/**
 * True only for a live abyss fight in sight. A replayed video doesn't count.
 */
const isWatched = () =>
	BattleData.type === CombatType.abyss && !BattleData.shown?.isVideo && PanelManager.isInSight("BattleRtPanel");

/**
 * The offer must not get lost if the player leaves. The reminder is therefore also tied to the
 * battle panel's showing, and the state is checked again after the wait, as he may have left in
 * the meantime.
 */
function offerBlessings() {
	if (!isWatched()) return AbyssData.remind();
	BattlePanel.showing.own(() => AbyssData.remind());
	BattlePanel.showing.after(VICTORY_POSE, () =>
		isWatched() ? PanelManager.show("JWSYBuffPanel") : AbyssData.remind(),
	);
}

function endClimb(items: ItemData[], finish?: CombatFinishData) {
	// Read the floor before fightData is cleared, because the toast below needs it.
	const floor = AbyssData.fightData?.lv;
	AbyssData.set({ fightData: undefined });
	AbyssData.dropChoice();
	const back = { type: CombatType.abyss, panelIDs: [PanelId.abyss] };
	if (items.length > 0) {
		stopBattle(CombatType.abyss);
		// The abyss fields are spread last, so they override those of the finish. Without a
		// finish, they stand alone.
		const data = CombatFinishData.of({ ...finish, ...back });
		return queueResult(CombatType.abyss, "JWSYBattleEndPanel", () =>
			PanelManager.show("JWSYBattleEndPanel", { data, items }),
		);
	}
	// Without items there is no result window. The toast is left out if the floor is 0 or unknown.
	if (floor) toast("本次深渊挑战止步于第{1}关", [floor]);
	if (BattleData.isRunning(CombatType.abyss) || BattleData.type === CombatType.abyss) battleOvergotoPanel(back);
}

export const LianyuHandler: Handlers = {
	GC_LIANYU_QUERY: (data) => AbyssData.set({ data }),

	// At the login, this message doesn't mean that the player is in the abyss. Later, the server only sends it when he
	// has done something there.
	GC_LIANYU_FIGHT_INFO: (fightData) => AbyssData.set({ fightData, isBattle: GameWorld.instance.isGameEnterOver }),

	GC_LIANYU_BUFFER_SELECT_LIST(floor, formation, _id, bufferList, heroes) {
		// Store the choices first, because the panel may open as soon as the fight is over.
		AbyssData.set({ bufferList, next: { floor, formation, heroes } });
		afterFight(CombatType.abyss, offerBlessings);
	},

	// Takes the first finish of the list. An empty list gives undefined, which endClimb() accepts.
	GC_LIANYU_FIGHT_FINISH(items, [finish]) {
		afterFightOnce(CombatType.abyss, "JWSYBattleEndPanel", () => endClimb(items, finish));
		// End the fight here, because this message reports its end.
		onOver(CombatFinishData.of({ ...finish, type: CombatType.abyss }));
	},

	GC_LIANYU_FIRST_REWARD_QUERY: (firstRewards) => AbyssData.set({ firstRewards }),
	GC_LIANYU_DAILY_REWARD_QUERY: (rows, paid) => AbyssData.set({ dailyRewards: { rows, paid } }),
	GC_LIANYU_BOARD_REWARD_QUERY: (rows, own) => AbyssData.set({ rankRewards: { rows, own } }),
	GC_LIANYU_HELP_FRIEND_QUERY: (offers) => AbyssData.set({ offers }),
	GC_LIANYU_HELP_MY_QUERY: (ownOffer) => AbyssData.set({ ownOffer }),
};
