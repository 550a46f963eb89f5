// The guild war's windows with lists.
import { assign, Label, type Node } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionWarDefLogNet, UnionWarMatchNet, UnionWarRankNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { TierRowCom } from "../arena/TierRowCom";
import { type RewardTier, withOwnTier } from "../arena/TierRules";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RankRowCom } from "../comPrefab/RankRowCom";
import { ListPanel } from "../component/ListPanel";
import { colors } from "../kit/styles";
import { GuildWarData } from "./GuildWarData";
import type { Site } from "./GuildWarSiteCom";
import { GuildWarzhanyigongyilanCom } from "./GuildWarzhanyigongyilanCom";

/**
 * The ranking window and the reward window share this request. It empties the stored ranking
 * first, so `ownRank` gives undefined until the answer is there.
 */
const requestRanking = () => GuildWarData.refetch("ranking", () => Msg.CG_UNION_WAR_RANK());
const ownRank = () => GuildWarData.answers.ranking?.find(({ uuid }) => uuid === Hero.uuid);

/**
 * Lists the enemy's strongholds as targets. It defines no request and uses the hall's answer,
 * which the main screen asks for.
 */
export class GuildWarzhanjingongyilan extends ListPanel<Site> {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarjinggongyilan";
	override changed = GuildWarData.changed;
	draw = GuildWarzhanyigongyilanCom;

	rows() {
		const foe = GuildWarData.answers.hall?.defender;
		// The guild's uuid is added because the challenge button has to send it. The result is
		// undefined without an answer, but an empty list if there is no enemy.
		return foe?.list.map((site) => ({ ...site, unionUuid: foe.unionUuid }));
	}

	protected override redraw() {
		super.redraw();
		this.ui.get("count_label", Label).string = LangManager.getLangArg("剩余挑战次数:{1}", [GuildWarData.attacksLeft]);
	}
}

/**
 * Shows the defenders of the stronghold that is open in `GuildWarFight`, and the log of attacks on
 * it. It depends on two answers: `defence` for its content and `stronghold` for the guild it
 * belongs to.
 */
export class GuildWardefencerecord extends ListPanel<UnionWarDefLogNet> {
	override preUrl = "Prefab/Guild/GuildWar/GuildWardefencerecordPre";
	override changed = GuildWarData.changed;
	rows = () => GuildWarData.answers.defence?.logList;
	/**
	 * Time and attacker's name together tell the entries apart, since the same player can appear
	 * more than once.
	 */
	override keyOf = ({ time, name }: UnionWarDefLogNet) => `${time} ${name}`;

	get #unionUuid() {
		return GuildWarData.answers.stronghold?.unionUuid ?? "";
	}

	draw = (row: Node, line: UnionWarDefLogNet) => {
		const isWon = line.result === 1;
		row.get("name_label", Label).string = line.name;
		row.get("time_label", Label).string = TimeText.toDateTime(line.time);
		row.get("zhenfa_label", Label).string = line.formation;
		row.get("zhanli_label", Label).string = NumberText.numberFix(line.zhandouli);
		const result = {
			string: LangManager.getLang(isWon ? "挑战成功" : "挑战失败"),
			color: isWon ? colors.good : colors.bad,
		};
		assign(row.get("result_label", Label), result);
		row.get("defence_node", HeroRowCom).show(line.list);
		// The replay window opens when its data arrives. This window and the attack window from
		// which it was opened are closed, so that neither stays in front of the replay.
		onClick(row.get("btn_vestid"), () => {
			PanelManager.showOnAnswer("BattleMap", () => Msg.CG_UNION_WAR_VIDEO(this.#unionUuid, line.videoIndex));
			this.close();
			PanelManager.close("GuildWarFight");
		});
	};

	protected override redraw() {
		super.redraw();
		// Without an answer only the list is redrawn, and the head keeps its last content.
		if (!GuildWarData.answers.defence) return;
		const { zhandouli, heroList } = GuildWarData.answers.defence;
		const head = this.ui.get("defenders");
		const title = GuildWarData.isOwn(this.#unionUuid) ? "据点我方阵容" : "据点敌方阵容";
		head.get("title123", Label).string = LangManager.getLang(title);
		head.get("zhanli_label", Label).string = NumberText.numberFix(zhandouli);
		head.get("defence_node", HeroRowCom).show(heroList);
	}
}

/**
 * Serves both the own pairing above the list and the rows in it. The field names are put together
 * from the side, so `Left` reads `nameLeft`, `svrNameLeft` and `rankLeft`.
 */
function drawPairing(row: Node, pairing: UnionWarMatchNet) {
	for (const hand of ["Left", "Right"] as const) {
		const side = row.get(`side${hand}`);
		side.get("name", Label).string = pairing[`name${hand}`];
		side.get("qu", Label).string = `[${pairing[`svrName${hand}`]}]`;
		side.get("rank", Label).string = LangManager.getLangArg("服务器排名:{1}", [pairing[`rank${hand}`]]);
	}
	// The state of the player's own war decides this mark for all pairings alike.
	row.get("fighting").active = GuildWarData.isRunning;
}

export class GuildWarduizhen extends ListPanel<UnionWarMatchNet> {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarduizhen";
	override changed = GuildWarData.changed;
	draw = drawPairing;
	override request = () => GuildWarData.refetch("pairings", () => Msg.CG_UNION_WAR_MATCH());
	/**
	 * The first pairing is that of the player's guild, which `redraw` shows separately. Five
	 * pairings therefore give four rows, and a single one gives an empty list.
	 */
	rows = () => GuildWarData.answers.pairings?.slice(1);

	protected override redraw() {
		// Draw the pairing of the player's guild before the list, because the window's height depends on it.
		const own = GuildWarData.answers.pairings?.at(0);
		this.ui.get("ownPairing").active = !!own;
		if (own) drawPairing(this.ui.get("rank_item"), own);
		super.redraw();
	}
}

export class GuildWarrankPre extends ListPanel<UnionWarRankNet> {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarrankPre";
	override changed = GuildWarData.changed;
	override request = requestRanking;
	rows = () => GuildWarData.answers.ranking;
	/**
	 * This is undefined as long as the ranking has not arrived, and also if the player is not in
	 * it.
	 */
	override ownRow = ownRank;

	draw = (row: Node, { uuid, rank, roleBase, jifen, star, items }: UnionWarRankNet) => {
		const texts = { note: LangManager.getLangArg("夺得{1}颗星", [star]), caption: LangManager.getLang("战绩") };
		const player = { name: roleBase.name, player: roleBase, isOwn: uuid === Hero.uuid };
		row.getOrAddComponent(RankRowCom).show({ rank, value: jifen, ...player, ...texts });
		row.get("items", ItemRowCom).show(items);
	};
}

export class GuildWarzhanjijiangli extends ListPanel<RewardTier> {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarzhanjijiangliPre";
	override changed = GuildWarData.changed;
	draw = TierRowCom;

	/**
	 * The tiers alone do not tell which one the player is in, so the ranking is requested too.
	 * Only the ranking is cleared; tiers from an earlier opening stay stored.
	 */
	override request() {
		requestRanking();
		Msg.CG_UNION_WAR_RANK_REWARD();
	}

	rows() {
		const tiers = GuildWarData.answers.tiers?.map(({ minRank: from, maxRank: to, items }) => ({ from, to, items }));
		// The rank counts as 0 while the ranking is loading or if the player has none. The rows
		// are built anew from the store, so the two answers may arrive in either order.
		return tiers && withOwnTier(tiers, ownRank()?.rank ?? 0);
	}
}
