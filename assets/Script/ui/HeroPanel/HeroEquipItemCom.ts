import { Label, Node, RichText, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import type { ItemData } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { DataItem } from "../grid/GridData";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";
import { coloured } from "../Tips/TipHeadCom";
import { HeroConstant } from "./HeroConstant";

export interface HeroEquipItem {
	piece: DataItem;
	/** What the hero wears in the same slot. For the worn piece itself, it is `piece.source`. */
	worn?: ItemData;
	/** The stars that a hero needs to wear the piece, if the shown hero has fewer. */
	lackingStars?: number;
	/** Puts the piece on, or takes it off if it is worn. */
	act(): void;
}

function detailsOf({ equip: [equip], fuwen: [rune] }: ItemData) {
	const attrs = [
		...(equip?.baseAttr ?? []).map((attr) => coloured(AttrText.gain(attr), colors.white)),
		...(equip?.tzAttr ?? rune?.attrs ?? []).map((attr) => coloured(AttrText.gain(attr), colors.good)),
	];
	const skills = (rune?.skills ?? []).map(
		({ skillName, skillDesc }) => `${coloured(skillName, colors.hi)} ${skillDesc}`,
	);
	return [attrs.join("　"), ...skills].join("<br/>");
}

/** A row of the windows in which the player chooses a piece of equipment or a rune for a slot. */
export class HeroEquipItemCom extends View({
	cell: ItemRowCom,
	lblName: Label,
	lblScore: Label,
	tagBetter: Node,
	tagWorn: Node,
	txtDetails: RichText,
	btnWear: Node,
	btnTakeOff: Node,
	lblLack: Label,
}) {
	show({ piece, worn, lackingStars, act }: HeroEquipItem) {
		const isWorn = piece.source === worn;
		this.cell.show([piece]);
		this.lblName.string = piece.name;
		this.lblName.color = legible(HeroConstant.getHeroqualit(piece.getColor()), colors.white);
		this.lblScore.string = LangManager.getLangArg("评分 {1}", [piece.score]);
		this.txtDetails.string = detailsOf(piece);
		this.tagBetter.active = !!worn && !lackingStars && piece.score > worn.score;
		this.tagWorn.active = this.btnTakeOff.active = isWorn;
		this.btnWear.active = !isWorn && !lackingStars;
		this.lblLack.node.active = !!lackingStars;
		if (lackingStars) this.lblLack.string = LangManager.getLangArg("{1}星英雄可穿戴", [lackingStars]);
		onClick(isWorn ? this.btnTakeOff : this.btnWear, () => {
			MySoundManager.playUISound("equip");
			act();
		});
	}
}
