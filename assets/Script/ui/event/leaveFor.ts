import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";

/** A window would stay over what a goal leads to, with progress that is no longer true. A locked way leaves it open. */
export function leaveFor(window: ScreenName, panelID: number) {
	if (!PanelManager.mayOpen(panelID)) return;
	PanelManager.close(window);
	PanelManager.open(panelID);
}
