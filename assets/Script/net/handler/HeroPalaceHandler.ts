/*
 * Handles the answers for hero synthesis, decomposition, rebirth and replacement. Queries store a
 * preview or terms in HeroPalaceControl, and completed actions open the reward window.
 */
import { PanelManager } from "../../manager/PanelManager";
import { type Reward, RewardDefine } from "../../ui/comPrefab/RewardRules";
import { Decompose, HeroPalaceControl } from "../../ui/HeroPalace/HeroPalaceControl";
import type { Handlers } from "../MsgHandler";

/** Shows the returned heroes and items, without the animation for new heroes. */
function giveBack(returns: readonly Reward[]) {
	// The preset must come before the opening, which takes no such option itself.
	PanelManager.preset("RewardCommonPanel", { isQuick: true });
	PanelManager.openRewardComPanel(returns);
}

export const HeroPalaceHandler: Handlers = {
	GC_HECHENG_QUERY: (camp, recipes) => HeroPalaceControl.GC_HECHENG_QUERY(camp, recipes),
	GC_HECHENG_REDS: (reds) => HeroPalaceControl.GC_HECHENG_REDS(reds),

	GC_FENJIE(step, items) {
		// One message serves two steps: the preview only stores what would remain, while any other
		// step shows the items received.
		if (step === Decompose.preview) HeroPalaceControl.setRemains(items);
		else PanelManager.openRewardComPanel(items);
	},

	// The single fruits entry is wrapped in a list, so that both kinds of preview have the same
	// items field.
	GC_HERO_CHONGSHENG_QUERY: (id, index, star, price, fruits) =>
		HeroPalaceControl.setPreview({ id, index, star, price, items: [fruits] }),
	GC_HERO_CHONGSHENG_DO: giveBack,

	GC_HERO_HUITUI_QUERY: (id, index, _now, after, price, items, heroes) =>
		HeroPalaceControl.setPreview({ id, index, star: after.star, price, items, after, heroes }),
	// The changed hero comes first, then the returned heroes, then the items.
	GC_HERO_HUITUI: (_id, _index, after, items, heroes) => giveBack([after, ...heroes, ...items]),

	GC_HERO_TEN_ZHIHUAN_QUERY: (item, ids, star, firstStar, counts, prices) =>
		HeroPalaceControl.setTerms({ item, ids, star, firstStar, counts, prices }),
	GC_HERO_TEN_ZHIHUAN: (hero) => PanelManager.openRewardComPanel([hero], RewardDefine.type_3),
};
