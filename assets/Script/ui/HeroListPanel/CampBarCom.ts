import { Node, Toggle, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { ALL_CAMPS } from "./HeroOrderRules";

/** A button for each camp, and one for all of them. */
export class CampBarCom extends View({ buttons: [Node] }) {
	#camp = ALL_CAMPS;

	/**
	 * Hides the names beside the icons if the game is translated, because there is only room for two Chinese
	 * characters.
	 */
	override onLoad() {
		if (Global.GLOBAL_LANG === LangManager.CN) return;
		for (const button of this.buttons) button.get("label").active = !button.find("icon");
	}

	get camp() {
		return this.#camp;
	}
	set camp(camp: number) {
		this.#camp = camp;
		for (const [own, button] of this.buttons.entries()) button.getOrAddComponent(Toggle).isChecked = own === camp;
	}

	/**
	 * Calls `onChosen` whenever the player selects a camp. With `withAll`, a tap on the selected camp selects all
	 * camps.
	 */
	open(camp: number, onChosen: (camp: number) => void, withAll = true) {
		this.camp = camp;
		this.buttons[ALL_CAMPS].active = withAll;
		this.showDots([]);
		for (const [own, button] of this.buttons.entries()) {
			onClick(button, () => {
				this.camp = withAll && own === this.#camp ? ALL_CAMPS : own;
				onChosen(this.#camp);
			});
		}
	}

	/** Shows the red dots of the camps' buttons. `dots[0]` belongs to camp 1. */
	showDots(dots: readonly (number | boolean)[]) {
		for (const [own, button] of this.buttons.entries()) button.get("hongdian").active = !!dots[own - 1];
	}
}
