import { Node, View } from "#engine";
import type { OnlineReward } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { GridType } from "../grid/Grid";
import { goalOf } from "../kit/GoalRules";

/**
 * A reward that is still to come, can be claimed, or has been claimed. While it can be claimed, a tap claims it instead
 * of opening the item's tip.
 */
export class OnlineRewordItemCom extends View({ item: ItemRowCom, light: Node, taken: Node, hongdian: Node }) {
	init({ item, status }: Pick<OnlineReward, "item" | "status">) {
		const { isReached, isClaimed } = goalOf(status);
		const isReady = isReached && !isClaimed;
		this.light.active = this.hongdian.active = isReady;
		this.taken.active = isClaimed;
		this.item.show([item], (cell) => {
			cell.setType(isReady ? GridType.GRID_TYPE0 : GridType.GRID_TYPE6).grey = isClaimed;
		});
		return isReady;
	}
}
