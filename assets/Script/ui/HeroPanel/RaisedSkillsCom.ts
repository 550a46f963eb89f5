import { Label, View } from "#engine";
import type { SkillNet } from "../../net/NetData";
import { SkillRowCom } from "./SkillRowCom";

/** The skills that a new star improves. Hidden if there are none. */
export class RaisedSkillsCom extends View({ skillBox: SkillRowCom, lblSkill: Label, lblJinengLv1: Label }) {
	show(skills: readonly SkillNet[]) {
		this.node.active = skills.length > 0;
		this.skillBox.show(skills);
		this.lblSkill.string = skills.length === 1 ? skills[0].name : "";
		this.lblJinengLv1.string = `Lv.${skills.at(0)?.lv ?? 0}`;
	}
}
