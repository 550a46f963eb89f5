import { type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { JjcLadderLogNet, RoleBase } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { DuelRowCom } from "../arena/DuelRowCom";
import { Panel } from "../component/Panel";
import { ofServer } from "./LadderRules";

const side = (player: RoleBase, server: string, rank: number, hasWon: boolean) => ({
	player,
	name: player.name,
	note: ofServer(server, rank ? LangManager.getLangArg("排名：{1}", [rank]) : LangManager.getLang("未上榜")),
	hasWon,
});

export class tiantiRecordCom extends View({ list: List }) {
	render_event(row: Node, _index: number, log: JjcLadderLogNet) {
		row.getOrAddComponent(DuelRowCom).show({
			sides: [
				side(log.attacker, log.atkSvr, log.atkRank, log.isWin === 1),
				side(log.defender, log.defSvr, log.defRank, log.isWin !== 1),
			],
			caption: TimeText.toDateTime(log.time),
			replay: () => this.btn_choice(log),
		});
	}

	btn_choice({ videoUuid }: JjcLadderLogNet) {
		PanelManager.showOnAnswer("BattleMap", () => Msg.CG_JJC_LADDER_REPEAT_VIDEO(videoUuid));
		Panel.getParentPanel(this.node)?.close();
	}
}
