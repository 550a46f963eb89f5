import { EditBox, View } from "#engine";
import { Hero } from "../../role/Hero";

export class UserInfoChangeSignaturePanelCom extends View({ input: EditBox }) {
	get signature() {
		return this.input.string;
	}

	begin() {
		this.input.string = Hero.roleBase.signature;
	}
}
