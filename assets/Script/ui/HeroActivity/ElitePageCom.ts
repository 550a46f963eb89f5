import { Label, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { PriceCom } from "../bag/PriceCom";
import { DrawCardData } from "../DrawCard/DrawCardData";
import { payScrolls } from "../DrawCard/drawCosts";
import { actIdOf } from "../event/hub";
import { FeaturedHeroCom } from "./FeaturedHeroCom";
import { EliteSource, HeroActivityData } from "./HeroActivityData";
import { HeroChoiceCom } from "./HeroChoiceCom";

const ADVANCED = 2;

/** Four heroes, one of them chosen, and the draws that favour it. */
export class ElitePageCom extends View({
	featured: FeaturedHeroCom,
	list: List,
	untilCertain: Label,
	skip: Toggle,
	draws: [PriceCom],
}) {
	source: number = EliteSource.tab;

	override onEnable() {
		this.watch(HeroActivityData.changed, () => this.#draw());
	}

	onSkip() {
		HeroActivityData.setSkip(this.skip.isChecked);
	}

	/** 1 is one draw, 2 ten. */
	onDraw(_touch: unknown, size: string) {
		const { prices, skip } = HeroActivityData;
		payScrolls(prices[Number(size) - 1], () =>
			PanelManager.ask("DrawMainPanel", () => DrawCardData.draw(ADVANCED, Number(size), this.source, Number(skip))),
		);
	}

	#draw() {
		const { elite, prices, skip } = HeroActivityData;
		if (!elite) return;
		this.featured.show(elite.heroes.find(({ id }) => id === elite.chosenId));
		HeroChoiceCom.fill(this.list, elite.heroes, elite.chosenId, (id) => this.#choose(id));
		this.untilCertain.string = `${elite.untilCertain}`;
		this.skip.isChecked = skip;
		for (const [i, button] of this.draws.entries()) button.price = prices[i];
	}

	#choose(heroId: number) {
		if (this.source === EliteSource.window) Msg.CG_OA_LIMIT_PERPLE_HERO_SET(this.source, heroId);
		else Msg.CG_ABS_ACT_PERPLE_HERO_SET(actIdOf(PanelId.heroEvent, PanelId.heroEvent), heroId);
	}
}
