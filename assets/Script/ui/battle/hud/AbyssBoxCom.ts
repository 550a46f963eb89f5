import { Label, Node, RichText, Sprite, View } from "#engine";
import { CombatType } from "../../../configs/CombatType";
import { LangManager } from "../../../manager/LangManager";
import { PanelManager } from "../../../manager/PanelManager";
import { Msg } from "../../../net/Msg";
import type { LianyuFightDataNet } from "../../../net/NetData";
import { NumberText } from "../../../utils/NumberText";
import { showPicture } from "../../grid/Cell";
import { itemIcon } from "../../grid/GridData";
import { BattleData } from "../BattleData";

/** Shows the current floor of the abyss, the next rewards, and the button to leave. */
export class AbyssBoxCom extends View({
	lblCurLv: Label,
	imgBuffIcon: Sprite,
	lblBuffName: Label,
	gains: Node,
	lblisAllGet: Node,
	btnReward: Node,
	gift: Node,
	hongdian: Node,
	lblCanGet: Node,
	lblNotGet: RichText,
}) {
	show(floor?: LianyuFightDataNet) {
		this.node.active = !!floor;
		if (!floor) return;
		const { lv, buffer, items, isAllGet, firstCanGet, firstNeedLv } = floor;
		this.lblCurLv.string = LangManager.getLangArg("第{1}关", [lv]);
		showPicture(this.imgBuffIcon, buffer.icon ? itemIcon(buffer.icon) : "");
		this.lblBuffName.string = buffer.name || LangManager.getLang("暂无增益");

		this.gains.active = !isAllGet;
		this.lblisAllGet.active = !!isAllGet;
		for (const place of [1, 2]) {
			const item = items.at(place - 1);
			showPicture(this.gains.get(`img${place}`, Sprite), item ? itemIcon(item.icon) : "");
			this.gains.get(`lbl0${place}`, Label).string = item ? NumberText.ItemCountFix(item.cnt) : "";
		}

		this.btnReward.active = firstNeedLv > 0;
		this.hongdian.active = this.lblCanGet.active = !!firstCanGet;
		this.lblNotGet.node.active = this.gift.grey = !firstCanGet;
		this.lblNotGet.string = LangManager.getLangArg(
			"<outline color=#383344 width=2><color=#efebdf>第<color=#4bf89c>{1}</color><color=#efebdf>关领取</outline>",
			[firstNeedLv],
		);
	}

	openReward() {
		PanelManager.show("JWSYRewardDetailPanel");
	}

	/**
	 * Ends the climb. The result counts as requested, so that it is shown at once and not only at the end of the fight.
	 */
	leave() {
		const fight = BattleData.datas.get(CombatType.abyss);
		if (fight) fight.hasRequestedResult = true;
		Msg.CG_LIANYU_FIGHT_FINISH();
	}
}
