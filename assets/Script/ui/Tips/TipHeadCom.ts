import { Label, Node, RichText, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import { ItemDefine } from "../bag/ItemDefine";
import { Grid, GridType } from "../grid/Grid";
import type { GridData } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";

export const coloured = (text: string | number, color: string) => `<color=${color}>${text}</color>`;

/** Returns a caption with its value as rich text, such as "持有 26". */
export const factText = (caption: string, value: string | number) => `${caption} ${coloured(value, colors.white)}`;

/**
 * Returns how many of the item the player has. Returns "" for what isn't counted, such as equipment, and for what is
 * used as soon as it is gained.
 */
export function heldText({ id, mainType, subType }: GridData) {
	const amount = BagData.getAmount(id);
	const isKept = mainType === ItemDefine.MAINTYPE_ITEM && subType !== ItemDefine.ITEM_SUBTYPE_COMMONAUTO;
	return isKept || amount > 0 ? factText(LangManager.getLang("持有"), NumberText.numberFix(amount)) : "";
}

/** The upper part of a tip: a picture in front of a glow, a coloured name, and two lines below it. */
export class TipHeadCom extends View({
	glow: Sprite,
	GridBox: Node,
	txtName: Label,
	typeName: Label,
	txtFact: RichText,
}) {
	#cell?: Grid;

	show(name: string, color: string, kind: string, fact = "") {
		this.txtName.string = name;
		this.txtName.color = this.glow.color = legible(color, colors.white);
		this.typeName.string = kind;
		this.typeName.node.active = kind !== "";
		this.txtFact.string = fact;
		this.txtFact.node.active = fact !== "";
	}

	showItem(data: GridData, fact = "", kind = ItemDefine.getItemDataTypename(data.mainType, data.subType) ?? "") {
		this.#cell ??= this.GridBox.addChild(new Grid().setType(GridType.GRID_TYPE0));
		this.#cell.setData(data).isShowCount = false;
		this.show(data.name, HeroConstant.getHeroqualit(data.getColor()), kind, fact);
	}

	showPicture(path: string) {
		this.GridBox.getOrAddComponent(Sprite).path = path;
	}
}
