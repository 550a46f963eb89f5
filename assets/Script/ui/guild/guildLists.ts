// The guild's windows with lists: applications, the log, and who has done what today.
import { Label, type Node, ProgressBar } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { UnionApplyMsg, UnionLogMsg, UnionMember } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { ListPanel } from "../component/ListPanel";
import { GuildManage } from "./GuildManage";
import { GuildPeopleitemCom } from "./GuildPeopleitemCom";
import { LoggedAction } from "./GuildRules";

/**
 * Lists the players who want to join, with buttons to accept or refuse them. A tap only sends the
 * request; the row stays until `GuildManage` has a new list.
 */
export class GuildShenqingPanel extends ListPanel<UnionApplyMsg> {
	override preUrl = "Prefab/Guild/GuildShenqingPre";
	override changed = GuildManage.changed;
	rows = () => GuildManage.applications;

	draw = (row: Node, { roleBase }: UnionApplyMsg) => {
		// Returns a handler instead of sending at once, so one function serves both buttons: 1
		// accepts and 0 refuses.
		const answer = (isAccepted: number) => () =>
			Msg.CG_UNION_AGREE_JOIN(Hero.roleBase.unionUuid, roleBase.uuid, isAccepted);
		row.get("face", PlayerHeadCom).show(roleBase);
		row.get("nick", Label).string = roleBase.name;
		row.get("power", Label).string = NumberText.numberFix(roleBase.zhandouli);
		onClick(row.get("accept"), answer(1));
		onClick(row.get("refuse"), answer(0));
	};

	protected override redraw() {
		// `!!` turns both a missing list and a length of 0 into false, so the node is hidden in
		// either case.
		this.ui.get("all").active = !!this.rows()?.length;
		super.redraw();
	}

	refuseAll() {
		Msg.CG_UNION_ONE_KEY_DISAGREE();
	}
}

export class GuildLogicPanel extends ListPanel<UnionLogMsg> {
	override preUrl = "Prefab/Guild/GuildLogicPre";
	rows = () => GuildManage.log;

	draw = (row: Node, { logMsg }: UnionLogMsg) => {
		// An entry may begin with a time and a space: "1700000000 abc" gives the time "1700000000"
		// and the text "abc", while "abc" gives no time and is all text. The `s` flag lets the
		// text contain line breaks. Both parts may be empty, so the pattern matches any string.
		const [, time, text] = /^(?:(\d+) )?(.*)/s.exec(logMsg) ?? [];
		row.get("time", Label).string = time ? TimeText.toClockNYRHMS(Number(time)) : "";
		row.get("text", Label).string = text;
	};

	showDeed(_touch: unknown, action: keyof typeof LoggedAction) {
		PanelManager.showOnAnswer("GuildLogicListPanel", () => Msg.CG_UNION_LOG_DETAIL_QUERY(LoggedAction[action]));
	}
}

/**
 * Lists the members who have donated or fought today and shows their share of the guild.
 */
export class GuildLogicListPanel extends ListPanel<UnionMember> {
	override preUrl = "Prefab/Guild/GuildLogicListPre";
	draw = GuildPeopleitemCom;
	rows = () => GuildManage.logDetail?.participants;

	protected override redraw() {
		super.redraw();
		// The header needs the server's answer, unlike the rows, for which `rows` may return
		// undefined.
		if (!GuildManage.logDetail) return;
		const { action, members, participants } = GuildManage.logDetail;
		// The title follows the action in the answer, not the button that was tapped, so it fits
		// the members listed.
		this.com.title.string = LangManager.getLang(action === LoggedAction.donated ? "今日捐献" : "今日首领");
		// With 5 participants among 20 members, the bar stands at 0.25 and the text reads "5/20".
		this.ui.get("share", ProgressBar).progress = participants.length / members;
		this.ui.get("share/count", Label).string = `${participants.length}/${members}`;
	}
}
