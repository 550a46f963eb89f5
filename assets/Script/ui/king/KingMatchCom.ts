import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { RoleBase } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { KingData, type KingMatch } from "./KingData";
import { KingGridCom } from "./KingGridCom";
import { KingPhase, KingStage } from "./KingRules";
import { KingSeatCom } from "./KingSeatCom";
import { phaseText, stageText } from "./kingTexts";
import { watchMatch } from "./kingWays";

/**
 * When the countdown of a fight falls below `replayAt` seconds, its replay opens automatically. `pause` is the time in
 * milliseconds from the end of the countdown to the next request, if there is a match.
 */
const kinds = {
	mine: { replayAt: 118, pause: 0, request: () => Msg.CG_JJCGODWAR_MYMATCH() },
	featured: { replayAt: 119, pause: 1000, request: () => Msg.CG_JJCGODWAR_JINGCAI() },
};

function drawPlayer(plate: Node, player: RoleBase, side: number) {
	const level = LangManager.getLangArg("{1}级", [player.lv]);
	plate.get("head", PlayerHeadCom).show({ ...player, lv: 0 }, null);
	plate.get("name_label", Label).string = side ? `${level}  ${player.name}` : `${player.name}  ${level}`;
	plate.get("zhanli_label", Label).string = NumberText.numberFix(player.zhandouli);
	onClick(plate, () => PanelManager.openUserInfo(player.uuid, player.serverName));
}

/** The page of a match with its countdown: the player's own match, or the one that is open to bets. */
export class KingMatchCom extends View({
	// before the tournament
	champions: [KingSeatCom],
	ready_node: Node,
	wait_label: Label,
	next_label: Label,

	// round, phase and countdown
	stage_node: Node,
	title_label: Label,
	time_label: Label,
	phase: Node,
	phase_label: Label,

	// match
	yes_node: Node,
	vs_node: Node,
	result_node: Node,
	player1_node: KingGridCom,
	player2_node: KingGridCom,

	// no match
	no_node: Node,
	absent: Node,
	beaten: Node,
}) {
	#match?: KingMatch;
	#kind = kinds.mine;
	#left = 0;

	show(match: KingMatch, kind: keyof typeof kinds) {
		if (match === this.#match) return;
		this.#match = match;
		this.#kind = kinds[kind];
		const { state, jieDuan } = match.state;
		const [isWaiting, isOver] = [state === KingStage.waiting, state === KingStage.ended];
		this.ready_node.active = isWaiting;
		this.stage_node.active = !isWaiting;
		this.yes_node.active = !isWaiting && match.teams.length > 0;
		this.no_node.active = kind === "mine" && !isWaiting && !this.yes_node.active;
		if (isWaiting) this.#drawChampions();
		this.beaten.active = !!match.isOut;
		this.absent.active = !match.isOut;
		// Tournaments start at a full minute. Round the calculated time, because it can be about a second off.
		const start = TimeText.toDateTime(Math.round((ServerClock.now + match.clock.left) / 60) * 60);
		this.next_label.string = LangManager.getLangArg("下次王者争霸:{1}", [start]);
		this.title_label.string = stageText(state);
		this.phase.active = !isOver;
		this.phase_label.string = phaseText(jieDuan);
		this.time_label.string = "";
		if (this.yes_node.active) this.#drawTeams(match, isOver);
		this.end();
		if (!isOver) this.#count(match);
	}

	override onDisable() {
		this.#match = undefined;
	}

	/** The winner has the last seat, which is in the middle and in front of the others. */
	#drawChampions() {
		for (const [at, place] of [1, 2, 0].entries()) {
			const king = KingData.data?.topThree.at(place);
			this.champions[at].show(king?.name, king?.kingBody);
		}
	}

	#drawTeams({ teams, state, vestID }: KingMatch, isOver: boolean) {
		const part = isOver ? this.result_node : this.vs_node;
		this.vs_node.active = !isOver;
		this.result_node.active = isOver;
		for (const [side, grid] of [this.player1_node, this.player2_node].entries()) {
			grid.show(teams[side].heroList);
			drawPlayer(part.get(`player${side + 1}_node`), teams[side].roleBase, side);
		}
		const replay = part.get("wzzb_btn_bofang");
		replay.active = isOver || state.jieDuan === KingPhase.fighting;
		onClick(replay, () => watchMatch(vestID));
	}

	#count(match: KingMatch) {
		this.#left = Math.max(0, match.clock.left);
		this.time_label.string = TimeText.toClockHMS(this.#left);
		this.wait_label.string = LangManager.getLangArg("距离开启:{1}", [TimeText.toDateTwo(this.#left)]);
		this.after(match.clock.untilChange, () => this.#beat(match));
	}

	#beat(match: KingMatch) {
		const { replayAt, pause, request } = this.#kind;
		const [before, { left }] = [this.#left, match.clock];
		if (left <= 0) {
			this.time_label.string = TimeText.toClockHMS(0);
			return void this.after(this.yes_node.active ? pause : 0, request);
		}
		this.#count(match);
		const isFought = this.yes_node.active && match.state.jieDuan === KingPhase.fighting;
		if (isFought && before >= replayAt && left < replayAt && PanelManager.isInSight("wangzhehallPre"))
			watchMatch(match.vestID);
	}
}
