/*
 * Compares a hero's values before and after a change and draws the result line by line. The
 * function heroChanges builds six entries from two sets of values, and ChangeListCom fills its
 * prepared rows with such entries in the same order.
 */
import { assign, Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { Attr } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { AttrText } from "../../utils/AttrText";
import { colors } from "../kit/styles";

export interface Change {
	/** The name of a picture in `image/icon/`, or a path. */
	icon: string;
	name: string;
	before: number;
	after: number;
	/**
	 * Also formats the difference of the two values, so it must suit a gain as well as a total.
	 */
	format?(value: number): string;
}

export interface HeroValues {
	maxLv: number;
	zhandouli: number;
	attrs: readonly Attr[];
}

const MAIN_ATTRS = [
	[RoleAttr.ATK, "crossed-swords"],
	[RoleAttr.HP, "red-heart"],
	[RoleAttr.DEF, "shield"],
	[RoleAttr.SPEED, "high-voltage"],
] as const;

/**
 * An attribute that is missing from the list counts as 0.
 */
export const attrOf = (attrs: readonly Attr[], key: number) => attrs.find((attr) => attr.key === key)?.value ?? 0;

/** Compares level cap, power and the four main attributes. */
export function heroChanges(before: HeroValues, after: HeroValues): Change[] {
	// Using one reader for both sides ensures that the same field is compared.
	const change = (icon: string, name: string, read: (hero: HeroValues) => number) => {
		return { icon, name, before: read(before), after: read(after) };
	};
	return [
		change("crown", LangManager.getLang("等级上限"), ({ maxLv }) => maxLv),
		change("fire", LangManager.getLang("战力"), ({ zhandouli }) => zhandouli),
		...MAIN_ATTRS.map(([key, icon]) =>
			change(icon, AttrText.name({ key, value: 0 }), ({ attrs }) => attrOf(attrs, key)),
		),
	];
}

/** Up to six lines of "before → after". */
export class ChangeListCom extends View({ rows: [Node] }) {
	show(changes: readonly Change[]) {
		for (const [i, row] of this.rows.entries()) {
			// Rows beyond the end of the list get undefined and are hidden; changes beyond the
			// last row are not drawn.
			const change = changes.at(i);
			row.active = !!change;
			if (!change) continue;
			const { icon, name, before, after, format = String } = change;
			row.get("icon", Sprite).path = icon.includes("/") ? icon : `image/icon/${icon}`;
			row.get("caption", Label).string = name;
			row.get("before", Label).string = format(before);
			// From 120 to 150 the new value is drawn in the good colour with "+30" beside it. From
			// 150 to 120 it gets the bad colour and no gain text.
			const color = after > before ? colors.good : after < before ? colors.bad : colors.white;
			assign(row.get("after", Label), { string: format(after), color });
			row.get("gain", Label).string = after > before ? `+${format(after - before)}` : "";
		}
	}
}
