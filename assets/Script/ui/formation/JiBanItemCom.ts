import { assign, Label, Node, Sprite, Tween, View } from "#engine";
import type { HeroSimple, JibanInfoNet } from "../../net/NetData";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { bondQuality } from "./BondRules";
import { hasId } from "./LineUp";

export class JiBanItemCom extends View({
	medal: Sprite,
	nameLabel: Label,
	descLabel: Label,
	heroLayout: HeroRowCom,
	iconJihuo: Node,
	anim: Node,
}) {
	/**
	 * Shows a bond and its heroes. `present` are the heroes that count for it: the fighters and those in the bond
	 * slots.
	 */
	setData(bond: JibanInfoNet, present: readonly HeroSimple[], onTap: (hero: HeroSimple) => void) {
		const { icon, title } = bondQuality([bond]);
		this.medal.path = icon;
		assign(this.nameLabel, { string: bond.name, color: title });
		this.descLabel.string = bond.desc;
		this.iconJihuo.active = bond.heroList.every((hero) => hasId(present, hero));
		this.heroLayout.show(bond.heroList, (cell, hero) => {
			cell.closeLvLabel();
			cell.selected(hasId(present, hero));
			cell.setGray(!cell.bSelected && !hasId(HeroListControl.dataArr, hero));
			cell.off(HeroConstant.EVT_ICON_TOUCHED);
			cell.on(HeroConstant.EVT_ICON_TOUCHED, () => onTap(hero));
		});
	}

	celebrate() {
		this.anim.opacity = 255;
		this.iconJihuo.scale = 2;
		Tween.to(this.anim, { opacity: 0 }, 900, "quadIn");
		Tween.to(this.iconJihuo, { scale: 1 }, 320, "backOut");
	}
}
