/*
 * Fills the view with the attackers' total damage and with the guild coins and gold among the
 * result's items.
 */
import { Label, Node, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import type { CombatFinishData } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { isAttacker, totalHurt } from "./ResultRules";

export class BattleWinCommonCom extends View({
	txtHurt: Label,
	zuijiaBox: Node,
	money1: Label,
	money2: Label,
	tjbtn: Node,
}) {
	/**
	 * If `sweptHurt` is given, even as 0, it replaces the sum over the attackers, and `zuijiaBox`
	 * and `tjbtn` are hidden.
	 */
	show({ result, items }: CombatFinishData, sweptHurt?: number) {
		const gained = (item: number) => items.reduce((sum, { id, cnt }) => sum + (id === item ? cnt : 0), 0);
		this.txtHurt.string = sweptHurt ?? totalHurt(result.filter(isAttacker));
		this.zuijiaBox.active = this.tjbtn.active = sweptHurt === undefined;
		this.money1.string = NumberText.numberFix(gained(ItemId.guildCoins));
		this.money2.string = NumberText.numberFix(gained(ItemId.gold));
	}
}
