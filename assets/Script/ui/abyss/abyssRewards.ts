import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { ItemData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RankMarkCom } from "../comPrefab/RankMarkCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { TipsPanel } from "../component/TipsPanel";
import { claimableFirst, type Goal } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { AbyssData } from "./AbyssData";

const { getLang, getLangArg } = LangManager;

/** A reward for floors that the player has won, or for a range of ranks. */
type Prize = { text: string; items: ItemData[] } & (
	| (Goal & { floor: number })
	| { ranks: [number, number]; isOwn: boolean }
);

const claimOf = (floor: number) => ({ claim: () => Msg.CG_LIANYU_FIRST_REWARD_GET(floor, 0) });

const firstClears = () =>
	AbyssData.firstRewards
		?.map(({ needLv: floor, items, leftLv }) => {
			const text = getLangArg("首次通关第{1}关", [floor]);
			return { text, items, floor, isReached: leftLv <= 0, isClaimed: leftLv < 0 };
		})
		.sort(claimableFirst);

/** The daily rewards. The server pays them during the climb, so there is nothing to claim. */
function dailies() {
	const { rows, paid = 0 } = AbyssData.dailyRewards ?? {};
	return rows?.map(({ needLv: floor, items }, at) => {
		const text = getLangArg("今日累计通过{1}关", [floor]);
		return { text, items, floor, isReached: at < paid, isClaimed: at < paid };
	});
}

function tiers() {
	const { rows, own } = AbyssData.rankRewards ?? {};
	return rows?.map(({ minRank, maxRank, items }, at): Prize => {
		const isOwn = at + 1 === own;
		return { text: isOwn ? getLang("我的排名") : "", items, ranks: [minRank, maxRank], isOwn };
	});
}

const pages = [
	{ id: 1, request: () => Msg.CG_LIANYU_FIRST_REWARD_QUERY(), rows: firstClears, hint: "首次通关后即可领取" },
	{ id: 2, request: () => Msg.CG_LIANYU_DAILY_REWARD_QUERY(), rows: dailies, hint: "达成后自动获得" },
	{ id: 3, request: () => Msg.CG_LIANYU_BOARD_REWARD_QUERY(), rows: tiers, hint: "按排名发放，再往前冲一冲" },
];

function drawPrize(row: Node, prize: Prize) {
	const isTier = "ranks" in prize;
	row.get("checkmark").active = isTier && prize.isOwn;
	row.get("mark").active = isTier;
	row.get("reward").active = !isTier;
	row.get("text", Label).string = prize.text;
	row.get("items", ItemRowCom).show(prize.items, (cell) => (cell.grey = !isTier && prize.isClaimed));
	if (isTier) row.get("mark", RankMarkCom).show(...prize.ranks);
	else row.get("reward", RewardButtonCom).show(prize, claimOf(prize.floor));
}

export class JWSYRewardListPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/JWSYRewardListPre";
	override view = View({ tabs: TabStripCom, list: List, footnote: Label });

	override onShow() {
		super.onShow();
		const { tabs, list, footnote } = this.com;
		tabs.open(this, {
			tabs: () => pages.map((page, at) => ({ ...page, dot: at === 0 && !!AbyssData.data?.rewardRed })),
			changed: [AbyssData.changed],
			onChosen: () => list.scrollTo(0),
			draw({ rows, hint }) {
				list.setRows<Prize>(rows(), drawPrize);
				footnote.string = getLang(hint);
			},
		});
	}
}

/** Shows the next reward for winning a certain floor for the first time. Opens from the controls of the battle. */
export class JWSYRewardDetailPanel extends TipsPanel {
	override preUrl = "Prefab/MaoxianPanel/JWSYRewardDetailPre";
	override view = View({ title: Label, items: ItemRowCom, reward: RewardButtonCom });

	override onShow() {
		super.onShow();
		this.watch(AbyssData.changed, () => {
			const { firstNeedLv, firstItems = [], firstCanGet } = AbyssData.fightData ?? {};
			if (!firstNeedLv) return this.close();
			this.com.title.string = getLangArg("第{1}关首通奖励", [firstNeedLv]);
			this.com.items.show(firstItems);
			this.com.reward.show({ isReached: !!firstCanGet, isClaimed: false }, claimOf(firstNeedLv));
		});
	}
}
