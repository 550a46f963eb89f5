import { Label, View } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Panel } from "../component/Panel";

/** A tip that is visible while the mouse is over a button of the navigation bar. The bar sets `x` and `y`. */
abstract class HoverTip extends Panel {
	override preUrl = "Prefab/qq/PrivilegeTipPre";
	override view = View({ title: Label, text: Label });
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;
	protected abstract readonly title: string;
	protected abstract readonly text: string;

	override onfrist() {
		this.com.title.string = this.title;
		this.com.text.string = this.text;
	}
}

export class qqgameTipPanel extends HoverTip {
	protected readonly title = LangManager.getLang("大厅特权");
	protected readonly text = LangManager.getLang("从QQ游戏大厅进入游戏，可领取新手、每日和成长礼包。");
}

export class qqlanzuanTipPanel extends HoverTip {
	protected readonly title = LangManager.getLang("蓝钻特权");
	protected readonly text = LangManager.getLang("蓝钻玩家可领取每日礼包，豪华版和年费蓝钻另有礼包。");
}
