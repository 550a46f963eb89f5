import { GameWorld } from "../../GameWorld";
import { toast } from "../Tips/toast";
import { EntrancePopup } from "./EntrancePanel";

/**
 * Waits until the player has entered his real name. The platform has the form for it, and the host page reports when it
 * is complete.
 */
export class RealNamePanel extends EntrancePopup {
	override preUrl = "Prefab/login/RealNamePre";
	override isClickanyclose = false;

	askAgain() {
		if (!GameWorld.instance.requestAdultState()) toast("请先在平台完成实名认证");
	}
}
