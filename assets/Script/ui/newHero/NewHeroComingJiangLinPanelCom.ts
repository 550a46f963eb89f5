import { Label, Sprite, Toggle, View } from "#engine";
import { SummonSource } from "../../configs/SummonSource";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { BagData } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { DrawCardData } from "../DrawCard/DrawCardData";
import { DrawConstant } from "../DrawCard/DrawConstant";
import { HEROES_OF } from "../DrawCard/drawCosts";
import type { Answer } from "../event/PageData";
import { cellFrame } from "../grid/GridData";
import { FeaturedHeroCom } from "../HeroActivity/FeaturedHeroCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { toast } from "../Tips/toast";

/** The new hero, with buttons to summon it and to try it out in a fight. */
export class NewHeroComingJiangLinPanelCom extends View({
	featured: FeaturedHeroCom,
	camp: Sprite,
	heroTitle: Label,
	money: MoneyItem,
	untilCertain: Label,
	skip: Toggle,
	draws: [PriceCom],
}) {
	#hero?: HeroSimple;
	#prices: ItemData[] = [];

	show([[featured], heroes, untilCertain, ...prices]: Answer<"GC_ABS_ACT_HERO_COME_QUERY">) {
		this.#prices = prices;
		this.money.setType(prices[0].id, undefined, prices[0].icon);
		this.money.btnAdd.active = false;
		for (const [i, button] of this.draws.entries()) button.price = prices[i];
		this.untilCertain.string = `${untilCertain}`;
		this.#hero = heroes.find(({ id }) => id === featured) ?? this.#hero;
		if (!this.#hero) return;
		this.featured.show(this.#hero);
		this.camp.path = cellFrame(HeroConstant.heroCampSmallArr[this.#hero.camp]);
		this.heroTitle.string = LangManager.getLang(this.#hero.label);
	}

	/** `size` is 1 for one summon and 2 for ten. Both cost the item of the first price. */
	onDraw(_touch: unknown, size: string) {
		if (HeroListControl.checkBagFull(HEROES_OF[Number(size) - 1])) return;
		if (BagData.getAmount(this.#prices[0].id) < this.#prices[Number(size) - 1].cnt) return toast("道具不足!");
		PanelManager.showOnAnswer("DrawMainPanel", () =>
			DrawCardData.draw(DrawConstant.CALL_GJ, Number(size), SummonSource.heroDescent, Number(this.skip.isChecked)),
		);
	}

	onTrial() {
		if (!this.#hero) return;
		Msg.CG_ABS_ACT_HERO_COME_COMBAT(this.#hero.id);
		PanelManager.close("NewHeroComingPanel");
	}
}
