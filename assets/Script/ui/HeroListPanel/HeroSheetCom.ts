import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroDynamic, HeroSimple, HeroStatic } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { RoleLh } from "../../role/RoleLh";
import { HeroText } from "../../utils/HeroText";
import { attrOf } from "../HeroPanel/ChangeListCom";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { SkillRowCom, skillsOf } from "../HeroPanel/SkillRowCom";
import { FigurineCom } from "./FigurineCom";

const ATTRS = [RoleAttr.ATK, RoleAttr.HP, RoleAttr.DEF, RoleAttr.SPEED];

/** A hero's portrait, name, stars, attributes and skills. */
export class HeroSheetCom extends View({
	caption: FigurineCom,
	stand: Node,
	heroTitle: Label,
	imgJob: Sprite,
	job: Label,
	lblLv: Label,
	power: Label,
	attrs: [Node],
	skills: SkillRowCom,
	btnAttrs: Node,
}) {
	#portrait?: RoleLh;

	/** `heroDynamic` and `heroStatic` are missing until the server has sent them. */
	show(hero: HeroSimple, heroDynamic?: HeroDynamic, heroStatic?: HeroStatic) {
		this.#portrait ??= this.stand.addChild(new RoleLh());
		if (this.#portrait.bodyID !== String(hero.body)) this.#portrait.body = hero.body;
		this.#portrait.star = hero.star;
		this.caption.show(hero);
		this.heroTitle.string = hero.label;
		this.imgJob.path = HeroConstant.heroJobArr[hero.job];
		this.job.string = [HeroText.getCampStr(hero.camp), HeroText.getJobStr(hero.job), hero.jobDesc]
			.filter(Boolean)
			.join(" · ");
		this.lblLv.string = heroDynamic ? `Lv.${heroDynamic.lv}` : "";
		this.power.string = heroDynamic?.zhandouli ?? "";
		for (const [at, field] of this.attrs.entries())
			field.get("value", Label).string = heroDynamic ? attrOf(heroDynamic.attrs, ATTRS[at]) : "";
		this.skills.show(heroDynamic ? skillsOf(heroDynamic) : [], heroDynamic?.quality);
		onClick(
			this.btnAttrs,
			() => heroDynamic && heroStatic && PanelManager.openHeroAttrTipsPanel(heroDynamic, heroStatic),
		);
	}

	override onDisable() {
		this.#portrait?.destroy();
		this.#portrait = undefined;
	}
}
