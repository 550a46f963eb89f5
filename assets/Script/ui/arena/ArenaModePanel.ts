import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";

/** Base class of the screens that the tiles of the arena's main screen open. */
export class ArenaModePanel extends Panel {
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "jjc" as const;
	/** Whether a link has opened the screen. Then the back button doesn't lead to the arena's main screen. */
	direction_enter = false;

	back() {
		this.close();
		if (!this.direction_enter) PanelManager.openJingji();
		this.direction_enter = false;
	}
}
