import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { formations } from "../../configs/CombatConstant";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { CombatControl } from "./CombatControl";

export class CombatFormCom extends View({ boxes: [Node] }) {
	marked = 0;

	mark(marked: number) {
		this.marked = marked;
		for (const [i, box] of this.boxes.entries()) {
			const formation = CombatControl.formations.at(i);
			box.active = !!formation;
			if (!formation) continue;
			const { id, lv } = formation;
			const isLocked = lv > Hero.roleBase.lv;
			const opensAt = LangManager.getLangArg("{1}级开启", [lv]);
			box.get("shape", Sprite).path = formations[id]?.icon ?? "";
			box.get("shape").grey = box.get("lock").active = isLocked;
			box.get("need", Label).string = opensAt;
			box.get("current").active = id === CombatControl.formation;
			box.get("checkmark").active = id === marked;
			onClick(box, () => (isLocked ? CenterBroadcast.show(opensAt) : this.mark(id)));
		}
	}
}
