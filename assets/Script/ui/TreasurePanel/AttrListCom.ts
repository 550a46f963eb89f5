/*
 * Turns attributes into rows with an icon, a name and a value. `AttrListCom` draws a plain list,
 * while `attrChanges` prepares before-and-after entries for a `ChangeListCom`. Both take their
 * icons from `iconOf`, which falls back to the sparkles for a key without an entry.
 */
import { clone, Label, Node, Sprite, View } from "#engine";
import type { Attr } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { AttrText } from "../../utils/AttrText";
import { attrOf, type Change } from "../HeroPanel/ChangeListCom";

const icons: Record<number, string | undefined> = {
	[RoleAttr.ATK]: "image/common/cm_icon_GongJi",
	[RoleAttr.DEF]: "image/common/cm_icon_FangYu",
	[RoleAttr.HP]: "image/common/cm_icon_ShengMing",
	[RoleAttr.SPEED]: "image/common/cm_icon_SuDu",
	[RoleAttr.ATK_RATE]: "image/common/cm_icon_GongJi",
	[RoleAttr.HP_RATE]: "image/common/cm_icon_ShengMing",
	[RoleAttr.BAOJI]: "image/icon/bullseye",
	[RoleAttr.JIANSHANG_RATE]: "image/icon/umbrella",
};
const iconOf = ({ key }: Attr) => icons[key] ?? "image/icon/sparkles";

/**
 * `after` decides which entries appear and in what order, so an attribute that is only in `before`
 * is left out.
 */
export const attrChanges = (before: readonly Attr[], after: readonly Attr[]): Change[] =>
	after.map((attr) => ({
		icon: iconOf(attr),
		name: AttrText.name(attr),
		before: attrOf(before, attr.key),
		after: attr.value,
		// Rounds to one decimal first, so 12.34 is formatted as 12.3.
		format: (value) => AttrText.value({ key: attr.key, value: Math.round(10 * value) / 10 }),
	}));

/** A list of attributes with icons. Further rows are copies of the first one. */
export class AttrListCom extends View({ rows: [Node] }) {
	show(attrs: readonly Attr[]) {
		const { rows } = this;
		// Rows are added but not removed: a shorter list later hides the surplus. The prefab must
		// supply the first row.
		while (rows.length < attrs.length) rows.push(this.node.addChild(clone(rows[0])));
		for (const [i, row] of rows.entries()) {
			const attr = attrs.at(i);
			row.active = !!attr;
			if (!attr) continue;
			row.get("icon", Sprite).path = iconOf(attr);
			row.get("txtAttrKey", Label).string = AttrText.name(attr);
			row.get("txtAttrValue", Label).string = `+${AttrText.value(attr)}`;
		}
	}
}
