import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { type Pages, RelicData } from "./RelicData";

/**
 * Base class for the windows of open slabs. The window opens at once, and is filled when the server has sent what is
 * there.
 */
export abstract class SlabWindow extends TipsPanel {
	slab = 0;
	protected abstract readonly page: keyof Pages;
	protected abstract draw(): void;

	override onShow() {
		super.onShow();
		RelicData[this.page] = undefined;
		Msg.CG_YJTREASURE_TOUCH_GRID(this.slab);
		this.watch(RelicData.changed, () => this.draw());
	}
}
