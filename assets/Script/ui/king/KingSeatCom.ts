import { Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { placePortrait } from "../../role/placeFigure";

/** One of the three places on the podium. */
export class KingSeatCom extends View({ user_name: Label, stand: Node, vacant: Node }) {
	show(name = "", body = 0) {
		this.user_name.string = name || LangManager.getLang("虚位以待");
		this.vacant.active = !name;
		placePortrait(this.stand, body);
	}

	override onDisable() {
		placePortrait(this.stand, 0);
	}
}
