import { LangManager } from "../manager/LangManager";
import type { Attr } from "../net/NetData";
import { RoleAttr } from "../role/RoleAttr";
import { NumberText } from "./NumberText";

export const AttrText = {
	name: ({ key }: Attr) => LangManager.getLang(RoleAttr.attrName[key] ?? ""),

	/** Returns the value as text, without its sign. Returns an empty text for an immunity. */
	value({ key, value }: Attr) {
		if (RoleAttr.percentageList[key]) return NumberText.toPercent(Math.abs(value));
		return RoleAttr.mianyiList[key] ? "" : String(Math.abs(value));
	},

	/** Returns a text like "攻击 +8". */
	gain: (attr: Attr): string => `${AttrText.name(attr)} +${AttrText.value(attr)}`,
};
