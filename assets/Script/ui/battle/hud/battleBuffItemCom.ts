/*
 * Draws one unit of the buff window: its head, name, health and buff icons. `show` also keeps the
 * buffs, so that a tap can open the tip with the same list that the row shows.
 */
import { Label, Node, ProgressBar, View } from "#engine";
import { PanelManager } from "../../../manager/PanelManager";
import type { BuffStack } from "../../../module/battle/PlaybackData";
import { isYuanJun, sideOf } from "../../../module/battle/places";
import { HeroSimple } from "../../../net/NetData";
import type { Fighter } from "../../../role/Fighter";
import { DataHero } from "../../grid/GridData";
import { HeroGridCom } from "../../grid/HeroGridCom";
import { BuffRowCom } from "./BuffRowCom";

/** The state of a unit when `battleBuffAllPanel` opened. */
export type Glimpse = Pick<Fighter, "data" | "hp" | "bufferDatas">;

export class battleBuffItemCom extends View({
	head: HeroGridCom,
	nick: Label,
	life: ProgressBar,
	none: Node,
	buffNode: BuffRowCom,
}) {
	#buffs: readonly BuffStack[] = [];

	show({ data, hp, bufferDatas }: Glimpse) {
		const { pos, name, icon, star, lv, camp, grade, hpMax } = data;
		this.head.reset();
		this.head.showHero(new DataHero().setData(HeroSimple.of({ icon, star, lv, camp, grade })));
		this.head.setYuan(isYuanJun(pos));
		// Only a unit without health gets a bar in its head; `life` shows the health of every
		// unit.
		if (hp <= 0) this.head.setHpProgressbar(0, hpMax, true);
		this.nick.string = name;
		// A positive side gets the red bar, any other the green one.
		this.life.fill.path = `image/kit/bar_${sideOf(pos) > 0 ? "red" : "green"}`;
		// A share from 0 to 1: 300 of 1200 health gives 0.25.
		this.life.progress = hp / hpMax;
		this.#buffs = bufferDatas;
		this.none.active = bufferDatas.length === 0;
		// Either the icons or the `none` node is visible, not both.
		this.buffNode.node.active = !this.none.active;
		this.buffNode.show(bufferDatas);
	}

	openTip() {
		PanelManager.show("BattleBuffTipPanel", { buffs: this.#buffs });
	}
}
