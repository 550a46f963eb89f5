import { GameWorld } from "../../GameWorld";
import { toast } from "../Tips/toast";
import { EntrancePopup } from "./EntrancePanel";

/** The form is the platform's own. The login waits until the host page tells that it has been filled in. */
export class RealNamePanel extends EntrancePopup {
	override preUrl = "Prefab/login/RealNamePre";
	override isClickanyclose = false;

	askAgain() {
		if (!GameWorld.instance.requestAdultState()) toast("请先在平台完成实名认证");
	}
}
