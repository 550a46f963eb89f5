import { Label, ProgressBar, View } from "#engine";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { ForgeControl } from "./ForgeControl";
import { drawSmelt } from "./smeltBar";

/**
 * Exchanges the smelt value, which failed merges of runes increase, for a prize. The window closes when the server has
 * sent the prize.
 */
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
