import { PanelManager } from "../../manager/PanelManager";
import { UIManager, UNTIL_REMOVED } from "../../manager/UIManager";
import { BattleData } from "../../ui/battle/BattleData";
import { GuajiContro } from "../../ui/guajiPanel/GuajiContro";
import type { Handlers } from "../MsgHandler";

/**
 * Whether the idle stage should still open: it is neither open nor loading, and the player hasn't moved on to another
 * screen or a battle.
 */
const isWanted = () =>
	PanelManager.isGone("guajiPanel") && !PanelManager.isSuperseded("guajiPanel") && !BattleData.shown;

function coverField() {
	const open = () => isWanted() && PanelManager.openGuajiMap();
	// The idle stage removes the cover when it is ready.
	if (isWanted()) UIManager.showChangeSenceBlackEffect(open, null, UNTIL_REMOVED);
}

function finishSortie() {
	GuajiContro.isSortie = false;
	if (!isWanted()) return;
	if (!GuajiContro.isPlay) return PanelManager.whenFetched("guajiMapPanel", coverField);
	GuajiContro.isPlay = false;
	PanelManager.openWordMap(true);
}

export const BattleHandler: Handlers = {
	GC_BATTLE_NODE_SET: () => GuajiContro.GC_BATTLE_NODE_SET(),
	GC_BATTLE_QUERY(...state) {
		GuajiContro.GC_BATTLE_QUERY(...state);
		if (GuajiContro.isSortie) finishSortie();
	},
};
