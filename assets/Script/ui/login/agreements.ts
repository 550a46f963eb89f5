import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { configManage } from "../../configs/configManage";
import { ConsentData } from "./ConsentData";
import { EntrancePopup } from "./EntrancePanel";

/** A long text that the player can accept or refuse. Refusing it withdraws his consent to the user agreement. */
abstract class AgreementPanel extends EntrancePopup {
	override view = View({ paragraphs: List, agree: Node, refuse: Node });
	override isshowblackText = false;
	protected onAgreed?(): void;

	override onfrist() {
		this.com.agree.on("click", () => {
			this.onAgreed?.();
			this.close();
		});
		this.com.refuse.on("click", () => {
			ConsentData.choose(false);
			this.close();
		});
	}

	override onShow() {
		super.onShow();
		const paragraphs = this.preloadText.trim().split(/\r?\n\s*\n/);
		this.com.paragraphs.setRows(paragraphs, (row, text) => (row.get("text", Label).string = text));
		this.com.paragraphs.scrollTo(0);
	}
}

export class useprivacyPanel extends AgreementPanel {
	override preUrl = "Prefab/login/useprivacyPre";
	override preloadText = configManage.useprivacy;

	protected override onAgreed() {
		ConsentData.choose(true);
	}
}

export class shilingPanel extends AgreementPanel {
	override preUrl = "Prefab/login/shilingPre";
	override preloadText = configManage.shilingTxt;
}
