import { ToggleGroup, View } from "#engine";
import { Hero } from "../../role/Hero";
import { MALE } from "./CardRules";

export class UserInfoChangeSexPanelCom extends View({ sexes: ToggleGroup }) {
	get sex() {
		return this.sexes.index + 1;
	}

	begin() {
		this.sexes.index = Hero.roleBase.sex === MALE ? 0 : 1;
	}
}
