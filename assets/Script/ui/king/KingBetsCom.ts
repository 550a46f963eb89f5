import { Component, Label } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { ButtonFace } from "../kit/ButtonFace";
import { toast } from "../Tips/toast";
import type { FeaturedMatch } from "./KingData";
import { EVEN_ODDS, KingPhase } from "./KingRules";

const BAR = 735;

export class KingBetsCom extends Component {
	show({ state, teams, odds, yaUuid, jingcaiBi }: FeaturedMatch) {
		const { node } = this;
		node.active = state.jieDuan === KingPhase.betting && teams.length > 0;
		if (!node.active) return;
		node.get("jingcai_money_label", Label).string = LangManager.getLangArg("竞猜币{1}", [jingcaiBi]);
		const backed = yaUuid ? Number(yaUuid !== teams[0].roleBase.uuid) : undefined;
		for (const [side, colour] of ["red", "blue"].entries()) {
			node.get(`${colour}_peilv_label`, Label).string = LangManager.getLangArg("赔率：{1}", [odds[side] / EVEN_ODDS]);
			// The favourite has the lower odds, and the longer bar.
			node.get("progress").children[side].width = (BAR * odds[1 - side]) / (odds[0] + odds[1]) || BAR / 2;
			const button = node.get(`btn_${colour}_xiazhu`);
			button.active = backed !== 1 - side;
			button.getOrAddComponent(ButtonFace).isShut = backed === side;
			button.get("label", Label).string = LangManager.getLang(backed === side ? "已下注" : "下注");
			onClick(button, () =>
				backed === side ? toast("已经下注了") : PanelManager.show("wangzhe_jingcaipre", { side }),
			);
		}
	}
}
