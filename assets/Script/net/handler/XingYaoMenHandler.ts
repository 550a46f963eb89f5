import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { ResonanceData } from "../../ui/HeroListPanel/ResonanceData";
import type { Handlers } from "../MsgHandler";

// Most of these handlers only play a sound, because the changed data arrives in another message.
export const XingYaoMenHandler: Handlers = {
	GC_XINGYAOMEN_GONGMING_QUERY: (...page) => ResonanceData.GC_XINGYAOMEN_GONGMING_QUERY(...page),
	GC_XINGYAOMEN_GONGMING_REDS: (dot) => ResonanceData.GC_XINGYAOMEN_GONGMING_REDS(dot),
	GC_XINGYAOMEN_GONGMING_OPEN_QUERY(price, index) {
		if (PanelManager.isInSight("HeroListPanel")) PanelManager.show("AlertHeroLevelSharedPanel", { index, price });
	},
	GC_XINGYAOMEN_GONGMING_OPEN_DO: () => MySoundManager.playUISound("lock"),
	GC_XINGYAOMEN_GONGMING_PUTON: () => MySoundManager.playUISound("heroIn"),
	GC_XINGYAOMEN_GONGMING_PUTOFF: () => MySoundManager.playUISound("pull"),
	GC_XINGYAOMEN_GONGMING_CDCLEAN: () => MySoundManager.playUISound("refresh"),
};
