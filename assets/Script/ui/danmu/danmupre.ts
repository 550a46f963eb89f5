import { onReturn } from "../../comCom/rows";
import { Msg } from "../../net/Msg";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { DanmuData } from "./DanmuData";
import { danmucom } from "./danmucom";

/** The window in which the player writes a comment that will move across the screen. */
export class danmupre extends TipsPanel {
	override preUrl = "Prefab/danmu/danmuPre";
	override view = danmucom;

	override onfrist() {
		onReturn(this.com.editbox, this.com.sendBtn);
	}

	override onShow() {
		super.onShow();
		if (!DanmuData.price) Msg.CG_JJCGODWAR_DANMU_QUERY();
		this.watch(DanmuData.changed, () => {
			if (DanmuData.price) this.ui.get("cost", PriceCom).price = DanmuData.price;
		});
	}

	send() {
		const text = this.com.editbox.string.trim();
		if (!text) return toast("不能发送空信息");
		if (this.com.isTooLong) return toast("弹幕太长了");
		if (!DanmuData.price || this.state === "closing") return;
		spend(DanmuData.price, () => {
			Msg.CG_JJCGODWAR_DANMU_SPEAK(text);
			this.close();
		});
	}
}
