/*
 * Fills the tip of a piece of equipment and handles its buttons. `show` stores the item and the
 * details of its wearing, and `onShow` reads both to set the head, the attribute text and the row
 * of buttons that fits. The button methods close the tip through `leaveFor` before they open a
 * panel or send a request, so the next panel doesn't compete with the tip.
 */
import { Node, RichText, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { type Attr, Equip } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { HeroText } from "../../utils/HeroText";
import { ItemDefine } from "../bag/ItemDefine";
import type { GridData, WornEquip } from "../grid/GridData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { colors } from "../kit/styles";
import { GoodsTip } from "./Tip";
import { coloured, factText } from "./TipHeadCom";

/**
 * `wornPieces` is how many pieces of the suit are worn. For a bonus that needs 2 pieces, 1 worn
 * piece gives "(1/2)" in the faint colour, while 3 worn pieces are capped to "(2/2)" in the good
 * colour.
 */
function attrsText(equip: Equip, wornPieces: number) {
	const section = (title: string, attrs: Attr[], color: string) => {
		const values = attrs.map((attr) => `${AttrText.name(attr)} ${coloured(`+${AttrText.value(attr)}`, color)}`);
		// An empty section gives an empty array, which `flat()` below removes. An empty string
		// would leave a blank line in the tip.
		return attrs.length > 0 ? `${coloured(title, colors.hi)}<br/>${values.join("　　")}` : [];
	};
	const only = (name: string) => LangManager.getLangArg("{1}专属", [name]);
	return [
		section(LangManager.getLang("基础属性"), equip.baseAttr, colors.white),
		section(LangManager.getLang("附加属性"), equip.tzAttr, colors.good),
		section(only(HeroText.getJobStr(equip.job)), equip.jobAttr, colors.good),
		section(only(HeroText.getCampStr(equip.camp)), equip.campAttr, colors.good),
		...equip.suit.map(({ name, num, attr }) =>
			section(`${name} (${Math.min(wornPieces, num)}/${num})`, attr, wornPieces >= num ? colors.good : colors.faint),
		),
	]
		.flat()
		.join("<br/>");
}

export class EquipTip extends GoodsTip {
	override preUrl = "Prefab/Tips/EquipTipPre";
	override view = View({
		txtAttrs: RichText,
		txtDesc: RichText,
		bagButtons: Node,
		wornButtons: Node,
		btnSell: Node,
		btnSalvage: Node,
	});
	args?: WornEquip;

	show(data: GridData, args?: WornEquip) {
		// Both fields are set before opening, because `onShow` reads them. Omitting `args` also
		// clears those of the previous item.
		Object.assign(this, { data, args }).open();
	}

	override onShow() {
		super.onShow();
		const { data, com } = this;
		// Without `args` the item counts as not worn, and its suit bonuses show 0 pieces.
		const [isWorn = false, wornPieces = 0] = this.args ?? [];
		const equip = data.equip.at(0) ?? new Equip();
		const [stars = 0] = equip.args;
		const kind = ItemDefine.getItemDataTypename(data.mainType, data.subType);
		// A requirement of 0 or 1 stars gives `false`, which the filter below drops together with
		// its separator.
		const need = stars > 1 && LangManager.getLangArg("{1}星英雄可穿戴", [stars]);
		this.head.showItem(
			data,
			factText(LangManager.getLang("评分"), data.score),
			[kind, need].filter(Boolean).join(" · "),
		);
		com.txtAttrs.string = attrsText(equip, wornPieces);
		com.txtDesc.string = data.desc1;
		com.txtDesc.node.active = data.desc1 !== "";
		// The two rows exclude each other: a worn item shows its own row whatever `isShowBtn`
		// says.
		com.wornButtons.active = isWorn;
		com.bagButtons.active = data.isShowBtn && !isWorn;
		com.btnSell.active = ItemDefine.allows(data.opflag, ItemDefine.ITEM_OP_SELL);
		com.btnSalvage.active = ItemDefine.allows(data.opflag, ItemDefine.ITEM_OP_FJIE);
	}

	wear() {
		this.leaveFor(() => PanelManager.open(PanelId.heroes));
	}

	salvage() {
		this.leaveFor(() => PanelManager.open(PanelId.salvage));
	}

	replace() {
		this.leaveFor(() => PanelManager.show("HeroEquipChangePanel"));
	}

	takeOff() {
		const wearer = HeroListControl.getHeroByUUid(this.data.equip.at(0)?.putUuid ?? "");
		// If no hero wears the item, the tip stays open and nothing is sent.
		if (wearer) this.leaveFor(() => Msg.CG_HERO_EQUIP_PUTOFF(wearer.id, wearer.index, this.data.subType));
	}
}
