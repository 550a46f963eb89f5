import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { type Pages, RelicData } from "./RelicData";

/** Base class for windows that show what is under a turned slab. Each of them requests its content when it opens. */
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
