/*
 * Handles the trial: its ladder of stages, difficulty choice, hired heroes, revivals, sweeps and
 * boxes. The answers are stored in `trial`, and a window opens only if the player is still at the
 * screen that it belongs to.
 */
import { PanelManager } from "../../manager/PanelManager";
import { BraveManTriedControl as trial } from "../../ui/trial/BraveManTriedControl";
import type { Handlers } from "../MsgHandler";

export const DrillHandler: Handlers = {
	GC_DRILL_ID(...ladder) {
		trial.GC_DRILL_ID(...ladder);
		if (PanelManager.isSuperseded("BraveManTriedPanel")) return;
		// While the difficulty panel is open, it plays its effects for the chosen difficulty, and
		// a pending request for the main panel isn't taken.
		if (trial.openSelectPanel) PanelManager.call("BraveManTriedSelectPanel", "playEffects", trial.diff);
		else if (PanelManager.takeRequest("BraveManTriedPanel")) PanelManager.show("BraveManTriedPanel");
	},
	GC_DRILL_DIFF(modeList, guide) {
		// The modes are stored even if the player has left, in which case just the window is
		// skipped.
		trial.set({ modeList });
		if (!PanelManager.isSuperseded("BraveManTriedPanel"))
			PanelManager.show("BraveManTriedSelectPanel", { isGuide: guide > 0 });
	},
	GC_DRILL_INFO(drillId, _server, roleBase, reward, defence, double) {
		// Stage details are dropped when the trial panel isn't visible.
		if (PanelManager.isInSight("BraveManTriedPanel"))
			PanelManager.show("BraveManTriedPassInfoPanel", {
				stage: { drillId, roleBase, reward, defence, double: double > 0 },
			});
	},
	GC_DRILL_HERO: (heroes, hired, first) => trial.GC_DRILL_HERO(heroes, hired, first),
	GC_DRILL_FRIEND_HELP_QUERY: (ownChose, supportHerolist, myHelpIndex) =>
		trial.set({ ownChose, supportHerolist, myHelpIndex }),
	GC_DRILL_FUHUO_QUERY: (needNumber, maxResurrectionNumber, resurrectionNumber) =>
		trial.set({ revival: { needNumber, maxResurrectionNumber, resurrectionNumber } }),
	GC_DRILL_SAODANG_ITEM: (drillId, itemList, double) => trial.set({ sweep: { drillId, itemList, double: double > 0 } }),
	GC_DRILL_BOX_GET(kind, id) {
		trial.GC_DRILL_BOX_GET(kind, id);
		// A `kind` of 0 leaves the reward window without the box animation.
		if (kind) PanelManager.preset("RewardCommonPanel", { YZBoxAnim: true });
	},
};
