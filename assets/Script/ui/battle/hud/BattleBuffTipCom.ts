/*
 * Hands the buffs to a list that draws them with `BattleBuffITipItemCom`, and returns to its top
 * on every call.
 */
import { View } from "#engine";
import { List } from "../../../comCom/List";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { BattleBuffITipItemCom } from "./BattleBuffITipItemCom";

export class BattleBuffTipCom extends View({ list: List }) {
	show(buffs: readonly BuffStack[]) {
		this.list.setRows(buffs, BattleBuffITipItemCom);
		this.list.scrollTo(0);
	}
}
