import { Label, Node, type Owner, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { JJC_MEMBER } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { LeagueChallengeCom } from "./LeagueChallengeCom";
import { LeagueData } from "./LeagueData";
import { LeaguePrizeCom } from "./LeaguePrizeCom";
import { LeagueDot, PrizeKind } from "./LeagueRules";
import { LikeCom } from "./LikeCom";
import { rankText } from "./rankText";

function rank_item_render(row: Node, { rank, jifen, worshipCnt, worshipState, roleBase }: JJC_MEMBER) {
	const isOwn = roleBase.uuid === Hero.uuid;
	const mayLike = worshipState === 1 && !isOwn;
	const note = LangManager.getLangArg("战力：{1}", [NumberText.numberFix(roleBase.zhandouli)]);
	const caption = LangManager.getLang("积分");
	row
		.getComponent(RankRowCom)
		?.show({ rank, name: roleBase.name, player: roleBase, note, caption, value: jifen, isOwn });
	row.get("like", LikeCom).show({ count: worshipCnt, mayLike, onTap: () => mayLike && LeagueData.like(roleBase.uuid) });
}

export class guanjunCom extends View({
	head_sprite_node: PlayerHeadCom,
	ownName: Label,
	zhandouli_node: Label,
	rank_node: Label,
	score: Label,
	btn_item: TabStripCom,
	btn_record: Node,
	btn_help: Node,
	list: List,
	ownRow: Node,
	item_chanellange_node: LeagueChallengeCom,
	item_rank_node: Node,
	item_dayprize_node: LeaguePrizeCom,
	item_seasonprize_node: LeaguePrizeCom,
}) {
	open(owner: Pick<Owner, "own" | "watch">) {
		owner.watch(LeagueData.changed, () => this.#drawOwn());
		this.btn_item.open(owner, {
			tabs: () => this.#tabs().map((tab) => ({ ...tab, dot: !!LeagueData.dots[tab.id] })),
			changed: [LeagueData.changed],
			onChosen: () => this.list.scrollTo(0),
			draw: (tab) => tab.draw(),
		});
	}

	#tabs() {
		const { item_chanellange_node: challenge } = this;
		const prizes = (page: LeaguePrizeCom, kind: number) => ({
			page: page.node,
			request: () => Msg.CG_JJC_REWARD_QUERY(kind),
			ready: !!LeagueData.prizes[kind],
			draw: () => page.show(LeagueData.prizes[kind], () => this.btn_item.refetch()),
		});
		return [
			{
				id: LeagueDot.challenge,
				page: challenge.node,
				request: () => Msg.CG_JJC_TARGET_FIND(0),
				draw: () => challenge.draw(),
			},
			{
				id: LeagueDot.ranking,
				page: this.item_rank_node,
				request: Msg.CG_JJC_CHAMPION_BILLBOARD_QUERY,
				ready: !!LeagueData.rank_data,
				draw: () => this.#drawRanking(),
			},
			{ id: LeagueDot.daily, ...prizes(this.item_dayprize_node, PrizeKind.daily) },
			{ id: LeagueDot.season, ...prizes(this.item_seasonprize_node, PrizeKind.season) },
		];
	}

	#drawOwn() {
		const { rank, score, power, dots } = LeagueData;
		this.head_sprite_node.show(Hero.roleBase);
		this.ownName.string = Hero.roleBase.name;
		this.rank_node.string = rankText(rank);
		this.score.string = `${score}`;
		this.zhandouli_node.string = NumberText.numberFix(power);
		this.btn_record.get("hongdian").active = !!dots[LeagueDot.records];
	}

	#drawRanking() {
		const { rank_data, own } = LeagueData;
		this.list.setRows(rank_data, rank_item_render, ({ roleBase }) => roleBase.uuid);
		if (own) rank_item_render(this.ownRow, own);
	}
}
