import { EditBox, Label, View } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { GameWorld } from "../../GameWorld";
import { LangManager } from "../../manager/LangManager";
import { StageManager } from "../../manager/StageManager";
import { UIManager } from "../../manager/UIManager";
import { DisconetCode } from "../../net/wire/protocol";
import { guideManage } from "../guide/guideManage";
import { EntrancePopup } from "./EntrancePanel";

/**
 * Reconnects only when the player presses the button. Otherwise, two windows with the same account would disconnect
 * each other for ever.
 */
export class DisconnectPanel extends EntrancePopup {
	declare static readonly instance: DisconnectPanel;

	override preUrl = "Prefab/login/DisconnectPre";
	override view = View({ reason: Label });
	override isClickanyclose = false;
	#code: number = DisconetCode.DISCONNECT_NORMAL;
	#reason = "";

	show(code: number, reason: string) {
		this.#code = code;
		this.#reason = reason;
		this.zIndex = PanelOrder.disconnect;
		this.open();
	}

	override onShow() {
		super.onShow();
		// Close the text input, the guide and the touch blocker. They are in front of this panel and would take the
		// touches on its button.
		EditBox.blurAll();
		guideManage.clearall();
		StageManager.stageClickDisable(false);
		// Remove the cover of a scene change, because it waits for an answer that will not come.
		UIManager.reset();
		this.com.reason.string = this.#reason || LangManager.getLang("与服务器的连接已断开，请检查网络");
	}

	reconnect() {
		GameWorld.instance.reconnect(this.#code);
	}
}
