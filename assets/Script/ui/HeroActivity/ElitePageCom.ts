import { Label, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { SummonSource } from "../../configs/SummonSource";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { PriceCom } from "../bag/PriceCom";
import { DrawCardData } from "../DrawCard/DrawCardData";
import { DrawConstant } from "../DrawCard/DrawConstant";
import { HEROES_OF, payScrolls } from "../DrawCard/drawCosts";
import { actIdOf } from "../event/hub";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { FeaturedHeroCom } from "./FeaturedHeroCom";
import { HeroActivityData } from "./HeroActivityData";
import { HeroChoiceCom } from "./HeroChoiceCom";

/** The hero event's page for draws. The player chooses one of the featured heroes, and the draws favour that hero. */
export class ElitePageCom extends View({
	featured: FeaturedHeroCom,
	list: List,
	untilCertain: Label,
	skip: Toggle,
	draws: [PriceCom],
}) {
	source: number = SummonSource.eliteTab;

	override onEnable() {
		for (const { changed } of [HeroActivityData, DrawCardData]) this.watch(changed, () => this.#draw());
	}

	/**
	 * On the event screen's tab, the event's own prices apply. In its own window, the page uses the prices of advanced
	 * draws.
	 */
	get #prices() {
		if (this.source === SummonSource.eliteTab) return HeroActivityData.prices;
		return DrawCardData.getDrawCardNetByID(DrawConstant.CALL_GJ)?.items ?? [];
	}

	onSkip() {
		DrawCardData.setSkip(this.skip.isChecked);
	}

	/** Requests one draw if `size` is 1, and ten if it is 2. */
	onDraw(_touch: unknown, size: string) {
		const which = Number(size) - 1;
		if (HeroListControl.checkBagFull(HEROES_OF[which])) return;
		const price = this.#prices.at(which);
		const draw = () => DrawCardData.draw(DrawConstant.CALL_GJ, Number(size), this.source);
		if (price) payScrolls(price, () => PanelManager.showOnAnswer("DrawMainPanel", draw));
	}

	#draw() {
		const { elite } = HeroActivityData;
		if (!elite) return;
		this.featured.show(elite.heroes.find(({ id }) => id === elite.chosenId));
		HeroChoiceCom.fill(this.list, elite.heroes, elite.chosenId, (id) => this.#choose(id));
		this.untilCertain.string = `${elite.untilCertain}`;
		this.skip.isChecked = DrawConstant.skip === 1;
		for (const [i, button] of this.draws.entries()) button.price = this.#prices.at(i);
	}

	#choose(heroId: number) {
		if (this.source === SummonSource.eliteWindow) Msg.CG_OA_LIMIT_PERPLE_HERO_SET(this.source, heroId);
		else Msg.CG_ABS_ACT_PERPLE_HERO_SET(actIdOf(PanelId.heroEvent, PanelId.heroEvent), heroId);
	}
}
