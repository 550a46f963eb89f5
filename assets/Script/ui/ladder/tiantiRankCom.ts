import { Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import type { JjcLadderRoardNet } from "../../net/NetData";
import { TierRowCom } from "../arena/TierRowCom";
import { withOwnTier } from "../arena/TierRules";
import { type Rank, RankRowCom } from "../comPrefab/RankRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { LadderData } from "./LadderData";

const rankOf = ({ rolebase, unionName }: JjcLadderRoardNet, rank: number, ownRank: number): Rank => ({
	rank,
	name: rolebase.name,
	player: rolebase,
	note: unionName || LangManager.getLang("暂无公会"),
	value: rolebase.zhandouli,
	isOwn: rank === ownRank,
});

export class tiantiRankCom extends View({
	tabs: TabStripCom,
	ranking: Node,
	rewards: Node,
	ranks: List,
	ownRank: RankRowCom,
	tiers: List,
}) {
	showRanks() {
		const { board } = LadderData;
		if (!board) return;
		this.ranks.setRows(
			board.rows.map((row, at) => rankOf(row, at + 1, board.rank)),
			RankRowCom,
		);
		this.ownRank.show(rankOf(board.own, board.rank, board.rank));
	}

	showTiers() {
		const { tiers = [], rank = 0 } = LadderData.rewards ?? {};
		const rows = tiers.map(({ rankMin, rankMax, items }) => ({ from: rankMin, to: rankMax, items }));
		this.tiers.setRows(withOwnTier(rows, rank), TierRowCom);
	}
}
