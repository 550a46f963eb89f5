import { TipsPanel } from "../component/TipsPanel";
import { RelicData } from "./RelicData";

/** Base class for windows that show what is under a turned slab. They open when the server has sent it. */
export abstract class SlabWindow extends TipsPanel {
	slab = 0;
	protected abstract draw(): void;

	override onShow() {
		super.onShow();
		this.watch(RelicData.changed, () => this.draw());
	}
}
