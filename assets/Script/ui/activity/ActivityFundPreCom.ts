import { Node, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { type DayCell, DayCellCom } from "../event/DayCellCom";
import type { Answer } from "../event/PageData";
import { PayButtonCom } from "../event/PayButtonCom";
import { goalOf } from "../kit/GoalRules";

const NEXT_DAYS = 8;

/**
 * The rewards of a fund: the player pays once and can then claim a reward for each day. Shows at most `NEXT_DAYS` days,
 * unless the toggle `all` is checked.
 */
export class ActivityFundPreCom extends View({ list: List, buy: PayButtonCom, all: Toggle, some: Node }) {
	#days: DayCell[] = [];

	override onEnable() {
		this.listen(this.all.node, "toggle", () => this.#drawDays());
	}

	show([offer, items, states, isBought, days]: Answer<"GC_OVERFLOW_FUND_QUERY">) {
		this.buy.show(offer, isBought > 0);
		this.#days = days.map((day, i) => ({
			...goalOf(states[i]),
			day,
			items,
			notYetText: isBought > 0 ? "未到期" : "待激活",
			claim: () => Msg.CG_OVERFLOW_FUND_GET(day),
		}));
		this.#drawDays();
	}

	#drawDays() {
		const days = this.#days;
		const from = days.findIndex(({ isClaimed }) => !isClaimed);
		// Start at the beginning of a row of four days, so that the list only moves on when the whole row has been
		// claimed.
		const start = from < 0 ? Math.max(0, days.length - NEXT_DAYS) : from - (from % (NEXT_DAYS / 2));
		this.some.active = !this.all.isChecked;
		this.list.setRows(this.all.isChecked ? days : days.slice(start, start + NEXT_DAYS), DayCellCom, ({ day }) => day);
	}
}
