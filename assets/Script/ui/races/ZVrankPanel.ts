import { TipsPanel } from "../component/TipsPanel";
import { type Bands, ZVrankCom } from "./ZVrankCom";

export class ZVrankPanel extends TipsPanel {
	override preUrl = "Prefab/ZVkaifu/ZVrankPanel";
	override view = ZVrankCom;
	server_data!: Bands;

	override onShow() {
		super.onShow();
		this.com.show(this.server_data);
	}
}
