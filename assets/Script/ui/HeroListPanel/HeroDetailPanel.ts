import { View } from "#engine";
import { HeroSimple } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { HeroControl } from "../HeroPanel/HeroControl";
import { HeroSheetCom } from "./HeroSheetCom";
import { HeroSheetData } from "./HeroSheetData";

/** Shows a kind of hero at the highest level that its stars allow. */
export class HeroDetailPanel extends TipsPanel {
	override preUrl = "Prefab/HeroListPanel/HeroDetailPre";
	override view = View({ sheet: HeroSheetCom });

	dataHero = new HeroSimple();

	get heroDynamic() {
		return HeroSheetData.bestOf(this.dataHero);
	}

	get heroStatic() {
		return HeroControl.statics.get(this.dataHero.id);
	}

	override onShow() {
		super.onShow();
		HeroSheetData.request(this.dataHero);
		const draw = () => this.com.sheet.show(this.dataHero, this.heroDynamic, this.heroStatic);
		for (const { changed } of [HeroSheetData, HeroControl]) this.watch(changed, draw);
	}
}
