import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { RaceType } from "../../configs/ActivityType";
import { LangManager } from "../../manager/LangManager";
import type { OpenServerRankRewardList } from "../../net/NetData";
import { TierRowCom } from "../arena/TierRowCom";
import type { RewardTier } from "../arena/TierRules";

export interface Bands {
	type: number;
	list: OpenServerRankRewardList[];
	ownRank: number;
}

const words: Record<number, { title: string; need: string }> = {
	[RaceType.rechargeToday]: { title: "单日充值排名奖励", need: "单日充值{1}元" },
	[RaceType.recharge]: { title: "累计充值排名奖励", need: "累计充值{1}元" },
	[RaceType.summonsToday]: { title: "单日高级招募排名奖励", need: "单日高级招募{1}次" },
	[RaceType.summons]: { title: "累计高级招募排名奖励", need: "累计高级招募{1}次" },
};

/** Shows the rewards of a ranking, and the amount that each range of ranks requires. */
export class ZVrankCom extends View({ tip: Label, rank_list: List }) {
	show({ type, list, ownRank }: Bands) {
		const { title, need } = words[type];
		this.tip.string = LangManager.getLang(title);
		this.rank_list.setRows(
			list.map(({ minRank: from, maxRank: to, rankNeedValue, items }) => ({
				from,
				to,
				items,
				isOwn: from <= ownRank && ownRank <= to,
				condition: LangManager.getLangArg(need, [rankNeedValue]),
			})),
		);
		this.rank_list.scrollTo(0);
	}

	rank_item_render(row: Node, _: number, band: RewardTier & { condition: string }) {
		row.getOrAddComponent(TierRowCom).show(band);
		row.get("tiaojian_label", Label).string = band.condition;
	}
}
