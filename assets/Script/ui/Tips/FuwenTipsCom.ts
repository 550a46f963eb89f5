/*
 * Holds the parts of the rune tip's view and fills its skill rows, with `drawRuneSkill` exported
 * so that other code can draw the same kind of row.
 */
import { Label, Node, RichText, Sprite, View } from "#engine";
import type { FuwenSkillInfo } from "../../net/NetData";
import { cellFrame, qualityFrame, skillIcon } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";

export class FuwenTipsCom extends View({
	fwName: Label,
	zhanli: RichText,
	baseBox: Node,
	atri1: RichText,
	middleBox: Node,
	skillBtn: Node,
	skill1: Node,
	skill2: Node,
	skill3: Node,
	skill4: Node,
	nouseBox: Node,
	richtext: RichText,
	downBox: Node,
	btn3: Label,
	btn4: Label,
}) {
	/**
	 * The view has four rows, so a fifth skill isn't shown. Two skills fill the first two rows and
	 * hide the others, and an empty list hides the whole box.
	 */
	showSkills(skills: readonly FuwenSkillInfo[]) {
		this.middleBox.active = skills.length > 0;
		for (const [i, row] of [this.skill1, this.skill2, this.skill3, this.skill4].entries()) {
			const skill = skills.at(i);
			row.active = !!skill;
			if (skill) drawRuneSkill(row, skill);
		}
	}
}

/** Shows a rune's skill in a row that was made from the prefab `RuneSkillRowPre`. */
export function drawRuneSkill(row: Node, skill: FuwenSkillInfo) {
	// The quality is one above the skill's level: level 2 gets the frame and the name colour of
	// quality 3.
	row.get("m_frame_ZB1", Sprite).path = cellFrame(qualityFrame(skill.lv + 1));
	row.get("icon", Sprite).path = skillIcon(skill.skillIcon);
	row.get("desc", RichText).string = skill.skillDesc;
	const name = row.get("skillname", Label);
	name.string = skill.skillName;
	name.color = legible(HeroConstant.getHeroqualit(skill.lv + 1), colors.white);
}
