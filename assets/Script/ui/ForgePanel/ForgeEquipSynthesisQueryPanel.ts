import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { TipsPanel } from "../component/TipsPanel";
import { ForgeControl } from "./ForgeControl";
import { ForgeEquipSynthesisQueryPanelCom } from "./ForgeEquipSynthesisQueryPanelCom";

/**
 * Asks for confirmation before forging as much equipment for the selected slot as possible. The panel closes once the
 * server has forged it.
 */
export class ForgeEquipSynthesisQueryPanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/ForgeEquipSynthesisQueryPre";
	override view = ForgeEquipSynthesisQueryPanelCom;

	override onShow() {
		super.onShow();
		this.watch(ForgeControl.changed, () => {
			if (this.state === "closing" || !ForgeControl.recipes) return;
			const { price, itemData } = ForgeControl.recipes.oneKey;
			this.com.gridNumberLabel.string = LangManager.getLangArg("{1}以及材料合成以下装备", [
				NumberText.numberFix(price),
			]);
			this.com.gridScrollview.show(itemData);
		});
	}

	onDetermineBtnClick() {
		Msg.CG_EQUIP_HECHENG_ONE_KEY(ForgeControl.selectEquipType);
	}
}
