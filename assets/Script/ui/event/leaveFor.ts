import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";

/** Closes the window and opens the panel. If the panel is locked, the window stays open. */
export function leaveFor(window: ScreenName, panelID: number) {
	if (!PanelManager.mayOpen(panelID)) return;
	PanelManager.close(window);
	PanelManager.open(panelID);
}
