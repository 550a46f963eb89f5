import { GrayCom } from "../../core/comps/GrayCom";
import { MassLoader } from "../../core/MassLoader";
import { PanelManager } from "../../manager/PanelManager";
import type { SkillNet } from "../../net/NetData";
import { Cell } from "./Cell";
import { skillIcon } from "./GridData";
import { SkillGridCom } from "./SkillGridCom";

/** The cell of a hero's skill. A tap opens the skill's description. */
export class SkillGrid extends Cell {
	readonly skillCom = this.ui.getOrAddComponent(SkillGridCom);
	readonly grayCom = this.ui.getOrAddComponent(GrayCom);
	data?: SkillNet;

	constructor() {
		super("SkillGrid", MassLoader.instantiate("Prefab/comPrefab/SkillGridPre"));
	}

	setData(skill: SkillNet) {
		this.data = skill;
		this.skillCom.imgIcon.path = skillIcon(skill.icon);
		this.skillCom.lblJinengLv.string = skill.lv;
		return this;
	}

	protected onTap() {
		if (this.data) PanelManager.openSkillTip(this.data);
	}
}
