import { Label, Node, ProgressBar, Skeleton, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { rankOf } from "./HurtRankRowCom";
import type { LairState } from "./LairData";

export class BinglongPanelCom extends View({
	// dragon with its affixes, fight button, tag for double rewards
	skNode: Skeleton,
	nodeCiTiao: [Node],
	btnBattle: Node,
	double: Node,

	// rewards
	nodeHurtReward: Node,
	nodeShowReward: ItemRowCom,
	nodeExReward: Node,
	txtMyMaxHurt: Label,
	toNext: ProgressBar,
	scrollReward: ItemRowCom,
	noReward: Node,

	// ranking
	scrollRank: List,
	nodeMyLastRank: RankRowCom,
	txtMyRank: Label,
	txtMyNick: Label,
	txtMyHurt: Label,
	nodeMyHead: PlayerHeadCom,
}) {
	show(state: LairState, affixes: string[]) {
		for (const [at, button] of this.nodeCiTiao.entries()) button.get("txtName", Label).string = affixes[at] ?? "";
		this.#showRewards(state);
		this.#showRanks(state);
	}

	#showRewards({ items, nextHurt, nextSanbei, dayHurt, dayReward }: LairState) {
		this.nodeHurtReward.active = items.length > 0;
		this.nodeShowReward.show(items);
		this.nodeExReward.active = nextSanbei === 1;
		this.txtMyMaxHurt.string = NumberText.numberFix(nextHurt);
		this.toNext.progress = nextHurt > 0 ? dayHurt / nextHurt : 1;
		this.scrollReward.show(dayReward);
		this.noReward.active = dayReward.length === 0;
	}

	#showRanks({ topRank, myRank, dayHurt }: LairState) {
		const rows = myRank.map(rankOf);
		const [own, above] = [rows.find(({ isOwn }) => isOwn), rows.find(({ isOwn }) => !isOwn)];
		this.scrollRank.setRows(topRank.map(rankOf), RankRowCom);
		this.nodeMyLastRank.node.active = !!above;
		if (above) this.nodeMyLastRank.show(above);
		this.nodeMyHead.show(Hero.roleBase, null);
		this.txtMyNick.node.active = !!own;
		this.txtMyNick.string = own?.name ?? "";
		this.txtMyRank.string = own?.rank ?? LangManager.getLang("未上榜");
		this.txtMyHurt.string = NumberText.numberFix(dayHurt);
	}
}
