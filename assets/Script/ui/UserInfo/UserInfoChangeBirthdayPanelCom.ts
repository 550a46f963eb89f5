import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Hero } from "../../role/Hero";
import { ServerClock } from "../../utils/ServerClock";
import { daysOf, diamonds, getConstellation } from "./CardRules";
import { ChangeCostCom } from "./ChangeCostCom";
import { ChoiceListCom } from "./ChoiceListCom";
import { UserInfoControl } from "./UserInfoControl";

const FIRST_YEAR = 1940;
const USUAL = { year: 2000, month: 1, day: 1 };

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

export class UserInfoChangeBirthdayPanelCom extends View({
	years: ChoiceListCom,
	months: ChoiceListCom,
	days: ChoiceListCom,
	sign: Label,
	cost: ChangeCostCom,
}) {
	selectYear = 0;
	selectMonth = 0;
	selectDay = 0;

	get price() {
		return diamonds(UserInfoControl.birthdayPrice);
	}

	begin() {
		const { birthday } = Hero.roleBase;
		const { year, month, day } = birthday.year ? birthday : USUAL;
		this.cost.show(this.price);
		this.#choose(year, month, day);
		for (const list of [this.years, this.months, this.days]) list.scrollToChosen();
	}

	#choose(year: number, month: number, wanted: number) {
		const last = daysOf(year, month);
		const day = Math.min(wanted, last);
		Object.assign(this, { selectYear: year, selectMonth: month, selectDay: day });
		const unit = (text: string) => (value: number) => LangManager.getLangArg(text, [value]);
		const thisYear = Math.max(year, new Date(ServerClock.now * 1000).getFullYear());
		this.years.show(range(FIRST_YEAR, thisYear), year, unit("{1}年"), (other) => this.#choose(other, month, day));
		this.months.show(range(1, 12), month, unit("{1}月"), (other) => this.#choose(year, other, day));
		this.days.show(range(1, last), day, unit("{1}日"), (other) => this.#choose(year, month, other));
		this.sign.string = LangManager.getLangArg("{1}月{2}日       {3}", [month, day, getConstellation(month, day)]);
	}
}
