/*
 * Shows the dragon's skills as a row of cells, with the name, level and description of the chosen
 * one and the button to upgrade. `#draw` reads `DragonData.answers.skills`, and a tap on a cell
 * changes `#chosen` and draws again without a request.
 */
import { Label, Node, Sprite, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { MoshouSkill } from "../../net/NetData";
import { skillIcon } from "../grid/GridData";
import { DragonButtonCom } from "./DragonButtonCom";
import { DragonData } from "./DragonData";
import { followDragon } from "./followDragon";
import { sparkle } from "./sparkle";
import { FIRST_DRAGON_SKILL } from "./TreasureDefine";

const SPARKLE_DELAY = 150;

export class DragonSkillCom extends View({
	txtSkillGrade: Label,
	nodeSkillView: [Node],
	txtSkillName: Label,
	txtSkillDes: Label,
	btnUpgrade: DragonButtonCom,
	btnGray: Node,
	txtTips: Label,
}) {
	/**
	 * The position in the skill list, not a skill id. It survives closing the page, whereas
	 * `#level` is forgotten.
	 */
	#chosen = 0;
	#level?: number;

	override onEnable() {
		this.#level = undefined;
		onClick(this.btnUpgrade.node, () => Msg.CG_MOSHOU_SKILL_UP(DragonData.answers.dragon?.moshouID ?? 0));
		followDragon(this, () => this.#draw(), this.txtSkillGrade);
	}

	#draw() {
		const { list = [], reason = "", cost = [] } = DragonData.answers.skills ?? {};
		const shown = list.at(this.#chosen);
		if (!shown) return;
		// On the first draw `#level` is undefined, so the level is compared with itself and
		// nothing sparkles. Afterwards, going from 3 to 4 does.
		const hasRisen = shown.lv > (this.#level ?? shown.lv);
		this.#level = shown.lv;
		this.txtSkillGrade.string = shown.lv;
		this.txtSkillName.string = shown.state
			? shown.name
			: LangManager.getLangArg("{1}（提升守护之龙等级后解锁）", [shown.name]);
		this.txtSkillDes.string = shown.desc;
		// A reason alone isn't enough to gray the button: if there is a cost as well, the button
		// stays and the reason is shown as a tip.
		this.btnGray.active = reason !== "" && cost.length === 0;
		this.txtTips.string = reason;
		this.btnUpgrade.show(this.btnGray.active ? undefined : cost);
		for (const [i, cell] of this.nodeSkillView.entries()) {
			cell.active = i < list.length;
			if (cell.active) this.#drawSkill(cell, list[i], i);
			// The sparkles run along the row: the cells start after 0, 150, 300 and so on.
			if (hasRisen) this.after(SPARKLE_DELAY * i, () => sparkle(cell));
		}
		return shown.lv;
	}

	#drawSkill(cell: Node, { icon, state }: MoshouSkill, index: number) {
		const isChosen = index === this.#chosen;
		cell.get("mask", Sprite).path = skillIcon(icon || FIRST_DRAGON_SKILL);
		cell.get("mask").setGreyThroughout(!state);
		cell.get("lock").active = !state;
		cell.get("imgFrame", Sprite).path = `image/com/TreasurePanel/guard/shzl_frame_jineng${isChosen ? 2 : 1}`;
		// Stops a running scale animation, since every draw starts a new one on the same cell.
		Tween.clearAll(cell);
		Tween.to(cell, { scale: isChosen ? 1.1 : 0.95 }, 100, "line");
		onClick(cell, () => {
			this.#chosen = index;
			this.#draw();
		});
	}
}
