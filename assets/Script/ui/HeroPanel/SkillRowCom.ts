import { assign, Node, View } from "#engine";
import type { SkillNet } from "../../net/NetData";
import { CELL_SIZE } from "../grid/Cell";
import { SkillGrid } from "../grid/SkillGrid";

/** Returns the active and passive skills in turn, then the rest of the longer list. */
export function skillsOf({ skillList, beSkill }: { skillList: SkillNet[]; beSkill: SkillNet[] }) {
	const pairs = skillList.flatMap((skill, i) => [skill, ...beSkill.slice(i, i + 1)]);
	return [...pairs, ...beSkill.slice(skillList.length)];
}

/** Up to four skills; a touch opens a skill's tip. Its cells are as large as its boxes. */
export class SkillRowCom extends View({ boxes: [Node] }) {
	readonly #cells: SkillGrid[] = [];

	/** Skills that need a higher grade than `quality` are grey and locked. */
	show(skills: readonly SkillNet[], quality = Infinity) {
		for (const [i, box] of this.boxes.entries()) {
			const skill = skills.at(i);
			box.active = !!skill;
			if (!skill) continue;
			const scale = (box.box?.width ?? box.width) / CELL_SIZE;
			this.#cells[i] ??= box.addChild(assign(new SkillGrid(), { zIndex: -1, scale }));
			const isLocked = skill.need > quality;
			this.#cells[i].setData(skill).grey = isLocked;
			box.get("lock").active = isLocked;
		}
	}
}
