/*
 * Asks the player to confirm a regression. The fields have to be filled before `onShow`, which
 * reads them once for the question and the row of returns. `goBack` then sends the request and
 * closes without waiting for the answer.
 */
import { RichText, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { HeroSimple, type ItemData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { ReturnsCom } from "./ReturnsCom";

export class GoBackConfirmationPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPalace/GoBackConfirmationPre";
	override view = View({ question: RichText, returns: ReturnsCom });
	selectHeroData = new HeroSimple();
	newSimple = new HeroSimple();
	needItemCnt = 0;
	returnItems: ItemData[] = [];
	returnHeros: HeroSimple[] = [];

	override onShow() {
		super.onShow();
		const { name, star } = this.newSimple;
		// The arguments fill the placeholders by position: {1} is the price, {2} the translated
		// name and {3} the new number of stars.
		this.com.question.string = LangManager.getLangArg(
			"消耗<color=#ffd86b>{1}</color>个时空沙漏，让{2}回到<color=#ffd86b>{3}星</color>。<br/>9星以内的培养都会保留，你将得到：",
			[this.needItemCnt, LangManager.getLang(name), star],
		);
		// The hero comes first, with the stars that it will have, and then the heroes that it
		// gives back.
		this.com.returns.show([this.newSimple, ...this.returnHeros], this.returnItems);
	}

	goBack() {
		Msg.CG_HERO_HUITUI(this.selectHeroData.id, this.selectHeroData.index);
		this.close();
	}
}
