// The guild's list windows: applications, the log, and who has done what today.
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
import { Deed } from "./GuildRules";

export class GuildShenqingPanel extends ListPanel<UnionApplyMsg> {
	override preUrl = "Prefab/Guild/GuildShenqingPre";
	override changed = GuildManage.changed;
	/** The next applicant moves up under the finger. */
	rows = () => GuildManage.applications;

	draw = (row: Node, { roleBase }: UnionApplyMsg) => {
		const answer = (isAccepted: number) => () =>
			Msg.CG_UNION_AGREE_JOIN(Hero.roleBase.unionUuid, roleBase.uuid, isAccepted);
		row.get("face", PlayerHeadCom).show(roleBase);
		row.get("nick", Label).string = roleBase.name;
		row.get("power", Label).string = NumberText.numberFix(roleBase.zhandouli);
		onClick(row.get("accept"), answer(1));
		onClick(row.get("refuse"), answer(0));
	};

	protected override redraw() {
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
		const [, time, text] = /^(?:(\d+) )?(.*)/s.exec(logMsg) ?? [];
		row.get("time", Label).string = time ? TimeText.toClockNYRHMS(Number(time)) : "";
		row.get("text", Label).string = text;
	};

	showDeed(_touch: unknown, deed: keyof typeof Deed) {
		PanelManager.showOnAnswer("GuildLogicListPanel", () => Msg.CG_UNION_LOG_DETAIL_QUERY(Deed[deed]));
	}
}

export class GuildLogicListPanel extends ListPanel<UnionMember> {
	override preUrl = "Prefab/Guild/GuildLogicListPre";
	draw = GuildPeopleitemCom;
	rows = () => GuildManage.deeds?.doers;

	protected override redraw() {
		super.redraw();
		if (!GuildManage.deeds) return;
		const { deed, members, doers } = GuildManage.deeds;
		this.com.title.string = LangManager.getLang(deed === Deed.donated ? "今日捐献" : "今日首领");
		this.ui.get("share", ProgressBar).progress = doers.length / members;
		this.ui.get("share/count", Label).string = `${doers.length}/${members}`;
	}
}
