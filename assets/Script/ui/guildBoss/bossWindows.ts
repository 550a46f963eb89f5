import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import type { UnionOneEctypeRankList } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TierRowCom } from "../arena/TierRowCom";
import { withOwnTier } from "../arena/TierRules";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { BossData } from "./BossData";
import { GuildBossrankListItemCom } from "./GuildBossrankListItemCom";

const ownRank = () =>
	(BossData.page?.ectypeMsg.rankList.findIndex(({ roleBase }) => roleBase.uuid === Hero.uuid) ?? -1) + 1;

export class GuildBossRankPanel extends ListPanel<UnionOneEctypeRankList> {
	override preUrl = "Prefab/Guild/GuildBoss/GuildBossRankPre";
	override changed = BossData.changed;
	rows = () => BossData.page?.ectypeMsg.rankList;
	draw = (row: Node, hitter: UnionOneEctypeRankList, at: number) =>
		row.getOrAddComponent(GuildBossrankListItemCom).showdata(hitter, at + 1);

	protected override redraw() {
		super.redraw();
		this.ui.get("myRank", Label).string = ownRank() || LangManager.getLang("未上榜");
	}
}

export class GuildBossRankRewardPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildBoss/GuildBossRankRewardPre";
	override view = View({ eachFight: ItemRowCom, kill: ItemRowCom, tiers: List });

	override onShow() {
		super.onShow();
		const { reward = [], killReward = [], rankReward = [] } = BossData.page?.ectypeMsg ?? {};
		this.com.eachFight.show(reward);
		this.com.kill.show(killReward);
		const tiers = rankReward.map(({ minRank, maxRank, reward: items }) => ({ from: minRank, to: maxRank, items }));
		this.com.tiers.setRows(withOwnTier(tiers, ownRank()), TierRowCom);
	}
}
