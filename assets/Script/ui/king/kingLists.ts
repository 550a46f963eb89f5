import { assign, Label, type Node } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { GodWarRank, GodWarRecord, JingCaiRecord, RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { DuelRowCom } from "../arena/DuelRowCom";
import { LikeCom } from "../arena/LikeCom";
import { TierRowCom } from "../arena/TierRowCom";
import type { RewardTier } from "../arena/TierRules";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { KingData } from "./KingData";
import { BetState } from "./KingRules";
import { stageText } from "./kingTexts";
import { openStatistics, watchMatch } from "./kingWays";

export class wangzherankPre extends ListPanel<GodWarRank> {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzherankPre";
	override changed = KingData.changed;
	rows = () => KingData.board?.rankList;
	override ownRow = () => KingData.board?.own;

	override request() {
		KingData.set({ board: undefined });
		Msg.CG_JJCGODWAR_BOARD_QUERY();
	}

	draw = (row: Node, { rank, roleBase: player, jifen, beiMoBai, isMoBai }: GodWarRank, index: number) => {
		const isOwn = player.uuid === Hero.uuid;
		const mayLike = isMoBai === 1 && !isOwn;
		row.getOrAddComponent(RankRowCom).show({ rank, player, isOwn, name: player.name, value: player.zhandouli });
		row.get("ownTag").active = index < 0;
		row.get("user_score_label", Label).string = LangManager.getLangArg("积分:{1}", [jifen]);
		row
			.get("like", LikeCom)
			.show({ count: beiMoBai, mayLike, onTap: () => mayLike && Msg.CG_JJCGODWAR_MOBAI(player.uuid) });
	};
}

export class wangzheprizePre extends ListPanel<RewardTier> {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzheprizePre";
	override changed = KingData.changed;
	draw = TierRowCom;
	override request = () => Msg.CG_JJCGODWAR_RANK_REWARD();
	rows = () =>
		KingData.prizes?.map(({ minRank, maxRank, rewards }) => ({ from: minRank, to: maxRank, items: rewards }));
}

interface Match {
	players: RoleBase[];
	stage: number;
	vestID: string;
	/** Empty until the match is decided. */
	winUuid: string;
	/** The player on whom the user has bet. */
	yaUuid?: string;
}

/** Draws a match between two players. Its buttons look disabled until the match is decided. */
function drawMatch(row: Node, { players, stage, vestID, winUuid, yaUuid }: Match) {
	const [first, second] = players.map(({ serverName: _, ...player }) => ({
		player,
		name: player.name,
		note: "",
		hasWon: player.uuid === winUuid || undefined,
		isBacked: !winUuid && player.uuid === yaUuid,
	}));
	const duel = row.getOrAddComponent(DuelRowCom);
	duel.show({ sides: [first, second], caption: stageText(stage, "over"), replay: () => winUuid && watchMatch(vestID) });
	const statistics = row.get("btn_tongji");
	onClick(statistics, () => winUuid && openStatistics(vestID));
	for (const button of [duel.btn_video, statistics]) button.getOrAddComponent(ButtonFace).isShut = !winUuid;
}

function drawAmount(row: Node, caption: string, amount: number, color: string) {
	row.get("result_label", Label).string = LangManager.getLang(caption);
	assign(row.get("money_label", Label), { string: `${amount}`, color });
}

export class wangzheRecordPanel extends ListPanel<GodWarRecord> {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzheRecordPre";
	override changed = KingData.changed;
	rows = () => KingData.records;

	override request() {
		KingData.set({ records: undefined });
		Msg.CG_JJCGODWAR_RECORD();
	}

	draw = (row: Node, { roles, state, vestID, winUuid, point }: GodWarRecord) => {
		drawMatch(row, { players: roles, stage: state, vestID, winUuid });
		drawAmount(row, "获得积分:", point, colors.hi);
		for (const name of ["result_label", "money_label"]) row.get(name).active = point > 0;
	};
}

export class wangzheJingcaiRecordPanel extends ListPanel<JingCaiRecord> {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzheJingcaiRecordPre";
	override changed = KingData.changed;
	rows = () => KingData.bets;

	override request() {
		KingData.set({ bets: undefined });
		Msg.CG_JJCGODWAR_JINGCAI_MY();
	}

	draw = (row: Node, bet: JingCaiRecord) => {
		const isSettled = bet.state === BetState.settled;
		const winUuid = isSettled ? bet.winUuid : "";
		drawMatch(row, { players: bet.roleBase, stage: bet.round, vestID: bet.vestID, winUuid, yaUuid: bet.yaUuid });
		if (!isSettled) drawAmount(row, "投注:", bet.yaCnt, colors.white);
		else if (bet.yaWinCnt > 0) drawAmount(row, "获得:", bet.yaWinCnt, colors.good);
		else drawAmount(row, "失去:", bet.yaLosCnt, colors.bad);
	};
}
