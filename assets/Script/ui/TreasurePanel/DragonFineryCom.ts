/*
 * Shows the level and the attributes of the dragon's finery, what the next level changes, and the
 * button to upgrade it. `followDragon` gets `#draw` as its callback, and the data comes from
 * `DragonData.answers.finery`.
 */
import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { ChangeListCom } from "../HeroPanel/ChangeListCom";
import { AttrListCom, attrChanges } from "./AttrListCom";
import { DragonButtonCom } from "./DragonButtonCom";
import { DragonData } from "./DragonData";
import { followDragon } from "./followDragon";

export class DragonFineryCom extends View({
	txtFineryGrade: Label,
	layerAttr: AttrListCom,
	layerNextAttr: ChangeListCom,
	btnUpgrade: DragonButtonCom,
	btnGray: Node,
	txtTips: Label,
}) {
	override onEnable() {
		onClick(this.btnUpgrade.node, () => Msg.CG_MOSHOU_JINGLIAN_DO());
		followDragon(this, () => this.#draw(), this.txtFineryGrade);
	}

	#draw() {
		const { answers, fineryBarred } = DragonData;
		if (!answers.finery) return;
		const { now, next, cost, attrs } = answers.finery;
		const level = now.at(0)?.lv ?? 0;
		const [before, after] = [now, next].map((entries) => entries.map(({ attr }) => attr));
		this.txtFineryGrade.string = level;
		this.layerAttr.show(attrs);
		this.layerNextAttr.show(attrChanges(before, after));
		// `fineryBarred` decides between the two buttons: with a reason, the upgrade button is
		// hidden and the gray one appears with that reason as the tip.
		this.btnUpgrade.show(fineryBarred ? undefined : cost);
		this.btnGray.active = fineryBarred !== "";
		this.txtTips.string = LangManager.getLang(fineryBarred);
		// `followDragon` receives this level, or undefined while the finery isn't loaded.
		return level;
	}
}
