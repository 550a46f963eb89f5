/*
 * Describes three ways to convert a hero behind one interface, so that a page can treat them
 * alike. First request asks the server for data, which arrives in HeroPalaceControl. Then outcome
 * turns that data into a price, a preview and a confirm function, or returns undefined while the
 * data is missing. Rebirth and regression read a preview that belongs to one hero, whereas
 * replacement reads terms that hold for all heroes and combines them with the chosen copies.
 */
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { HeroSimple, ItemData } from "../../net/NetData";
import { BagData } from "../bag/BagData";
import { spend } from "../bag/spend";
import { toast } from "../Tips/toast";
import { HeroPalaceControl } from "./HeroPalaceControl";
import { type PickMode, pickModes } from "./PickRules";

/** What a rebirth, regression or replacement would do to a hero. */
export interface Outcome {
	price: ItemData;
	after?: HeroSimple;
	/** The texts below the two figures: the hero as it is, and the hero as it will be. */
	notes?: [string, string];
	heroes?: HeroSimple[];
	items?: ItemData[];
	/** How the player picks the heroes that are used up. */
	copies?: PickMode;
	/**
	 * Works with the price, hero and copies for which this outcome was computed, so a changed
	 * selection needs a new outcome.
	 */
	confirm(): void;
}

export interface Conversion {
	action: string;
	rule: string;
	icon: string;
	/** The id of the item that the conversion costs. */
	currency: number;
	mode: PickMode;
	/** Whether the page lists the heroes to choose from, instead of what the player gets back. */
	listsHeroes?: boolean;
	request(hero: HeroSimple): void;
	/** Returns undefined until the server has sent the data that `request` asks for. */
	outcome(hero: HeroSimple, copies: readonly HeroSimple[]): Outcome | undefined;
}

const nameOf = ({ name }: HeroSimple) => LangManager.getLang(name);
const levelOf = ({ lv }: HeroSimple) => LangManager.getLangArg("{1}级", [lv]);

const rebirth: Conversion = {
	action: "重生",
	rule: "7至9星的英雄可以变回5星，升星用掉的英雄和材料全部归还",
	icon: "image/icon/hatching-chick",
	currency: ItemId.rebirthStone,
	mode: pickModes.rebirth(),
	request: ({ id, index }) => HeroPalaceControl.CG_HERO_CHONGSHENG_QUERY(id, index),
	outcome(hero) {
		const preview = HeroPalaceControl.previewOf(hero);
		if (!preview) return undefined;
		const { price, star, items } = preview;
		// A copy with the new star count; the hero in the bag keeps its own data.
		const after = HeroSimple.of({ ...hero, star });
		const question = LangManager.getLangArg(
			"是否消耗{1}个重生石，让{2}变回{3}星？<br/>超出上限的等级会退回，花费全部归还。",
			[price.cnt, nameOf(hero), star],
		);
		const confirm = () => spend(price, () => Msg.CG_HERO_CHONGSHENG_DO(hero.id, hero.index), question);
		return { price, after, items, confirm, notes: [levelOf(hero), LangManager.getLang("材料英雄一并归还")] };
	},
};

const regression: Conversion = {
	action: "回退",
	rule: "10星及以上的英雄可以回退到9星，并返还培养材料",
	icon: "image/icon/hourglass-not-done",
	currency: ItemId.hourglass,
	mode: pickModes.regression(),
	request: ({ id, index }) => HeroPalaceControl.CG_HERO_HUITUI_QUERY(id, index),
	outcome(hero) {
		const preview = HeroPalaceControl.previewOf(hero);
		// A preview without the resulting hero counts as not yet answered, because the notes, the
		// hero row and the confirmation panel all need it.
		if (!preview?.after) return undefined;
		const { price, after, items, heroes = [] } = preview;
		function confirm() {
			if (BagData.lacking([price])) return toast("时空沙漏数量不足");
			PanelManager.show("GoBackConfirmationPanel", {
				selectHeroData: hero,
				needItemCnt: price.cnt,
				newSimple: after,
				returnItems: items,
				returnHeros: heroes,
			});
		}
		// The regressed hero itself leads the row of heroes, followed by those that are given
		// back.
		return { price, after, items, heroes: [after, ...heroes], confirm, notes: [levelOf(hero), levelOf(after)] };
	},
};

const replacement: Conversion = {
	action: "置换",
	rule: "用另一名英雄的5星同伴置换10星及以上的英雄，星级、等级和装备不变",
	icon: "image/icon/performing-arts",
	currency: ItemId.hourglass,
	mode: { ...pickModes.regression(), title: "请选择置换英雄" },
	listsHeroes: true,
	// Takes no hero, because the terms cover every star count at once.
	request: () => Msg.CG_HERO_TEN_ZHIHUAN_QUERY(),
	outcome(hero, copies) {
		if (!HeroPalaceControl.terms) return undefined;
		const { item, ids, star, firstStar, counts, prices } = HeroPalaceControl.terms;
		// The counts and prices are parallel tables that begin at firstStar: if that is 10, a hero
		// with 12 stars reads index 2 of both. The hero must therefore have at least firstStar
		// stars.
		const count = counts[hero.star - firstStar];
		const price = ItemData.of({ ...item, cnt: prices[hero.star - firstStar] });
		const indexes = copies.map(({ index }) => index);
		function confirm() {
			// Has to come before the question is built, which names the first copy and would fail
			// on an empty selection.
			if (copies.length < count) return toast("所需材料不足");
			const values = [price.cnt, count, nameOf(copies[0]), nameOf(hero)];
			const question = LangManager.getLangArg("是否消耗{1}个时空沙漏和{2}名{3}，置换{4}？", values);
			spend(price, () => Msg.CG_HERO_TEN_ZHIHUAN(hero.index, indexes), question);
		}
		// Until a copy is chosen there is no resulting hero. After that the first copy stands for
		// it, shown with the star count of the hero being replaced. With 1 of 3 copies chosen, the
		// second note ends in (1/3).
		return {
			price,
			after: copies.length > 0 ? HeroSimple.of({ ...copies[0], star: hero.star }) : undefined,
			notes: [
				LangManager.getLangArg("返还{1}名{2}星{3}", [count, star, nameOf(hero)]),
				LangManager.getLangArg("消耗同名{1}星英雄 ({2}/{3})", [star, copies.length, count]),
			],
			copies: pickModes.replacement(hero, { ids, star, count }),
			confirm,
		};
	},
};

export const conversions = { rebirth, regression, replacement };
