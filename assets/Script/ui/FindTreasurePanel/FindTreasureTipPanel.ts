import { Label, Node, View } from "#engine";
import { TipsPanel } from "../component/TipsPanel";
import { WheelData } from "./WheelData";

/** The rules, and the odds of the selected wheel. */
export class FindTreasureTipPanel extends TipsPanel {
	override preUrl = "Prefab/FindTreasurePanel/FindTreasureTipPre";
	override view = View({ chances: [Node] });

	override onShow() {
		super.onShow();
		this.watch(WheelData.changed, () => {
			for (const [at, row] of this.com.chances.entries()) {
				const line = WheelData.shown?.chances.at(at);
				row.active = !!line;
				if (!line) continue;
				row.get("prize", Label).string = line.tips;
				row.get("chance", Label).string = `${line.chance.toFixed(2)}%`;
			}
		});
	}
}
