import { Label, Node, View } from "#engine";
import { System } from "../../configs/SystemDefine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { DotData } from "../mainpanel/DotData";
import { type Activity, ArenaData } from "./ArenaData";
import { ActivityState, kingPhase } from "./ArenaRules";
import { rankText } from "./rankText";
import { LOWEST_RANK } from "./ThroneRules";

const say = (text: string, seconds = 0) => LangManager.getLangArg(text, [TimeText.toDateTwo(seconds)]);

function leagueTime({ state, clock }: Activity) {
	if (state === ActivityState.notOpen) return say("未开放");
	return clock.left > 0 ? say("剩余{1}", clock.left) : say("结算中");
}

function kingTime({ state, clock }: Activity) {
	const phase = kingPhase(state, clock.left);
	return say(["未开放", "已结束", "剩余{1}", "距离开启{1}"][phase.state] ?? "", phase.left);
}

export class JingjiCom extends View({
	guanjunNode: Node,
	wangzheNode: Node,
	zhanshenNode: Node,
	guanJunBattle: Node,
	wangZheBattle: Node,
	zhanShenBattle: Node,
	love_times: Label,
	double: Node,
}) {
	override onEnable() {
		this.zhanshenNode.get("mostRank", Label).string = `${LOWEST_RANK}`;
	}

	draw() {
		const { activities, doubleLeft, likes } = ArenaData;
		for (const [at, tile] of [this.guanjunNode, this.wangzheNode, this.zhanshenNode].entries()) {
			tile.get("stime_label", Label).string = activities[at]?.desc ?? "";
			tile.get("rank_label", Label).string = rankText(activities[at]?.args[0] ?? 0);
		}
		this.guanjunNode.get("red_node").active = activities[0]?.isRed === 1;
		this.zhanshenNode.get("red_node").active = DotData.zhanshenDot && RoleSystemDefiine.isOpen(System.throne, false);
		this.love_times.string = NumberText.numberFix(likes);
		this.double.active = doubleLeft > 0 && !!RoleSystemDefiine.getRolesystem(System.league)?.dobule;
		this.double.get("left", Label).string = LangManager.getLangArg("(剩余{1}次)", [doubleLeft]);
		this.drawTimes();
	}

	drawTimes() {
		const [league, king] = ArenaData.activities;
		if (league) this.guanjunNode.get("time_left_label", Label).string = leagueTime(league);
		if (king) this.wangzheNode.get("time_left_label", Label).string = kingTime(king);
	}
}
