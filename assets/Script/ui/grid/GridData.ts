import { Global } from "../../Global";
import { type Attr, FuWen, type FuwenSkillInfo, HeroSimple, ItemData } from "../../net/NetData";
import { ItemDefine } from "../bag/ItemDefine";
import { HeroConstant } from "../HeroPanel/HeroConstant";

const NO_HEAD = "image/equipment/801005";
const BEST_QUALITY = 6;
const MAX_STAR_ICONS = 5;
export const FIRST_NUMBERED_STAR = 10;

/**
 * Whether a hero wears this piece of equipment, and how many pieces of the same level the hero wears, including this
 * one.
 */
export type WornEquip = readonly [isWorn: boolean, piecesOfLevel: number];

/**
 * The slot in which a hero wears the rune, from 1, and the hero's id and bag index. If the list is empty, the rune's
 * details have no buttons, such as in a preview.
 */
export type RuneArguments = readonly [isWorn: true, slot: number, heroId: number, heroIndex: number] | readonly [];

/** Returns the path of a picture in the atlas of the cells. Returns "" for "". */
export const cellFrame = (name = "") => name && `image/comHeroGrid/${name}`;
/** Returns the name of the frame for a quality. It is never frame 0, which is for empty cells. */
export const qualityFrame = (quality: number) => `m_frame_ZB${Math.min(BEST_QUALITY, Math.max(1, quality))}`;
export const itemIcon = (icon: number) => `image/equipment/${icon}`;
export const skillIcon = (icon: number | string) => `image/skill/${icon}`;
export const heroHead = (icon: number) => (icon ? `image/head/${icon}` : NO_HEAD);

/**
 * An item or a hero in the form that cells and detail windows show. Subclasses add what equipment, runes, fragments and
 * heroes have.
 */
export class GridData extends ItemData {
	source: ItemData | HeroSimple = new ItemData();
	/** The index in the bag, for equipment, runes and heroes. */
	index = 0;
	/** The number that the progress bar shows instead of `cnt`. */
	haveCnt?: number;
	/** Whether the item's details have buttons, such as "use" and "sell". The bags set it. */
	isShowBtn = false;

	setData(source: ItemData): this {
		return Object.assign(this, source, { source });
	}

	getIconUrl() {
		return itemIcon(this.icon);
	}
	getbgurl() {
		return qualityFrame(this.rare);
	}
	getkuangurl() {
		return "";
	}
	getGradeUrl() {
		return "";
	}
	/** Returns the name of the camp's icon, or "" if none is shown. */
	getImage1() {
		return "";
	}
	/** Returns the path of the sign that marks fragments, or "" for other items. */
	getImage2() {
		const isSkin = this.mainType === ItemDefine.MAINTYPE_ITEM && this.subType === ItemDefine.ITEM_SUBTYPE_SUIPIAN_SKIN;
		return isSkin ? cellFrame("cm_icon_SuiPian") : "";
	}
	getStars() {
		return 0;
	}
	getStarSkin() {
		return DataHero.getHeroStarSkin(1);
	}
	getVStars() {
		return 0;
	}
	getExp() {
		return this.haveCnt ?? this.cnt;
	}
	getExpMax() {
		return 0;
	}
	/** An index into `qualityColors`. */
	getColor() {
		return Math.min(BEST_QUALITY, this.rare);
	}
}

export class DataItem extends GridData {
	declare source: ItemData;
}

export class DataEquip extends DataItem {
	level = 0;
	camp = 0;
	job = 0;
	/** The number of stars that a hero needs to wear the equipment. */
	onStar = 0;

	override setData(source: ItemData) {
		const { index = 0, level = 0, camp = 0, job = 0, args = [] } = source.equip.at(0) ?? {};
		return Object.assign(super.setData(source), { index, level, camp, job, onStar: args.at(0) ?? 0 });
	}

	override getVStars() {
		return this.equip.at(0)?.star ?? 0;
	}
	override getStars() {
		return this.getVStars();
	}
}

export class DataFuwen extends DataItem {
	refine = 0;
	attrs: Attr[] = [];
	skills: FuwenSkillInfo[] = [];

	override setData(source: ItemData) {
		const { index, refine, attrs, skills } = source.fuwen.at(0) ?? new FuWen();
		return Object.assign(super.setData(source), { index, refine, attrs, skills });
	}
}

/** A hero, or a fragment of one. The frame depends on the stars. */
abstract class HeroLike extends GridData {
	star = 0;
	camp = 0;
	grade = 0;

	override getbgurl() {
		return HeroConstant.getHeroBgKuang(this.star)[1];
	}
	override getkuangurl() {
		return HeroConstant.getHeroBgKuang(this.star)[0];
	}
	override getGradeUrl() {
		return Global.isTishen ? "" : (HeroConstant.heroSmallTagArr[this.grade] ?? "");
	}
	override getImage1() {
		return HeroConstant.heroCampSmallArr[this.camp] ?? "";
	}
	override getStars() {
		return DataHero.getHeroStarCnt(this.star);
	}
	override getStarSkin() {
		return DataHero.getHeroStarSkin(this.star);
	}
	override getColor() {
		return Math.min(BEST_QUALITY, this.star);
	}
}

/** An item that is a hero, or a fragment of one. */
abstract class HeroItem extends HeroLike {
	declare source: ItemData;

	override setData(source: ItemData) {
		const { star = 0, camp = 0, grade = 0 } = source.suipian.at(0) ?? {};
		return Object.assign(super.setData(source), { star, camp, grade });
	}
}

/** A whole hero in a list of items. */
export class DataRewardHero extends HeroItem {
	override getIconUrl() {
		return heroHead(this.icon);
	}
}

export class DataSuiPian extends HeroItem {
	override getImage2() {
		return cellFrame("cm_icon_SuiPian");
	}
	override getExpMax() {
		return this.suipian.at(0)?.fullcnt ?? 0;
	}

	get isComplete() {
		return this.getExpMax() > 0 && this.cnt >= this.getExpMax();
	}
}

export class DataHero extends HeroLike {
	override source = new HeroSimple();
	job = 0;
	lv = 0;
	body = 0;
	hp = 0;
	hpMax = 0;
	isLock = 0;
	up = 0;
	jobDesc = "";

	/**
	 * Returns how many star icons to draw. Heroes with 1 to 5 stars have that many gold icons, and those with 6 to 9
	 * stars have 1 to 4 red ones. From 10 on, the number of stars itself is returned.
	 */
	static getHeroStarCnt(star: number) {
		return star > MAX_STAR_ICONS && star < FIRST_NUMBERED_STAR ? star - MAX_STAR_ICONS : Math.max(0, star);
	}

	static getHeroStarSkin(star: number) {
		if (star < 1) return "";
		return `cm_icon_XingXing${star <= MAX_STAR_ICONS ? 1 : star < FIRST_NUMBERED_STAR ? 2 : 3}`;
	}

	/** Returns the path of the large star icon, or "" if `star` is below 1. */
	static getHeroStarSkin2(star: number) {
		return star < 1 ? "" : `image/common/${DataHero.getHeroStarSkin(star)}`;
	}

	override setData(source: ItemData | HeroSimple) {
		return Object.assign(this, source, { source });
	}

	override getIconUrl() {
		return heroHead(this.icon);
	}
}
