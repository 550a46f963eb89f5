import type { Attr, FuwenSkillInfo } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { skillIcon } from "../grid/GridData";

export interface RollLine {
	/** A picture's path. */
	icon?: string;
	name: string;
	value?: string;
	note?: string;
	/** Above 0 if the new value is better than the one that it would replace, below 0 if it is worse. */
	trend?: number;
}

/** Returns a line for each attribute. Only those that are in `before`, too, are marked as better or worse. */
export const attrLines = (attrs: readonly Attr[], before: readonly Attr[] = []): RollLine[] =>
	attrs.map((attr) => ({
		name: AttrText.name(attr),
		value: `+${AttrText.value(attr)}`,
		trend: attr.value - (before.find(({ key }) => key === attr.key) ?? attr).value,
	}));

export const skillLines = (skills: readonly FuwenSkillInfo[]): RollLine[] =>
	skills.map((skill) => ({ icon: skillIcon(skill.skillIcon), name: skill.skillName, note: skill.skillDesc }));
