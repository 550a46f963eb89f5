import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";

/** Base class of the screens of the champion league and the thrones. */
export class ArenaModePanel extends Panel {
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "jjc" as const;
	/** Whether the back button only closes the screen. Otherwise, it also opens the arena's main screen. */
	direction_enter = false;

	back() {
		this.close();
		if (!this.direction_enter) PanelManager.openJingji();
		this.direction_enter = false;
	}
}
