import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { HeroDynamic, HeroStatic } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { HeroAttrTipsCom } from "./HeroAttrTipsCom";

/** All twenty attributes of a hero, and the guild skill of its job. */
export class HeroAttrTips extends TipsPanel {
	override preUrl = "Prefab/HeroPanel/HeroAttrTips";
	override view = HeroAttrTipsCom;
	dynamicData = new HeroDynamic();
	heroStatic = new HeroStatic();

	override onShow() {
		super.onShow();
		this.com.show(this.dynamicData, this.heroStatic);
	}

	/** Opens the screen of the guild's skills, if the player has a guild. */
	toGuildSkills() {
		this.close();
		if (Hero.hasGuild) PanelManager.open(PanelId.guildScience);
		else toast("暂未加入任何公会");
	}
}
