import type { HeroSimple } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { HeroCommentCom } from "./HeroCommentCom";
import { HeroCommentData } from "./HeroCommentData";

/** Shows the players' comments on a hero. */
export class HeroCommentPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroCommentPre";
	override view = HeroCommentCom;
	override isshowblackText = false;
	heroData?: HeroSimple;

	override onShow() {
		super.onShow();
		if (!this.heroData) return this.close();
		this.com.showHero(this.heroData);
		HeroCommentData.open(this.heroData.id).catch(console.warn);
		this.watch(HeroCommentData.changed, () => this.com.showBoard(HeroCommentData.board));
	}
}
