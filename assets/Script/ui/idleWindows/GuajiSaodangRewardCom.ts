import { Label, Node, Skeleton, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { NodeLooks } from "../../utils/NodeLooks";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { IdleOffers } from "./IdleOffers";

const COUNTING_SECONDS = 0.8;
/** Gold and hero experience have their own places in the window, so the row of items leaves them out. */
const COUNTED: number[] = [ItemId.gold, ItemId.heroExp];

export class GuajiSaodangRewardCom extends View({
	light: Skeleton,
	time: Label,
	gold: Node,
	heroExp: Node,
	bonus: Label,
	items: ItemRowCom,
}) {
	override onEnable() {
		let shown: object | undefined;
		this.watch(IdleOffers.changed, () => {
			const { swept } = IdleOffers;
			if (!swept || swept === shown) return;
			shown = swept;
			this.light.play("animation", false, "idle");
			this.time.string = TimeText.toClockHMS(swept.seconds);
			this.bonus.string = `+${swept.vipBonus}%`;
			this.items.show(swept.items.filter(({ id }) => !COUNTED.includes(id)));
			for (const kind of ["gold", "heroExp"] as const)
				NodeLooks.toNumberAction(this[kind], 0, swept[kind], COUNTING_SECONDS, 0, "+");
		});
	}
}
