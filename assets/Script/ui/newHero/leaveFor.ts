import { PanelManager } from "../../manager/PanelManager";

/** The window would stay over what a goal leads to, with progress that is no longer true. */
export function leaveFor(panelID: number) {
	PanelManager.close("NewHeroComingPanel");
	PanelManager.open(panelID);
}
