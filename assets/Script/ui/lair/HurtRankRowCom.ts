import { Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import type { DragonRankNet, ItemData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { type Rank, RankRowCom } from "../comPrefab/RankRowCom";

export interface HurtRank extends Rank {
	/** The reward for this rank. */
	reward: ItemData[];
	/** Opens the replay. Without it, the row has no replay button. */
	lookBack?(): void;
}

export const rankOf = ({ rank, roleBase, hurt }: DragonRankNet): Rank => ({
	rank,
	name: roleBase.name,
	player: roleBase,
	value: hurt,
	isOwn: roleBase.uuid === Hero.uuid,
});

/** A row of a boss's damage ranking. */
export class HurtRankRowCom extends View({ nodeReward: ItemRowCom, btnLookBack: Node }) {
	show(row: HurtRank) {
		this.getComponent(RankRowCom)?.show(row);
		this.nodeReward.show(row.reward);
		this.btnLookBack.active = !!row.lookBack;
		if (row.lookBack) onClick(this.btnLookBack, row.lookBack);
	}
}
