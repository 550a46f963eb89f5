import { PanelManager } from "../../manager/PanelManager";
import { HeroActivityData } from "../../ui/HeroActivity/HeroActivityData";
import type { Handlers } from "../MsgHandler";

export const PresentHandler: Handlers = {
	GC_OA_LIMIT_PERPLEHERO_QUERY(_actId, ...page) {
		const opens = HeroActivityData.isWindowAwaited;
		HeroActivityData.GC_OA_LIMIT_PERPLEHERO_QUERY(...page);
		if (opens) PanelManager.show("HeroActZhaohuanPanel");
	},
};
