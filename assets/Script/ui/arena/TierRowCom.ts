import { Node, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RankMarkCom } from "../comPrefab/RankMarkCom";
import type { RewardTier } from "./TierRules";

export class TierRowCom extends View({ checkmark: Node, mark: RankMarkCom, ownTag: Node, items: ItemRowCom }) {
	show({ from, to, items, isOwn = false }: RewardTier) {
		this.checkmark.active = this.ownTag.active = isOwn;
		this.mark.show(from, to);
		this.items.show(items);
	}
}
