import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { BattleData } from "../../ui/battle/BattleData";
import { GuajiContro } from "../../ui/guajiPanel/GuajiContro";
import type { Handlers } from "../MsgHandler";

/** The field lifts the cover; on a slow line, this does. */
const LONGEST_COVER = 5000;

/** The player may have gone elsewhere while the cover closed. */
function openField() {
	if (!PanelManager.isTooLate("guajiPanel")) PanelManager.openGuajiMap();
}

function finishSortie() {
	GuajiContro.isSortie = false;
	if (PanelManager.isTooLate("guajiPanel") || BattleData.shown) return;
	if (!GuajiContro.isPlay) return UIManager.showChangeSenceBlackEffect(openField, null, LONGEST_COVER);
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
