import { Label, Sprite, Toggle, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { BannerData, HERO_BANNER } from "../mainpanel/BannerData";

/** Shows the hero of the town's hero banner, with a toggle for draws that favour this hero. */
export class AbsUpActCom extends View({ figure: Sprite, txtHeroName: Label, togUp: Toggle }) {
	static get banner() {
		return BannerData.bannerlist.find(({ icon }) => icon === HERO_BANNER);
	}

	initActData() {
		const { banner } = AbsUpActCom;
		if (!banner) return;
		this.figure.path = `spineLihuiR18/${banner.image}`;
		this.txtHeroName.string = LangManager.getLang(banner.heroName ?? "");
	}

	setSelectState(selected: boolean) {
		this.togUp.isChecked = selected;
	}
}
