import { GameWorld } from "../../GameWorld";
import { LangManager } from "../../manager/LangManager";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { EntrancePopup } from "./EntrancePanel";

/** The form is the platform's own. The login waits until the host page tells that it has been filled in. */
export class RealNamePanel extends EntrancePopup {
	override preUrl = "Prefab/login/RealNamePre";
	override isClickanyclose = false;

	askAgain() {
		if (GameWorld.instance.onConnect()) this.close();
		else CenterBroadcast.show(LangManager.getLang("请先在平台完成实名认证"));
	}
}
