import { PanelManager as go } from "../../manager/PanelManager";
import { BraveManTriedControl as trial } from "../../ui/trial/BraveManTriedControl";
import type { Handlers } from "../MsgHandler";

export const DrillHandler: Handlers = {
	GC_DRILL_ID(...ladder) {
		trial.GC_DRILL_ID(...ladder);
		if (go.isTooLate("BraveManTriedPanel")) return;
		if (trial.openSelectPanel) go.call("BraveManTriedSelectPanel", "playEffects", trial.diff);
		else go.show("BraveManTriedPanel");
	},
	GC_DRILL_DIFF(modeList, guide) {
		trial.set({ modeList, sweep: undefined });
		if (!go.isTooLate("BraveManTriedPanel")) go.show("BraveManTriedSelectPanel", { isGuide: guide > 0 });
	},
	GC_DRILL_INFO(drillId, _server, roleBase, reward, defence, double) {
		if (go.isInSight("BraveManTriedPanel"))
			go.show("BraveManTriedPassInfoPanel", { stage: { drillId, roleBase, reward, defence, double: double > 0 } });
	},
	GC_DRILL_HERO: (heroes, hired, first) => trial.GC_DRILL_HERO(heroes, hired, first),
	GC_DRILL_FRIEND_HELP_QUERY: (ownChose, supportHerolist, myHelpIndex) =>
		trial.set({ ownChose, supportHerolist, myHelpIndex }),
	GC_DRILL_FUHUO_QUERY: (needNumber, maxResurrectionNumber, resurrectionNumber) =>
		trial.set({ revival: { needNumber, maxResurrectionNumber, resurrectionNumber } }),
	GC_DRILL_SAODANG_ITEM: (drillId, itemList, double) => trial.set({ sweep: { drillId, itemList, double: double > 0 } }),
	GC_DRILL_BOX_GET(kind, id) {
		trial.GC_DRILL_BOX_GET(kind, id);
		if (kind) go.preset("RewardCommonPanel", { YZBoxAnim: true });
	},
};
