import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { CombatFinishData } from "../../net/NetData";
import { NodeLooks } from "../../utils/NodeLooks";

const bonus = (hundredths: string) => `+${((Number(hundredths) || 0) / 100).toFixed(1)}%`;

export class BattleJJCzhanshenEndCom extends View({
	chenhao_label: Label,
	win_sprite: Node,
	bonus: Node,
	gongji_label: Label,
	shengming_label: Label,
}) {
	show({ param }: CombatFinishData) {
		const [title, attack, life, titleId] = param.split("|");
		this.chenhao_label.string = LangManager.getLang(title);
		this.gongji_label.string = bonus(attack);
		this.shengming_label.string = bonus(life);
		NodeLooks.setTitleImgUrl(this.win_sprite, Number(titleId) || 0);
		// Hide the bonus if the player has got no title, because the throne's holder has changed during the fight.
		this.bonus.active = Number(titleId) > 0;
	}
}
