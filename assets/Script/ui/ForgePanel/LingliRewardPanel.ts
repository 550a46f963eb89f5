import { Label, ProgressBar, View } from "#engine";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { ForgeControl } from "./ForgeControl";
import { drawSmelt } from "./smeltBar";

/** The prize for the smelt value that failed merges add up. The server's answer closes the window. */
export class LingliRewardPanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/LingliRewardPre";
	override view = View({ prize: ItemRowCom, prizeName: Label, smeltBar: ProgressBar, btnTake: ButtonFace });

	override onShow() {
		super.onShow();
		const { com } = this;
		Msg.CG_FUWEN_EXCHANGE_QUERY();
		Msg.CG_FUWEN_SMELT_VAL_QUERY();
		this.watch(ForgeControl.changed, () => {
			const { smeltPrize } = ForgeControl;
			com.prize.show(smeltPrize ? [smeltPrize] : []);
			com.prizeName.string = smeltPrize?.name ?? "";
			com.btnTake.isShut = !drawSmelt(com.smeltBar);
		});
	}

	exchange() {
		Msg.CG_FUWEN_EXCHANGE();
	}
}
