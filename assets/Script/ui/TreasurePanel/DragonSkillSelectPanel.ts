/*
 * Lists the skills with a button to choose each one or take it off. The opener supplies `skills`,
 * `selected` and `onSelect`. `draw` fills a row and wires its button, and every choice goes
 * through `#choose`, which reports it and closes the panel.
 */
import { Button, Label, type Node, Sprite } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { MoshouSkill } from "../../net/NetData";
import { ListPanel } from "../component/ListPanel";
import { skillIcon } from "../grid/GridData";
import { ButtonFace } from "../kit/ButtonFace";

/** Lets the player choose the dragon's skill for a battle. The index 0 and the id 0 stand for no skill. */
export class DragonSkillSelectPanel extends ListPanel<MoshouSkill> {
	override preUrl = "Prefab/TreasurePanel/DragonSkillSelectPre";
	override noRefetch = true;
	skills: readonly MoshouSkill[] = [];
	onSelect?: (index: number, id: number) => void;
	/** The index of the skill chosen so far. */
	selected = 0;

	rows = () => this.skills;

	draw = (row: Node, { id, index, icon, name, lv, desc, state }: MoshouSkill) => {
		// Compares the skill's own `index` with `selected`, not its place in the list. As 0 means
		// no skill, the skills must be numbered from 1.
		const isChosen = index === this.selected;
		const button = row.get("btnChoose", Button);
		row.get("checkmark").active = isChosen;
		row.get("icon", Sprite).path = skillIcon(icon);
		row.get("icon").setGreyThroughout(!state);
		row.get("skillName", Label).string = `${name} Lv.${lv}`;
		row.get("desc", Label).string = desc;
		button.node.get("label", Label).string = LangManager.getLang(state ? (isChosen ? "卸下" : "选择") : "未解锁");
		row.get("btnChoose", ButtonFace).color = isChosen ? "blue" : "green";
		// The button of the chosen skill takes it off by reporting 0 and 0, just like `btnNone`.
		onClick(button.node, () => (isChosen ? this.#choose(0, 0) : this.#choose(index, id)));
		// A locked skill stays visible but can't be chosen.
		button.enabled = state > 0;
	};

	override onfrist() {
		onClick(this.ui.get("btnNone"), () => this.#choose(0, 0));
	}

	#choose(index: number, id: number) {
		this.onSelect?.(index, id);
		this.close();
	}
}
