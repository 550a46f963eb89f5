import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { JJC_RECORD } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { colors } from "../kit/styles";
import { FightResult } from "./LeagueRules";

const outcomes: Record<number, { text: string; isWon: boolean } | undefined> = {
	[FightResult.attackLost]: { text: "进攻失败", isWon: false },
	[FightResult.attackWon]: { text: "进攻成功", isWon: true },
	[FightResult.defenceLost]: { text: "防守失败", isWon: false },
	[FightResult.defenceWon]: { text: "防守成功", isWon: true },
};

export class LeagueRecordCom extends View({
	seal: Sprite,
	outcome: Label,
	vs_label: Label,
	head: PlayerHeadCom,
	nick: Label,
	time: Label,
	change: Label,
	btn_video: Node,
}) {
	show({ identity, roleBase, result, jifenChange, time }: JJC_RECORD) {
		const outcome = outcomes[result];
		this.seal.node.active = !!outcome;
		this.seal.path = `image/com/Jingji/${outcome?.isWon ? "ghz_icon_sheng" : "jj_icon_bai"}`;
		this.outcome.string = LangManager.getLang(outcome?.text ?? "");
		this.vs_label.string = Global.isTishen ? LangManager.getLang("对战") : "VS";
		this.head.show(roleBase);
		this.nick.string = roleBase.name;
		this.time.string = TimeText.toDateTime(time);
		this.change.string = jifenChange > 0 ? `+${jifenChange}` : `${jifenChange || LangManager.getLang("不变")}`;
		this.change.color = jifenChange > 0 ? colors.good : jifenChange < 0 ? colors.bad : colors.pale;
		onClick(this.btn_video, () => {
			PanelManager.close("guanjunRecordPanel");
			PanelManager.showOnAnswer("BattleMap", () => Msg.CG_COMBAT_LOOK_VIDEO(identity, 0));
		});
	}
}
