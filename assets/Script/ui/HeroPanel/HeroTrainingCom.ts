/*
 * Draws the training tab from two sources in HeroControl: the hero itself, and its dynamic record,
 * which may be absent. Each change of HeroControl or HeroListControl redraws everything, and the
 * level and grade come from the record if there is one. The rules in trainingOffer then decide
 * which button, notice or emblem appears. The buttons only send requests or open windows, so new
 * values appear with the next redraw.
 */
import { Label, Node, Sprite, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroDynamic, HeroSimple } from "../../net/NetData";
import { RoleAttr } from "../../role/RoleAttr";
import { HeroText } from "../../utils/HeroText";
import { PriceCom } from "../bag/PriceCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";
import { attrOf } from "./ChangeListCom";
import { HeroConstant } from "./HeroConstant";
import { HeroControl, HeroRequests } from "./HeroControl";
import { SkillRowCom, skillsOf } from "./SkillRowCom";
import { HIGHEST_GRADE, trainingOffer } from "./TrainingRules";

/** The tab "培 养": the hero's level, grade, attributes and skills, and buttons to improve or reset the hero. */
export class HeroTrainingCom extends View({
	// job
	imgJob: Sprite,
	txt: Label,
	lblTitle1: Label,

	// grade and level
	starMask: Sprite,
	lblGrade: Label,
	lvMask: Sprite,
	lblLvValue: Label,

	// attributes
	lblGongJiAttr: Label,
	lblFangYuAttr: Label,
	lblShengMingAttr: Label,
	lblSuduAttr: Label,

	// skills
	jineng: SkillRowCom,

	// notice, emblem, buttons and prices
	lblJinJieTxt: Label,
	emblem: Node,
	btnReset: Node,
	btnUpLv: Node,
	btnTxt: Label,
	gold: PriceCom,
	experience: PriceCom,
	btnJinJie: Node,
}) {
	readonly levelUp = () => HeroRequests.CG_HERO_LEVEL_UP();
	/**
	 * Only asks for the terms of the upgrade. The upgrade itself is requested when the player
	 * confirms it in HeroUpLvPanel.
	 */
	readonly upgrade = () => HeroRequests.CG_HERO_UPGRADE_QUERY();
	readonly offerReset = () => PanelManager.show("HeroResetPanel");
	readonly shuxingXQ = () => PanelManager.openHeroAttrTipsPanel();

	override onEnable() {
		for (const { changed } of [HeroControl, HeroListControl]) this.watch(changed, this.#draw);
	}

	/**
	 * An arrow function, so that it keeps its `this` when it is passed to `watch`.
	 */
	readonly #draw = () => {
		const { dataHero: hero, dynamicData } = HeroControl;
		if (!hero) return;
		const { lv, quality } = dynamicData ?? hero;
		this.imgJob.path = HeroConstant.heroJobArr[hero.job];
		this.txt.string = HeroText.getJobStr(hero.job);
		this.txt.color = legible(HeroConstant.heroJobColor[hero.job], colors.white);
		this.lblTitle1.string = hero.jobDesc;
		this.starMask.fillRange = quality / HIGHEST_GRADE;
		this.lblGrade.string = LangManager.getLangArg("{1}阶", [quality]);
		// Level 30 of at most 40 fills 0.75 of the picture. Without a record the maximum is
		// unknown, so the picture stays empty and the text below shows the level alone.
		this.lvMask.fillRange = dynamicData ? lv / dynamicData.maxLv : 0;
		this.lblLvValue.string = dynamicData ? `${lv}/${dynamicData.maxLv}` : lv;
		for (const [label, key] of [
			[this.lblGongJiAttr, RoleAttr.ATK],
			[this.lblFangYuAttr, RoleAttr.DEF],
			[this.lblShengMingAttr, RoleAttr.HP],
			[this.lblSuduAttr, RoleAttr.SPEED],
		] as const)
			label.string = dynamicData ? Math.abs(attrOf(dynamicData.attrs, key)) : "";
		this.jineng.show(skillsOf(HeroControl), quality);
		this.#drawActions(hero, dynamicData);
	};

	/**
	 * Without a record there is no action, so the reset button, both improvement buttons and the
	 * emblem are hidden.
	 */
	#drawActions(hero: HeroSimple, record?: HeroDynamic) {
		const { action, notice = "", mayReset = false } = record ? trainingOffer(hero, record) : {};
		this.lblJinJieTxt.string = LangManager.getLang(notice);
		// The emblem takes the place of the buttons when the record is there but the rules offer
		// no action.
		this.emblem.active = !!record && !action;
		this.btnReset.active = mayReset;
		this.btnUpLv.active = action === "levelUp";
		this.btnJinJie.active = action === "upgrade";
		this.btnUpLv.get("imgHongDian").active = HeroControl.dots.levelUp;
		this.btnJinJie.get("imgHongDian").active = HeroControl.dots.upgrade;
		if (!record) return;
		const { upLv, upLvJinbi, upLvSoul } = record;
		// With `upLv` at 5, the button says "升5级". At 0, it has the plain text without a number.
		this.btnTxt.string = upLv > 0 ? LangManager.getLangArg("升{1}级", [upLv]) : LangManager.getLang("升级");
		this.gold.price = { id: ItemId.gold, cnt: upLvJinbi };
		this.experience.price = { id: ItemId.heroExp, cnt: upLvSoul };
	}
}
