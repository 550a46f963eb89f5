import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import type { Answer } from "../event/PageData";
import { AcitivityHeroDuiHuanItemCom } from "./AcitivityHeroDuiHuanItemCom";

/** Exchanges summon points for heroes. */
export class AcitivityHeroDuiHuanCom extends View({ score: Label, list: List }) {
	show([wares, actId, score]: Answer<"GC_ABS_ACT_JIFEN_DRAW_QUERY">) {
		this.score.string = `${score}`;
		this.list.setRows(
			wares.map((ware) => ({ ...ware, actId, score })),
			AcitivityHeroDuiHuanItemCom,
			({ id }) => id,
		);
	}

	onEarn() {
		PanelManager.open(PanelId.advancedSummon);
	}
}
