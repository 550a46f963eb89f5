import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import type { Fixture } from "../component/ScreenStack";

/** A screen behind one of the hub's tiles. */
export class ArenaModePanel extends Panel {
	override hides: Fixture[] = ["head", "money", "bar"];
	override musicScreen = "jjc" as const;
	/** It was opened by a link, so the way back leads past the hub. */
	direction_enter = false;

	back() {
		this.close();
		if (!this.direction_enter) PanelManager.openJingji();
		this.direction_enter = false;
	}
}
