import { Component } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { AlertManege } from "../Tips/AlertManege";

/** The wish grail has no rules yet: its button only asks. */
export class HefuXuyuanCom extends Component {
	onWish() {
		AlertManege.showAlert(LangManager.getLang("许下心愿后将不能更改，是否确定"));
	}
}
