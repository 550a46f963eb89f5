import { Label, optional, Sprite, View } from "#engine";
import { Global } from "../../Global";
import type { HeroSimple } from "../../net/NetData";
import { trimPicture } from "../../role/trims";
import { showPicture } from "../grid/Cell";
import { cellFrame } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { HeroStarsCom } from "../HeroPanel/HeroStarsCom";

const OWN_LEVEL = "#b0551a";
const SHARED_LEVEL = "#0c7f73";

/**
 * Shows a hero's name and stars. The prefab decides what else is shown, such as a still picture, the level or the camp.
 */
export class FigurineCom extends View({
	figure: optional(Sprite),
	trim: optional(Sprite),
	heroName: Label,
	stars: HeroStarsCom,
	level: optional(Label),
	rarity: optional(Sprite),
	camp: optional(Sprite),
}) {
	show(hero: HeroSimple) {
		this.heroName.string = hero.name;
		this.stars.show(hero.star);
		if (this.figure) this.figure.path = `spineLihuiR18/${hero.body}`;
		if (this.trim) showPicture(this.trim, trimPicture(hero));
		if (this.rarity) showPicture(this.rarity, Global.isTishen ? "" : HeroConstant.heroBigTagArr[hero.grade]);
		if (this.camp) showPicture(this.camp, cellFrame(HeroConstant.heroCampSmallArr[hero.camp]));
		if (!this.level) return;
		this.level.string = hero.lv;
		this.level.color = hero.isGongMing ? SHARED_LEVEL : OWN_LEVEL;
	}
}
