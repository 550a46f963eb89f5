// The relics' windows for goals, the ranking, blessings, and the rewards of a finished run.
import { assign, Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { Attr, type ItemData, type YjBoardNet } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { AttrText } from "../../utils/AttrText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { type Rank, RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { TipsPanel } from "../component/TipsPanel";
import { type GoalRow, GoalRowCom } from "../event/GoalRowCom";
import { colors } from "../kit/styles";
import { RelicData } from "./RelicData";

/** Lists the goals of the relics with their rewards. The request for this list also pays the rewards that are due. */
export class yjSwrewardPanel extends ListPanel<GoalRow> {
	override preUrl = "Prefab/yjTreasure/yjSwrewardPre";
	override changed = RelicData.changed;
	draw = GoalRowCom;

	override request() {
		RelicData.goals = undefined;
		Msg.CG_YJTREASURE_DABIAOREWARD();
	}

	rows() {
		const progress = RelicData.kills.nowCnt;
		return RelicData.goals?.map(({ desc, needCnt: need, isget, items }) => {
			const state = { isReached: progress >= need, isClaimed: !!isget };
			return { ...state, text: desc, progress: Math.min(progress, need), need, items, claim: () => this.request() };
		});
	}
}

const rankOf = ({ rank, roleBase, layer, tansuo }: YjBoardNet): Rank => ({
	rank,
	name: roleBase.name,
	player: roleBase,
	caption: LangManager.getLangArg("翻开石板{1}块", [tansuo]),
	value: LangManager.getLangArg("第{1}层", [layer]),
});

export class yjtreasureRankPanel extends ListPanel<Rank> {
	override preUrl = "Prefab/yjTreasure/yjtreasureRankPre";
	override changed = RelicData.changed;
	draw = RankRowCom;
	override request = () => Msg.CG_YJTREASURE_BILLBOARD();
	rows = () => RelicData.ranks?.top.map(rankOf);
	override ownRow = () => RelicData.ranks && { ...rankOf(RelicData.ranks.own), isOwn: true };
}

/** The attributes that blessings raise, in the order of the prefab's `shrines`. */
const BLESSED = [RoleAttr.ATK_RATE, RoleAttr.DEF_RATE, RoleAttr.HP_RATE];

export class yjTreasureBuffPanel extends TipsPanel {
	override preUrl = "Prefab/yjTreasure/yjTreasureBuffPre";
	override view = View({ shrines: Node });

	override onShow() {
		super.onShow();
		RelicData.blessings = undefined;
		Msg.CG_YJTREASURE_BUFF_QUERY();
		this.watch(RelicData.changed, () => {
			for (const [at, shrine] of this.com.shrines.children.entries()) {
				const attr = RelicData.blessings?.find(({ key }) => key === BLESSED[at]) ?? Attr.of({ key: BLESSED[at] });
				shrine.get("caption", Label).string = AttrText.name(attr);
				const isGained = attr.value > 0;
				assign(shrine.get("value", Label), {
					string: isGained ? `+${AttrText.value(attr)}` : LangManager.getLang("未获得"),
					color: isGained ? colors.hi : colors.pale,
				});
				shrine.get("light").active = isGained;
				shrine.get("sign").grey = !isGained;
			}
		});
	}
}

export class yjRewardallPanel extends TipsPanel {
	override preUrl = "Prefab/yjTreasure/yjRewardallPre";
	override view = View({ goods: ItemRowCom });
	haul: ItemData[] = [];

	override onShow() {
		super.onShow();
		this.com.goods.show(this.haul);
		MySoundManager.playUISound("get");
	}
}
