import { View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { ChoiceListCom } from "./ChoiceListCom";
import { PlaceData, provinces } from "./PlaceData";

export class UserInfoChangeLocationPanelCom extends View({ provinceList: ChoiceListCom, cityList: ChoiceListCom }) {
	province = provinces[0];
	city = "";

	begin() {
		const { place } = PlaceData;
		this.#choose(place?.province, place?.city);
		this.provinceList.scrollToChosen();
	}

	#choose(province = provinces[0], city = province.cities[0]) {
		Object.assign(this, { province, city });
		const { getLang } = LangManager;
		this.provinceList.show(
			provinces,
			province,
			({ name }) => getLang(name),
			(other) => this.#choose(other),
		);
		this.cityList.show(province.cities, city, getLang, (other) => this.#choose(province, other));
	}
}
