import { PanelManager } from "../../manager/PanelManager";
import { RewardDefine } from "../../ui/comPrefab/RewardRules";
import { DrawCardData, HeroChangeData } from "../../ui/DrawCard/DrawCardData";
import { DrawConstant, eventSources } from "../../ui/DrawCard/DrawConstant";
import type { Handlers } from "../MsgHandler";

/**
 * Returns the summon screen if it is visible. If the player has left it, the animation is skipped: the heroes are in
 * his bag already.
 */
const openScreen = () => (PanelManager.isInSight("DrawMainPanel") ? PanelManager.peek("DrawMainPanel") : undefined);

export const DrawCardHandler: Handlers = {
	GC_DRAWCARD_QUERY: (...answer) => DrawCardData.GC_DRAWCARD_QUERY(...answer),

	GC_DRAWCARD_OP(result, entry, source) {
		DrawCardData.GC_DRAWCARD_OP(result, entry);
		const event = eventSources[source];
		// If the player has moved on, don't keep the result: the summon screen would show it when it next opens.
		if (event && PanelManager.isSuperseded("DrawMainPanel")) return;
		DrawConstant.actCallData = event ? { actId: source, drawCardData: result, drawData: entry } : null;
		if (!event) return openScreen()?.onDrawCardOpResult(result);
		PanelManager.close(event.window);
		PanelManager.call("DrawMainPanel", "openForEvent", result);
	},
};

export const XianzhiHandler: Handlers = {
	GC_XIANZHI_ZHAOHUAN_DO(_flag, heroes) {
		DrawCardData.endDraw();
		openScreen()?.GC_XIANZHI_ZHAOHUAN_DO(heroes);
	},
	GC_XIANZHI_DETAIL(heroes) {
		if (openScreen()) PanelManager.show("DrawRewardPreviewPanel", { heroes });
	},
	GC_XIANZHI_ZHIHUAN_PREVIEW: (results) => HeroChangeData.GC_XIANZHI_ZHIHUAN_PREVIEW(results),
	GC_XIANZHI_ZHIHUAN_QUERY: (item, price, hero) => HeroChangeData.GC_XIANZHI_ZHIHUAN_QUERY(item, price, hero),
	GC_XIANZHI_ZHIHUAN_DO(hero) {
		HeroChangeData.choose();
		PanelManager.openRewardComPanel([hero], RewardDefine.type_3);
	},
};
