import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { Role } from "../../role/Role";
import { TipsPanel } from "../component/TipsPanel";
import { BraveManTriedPassInfoPanelCom, type TrialStage } from "./BraveManTriedPassInfoPanelCom";

/** A stage of the trial with its defender. */
export class BraveManTriedPassInfoPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/BraveManTriedPassInfoPre";
	override view = BraveManTriedPassInfoPanelCom;
	stage?: TrialStage;

	override onShow() {
		super.onShow();
		if (!this.stage) return;
		this.com.show(this.stage);
		const guard = this.com.stand.addChild(Role.of(this.stage.roleBase.body, { side: -1, scale: 0.7 }));
		this.own(() => guard.dispose());
	}

	fight() {
		PanelManager.openBuzhen(
			PanelManager.peek("BraveManTriedPanel") ?? null,
			CombatType.trial,
			`${this.stage?.drillId}`,
		);
		this.close();
	}
}
