import { Button, Label, Node, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { HeroBookMsg, type HeroSimple } from "../../net/NetData";
import { BagData } from "../bag/BagData";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { HeroRowCom } from "../comPrefab/HeroRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { HeroBookItemCom } from "../HeroListPanel/HeroBookItemCom";
import { pickModes } from "../HeroPalace/PickRules";
import { HeroChangeData } from "./DrawCardData";

/** Shows a hero by turning the card over. Without a hero, it shows the card's back. */
function turn(card: HeroBookItemCom, heros: HeroSimple | undefined) {
	if (heros) card.show(HeroBookMsg.of({ heros }));
	card.showBack();
	if (!heros) return;
	card.flip();
	MySoundManager.playUISound("comboFlip");
}

/** Converts a hero that began with five stars into another such hero of its camp. */
export class HeroChangePanel extends TipsPanel {
	override preUrl = "Prefab/DrawCard/HeroChangePre";
	override view = View({
		oldCard: HeroBookItemCom,
		newCard: HeroBookItemCom,
		plus: Node,
		results: HeroRowCom,
		noResults: Node,
		btnOffer: Node,
		btnTake: PriceCom,
	});
	#shown: (HeroSimple | undefined)[] = [];

	override onShow() {
		super.onShow();
		HeroChangeData.choose();
		this.#shown = [];
		this.watch(HeroChangeData.changed, () => this.#draw());
	}

	pick() {
		const { hero } = HeroChangeData;
		PanelManager.openHeroSelectPanel(
			pickModes.conversion(),
			([chosen]) => HeroChangeData.choose(chosen),
			hero ? [hero] : [],
		);
	}

	askOffer() {
		const { hero } = HeroChangeData;
		if (hero) HeroChangeData.askOffer(hero);
		else this.pick();
	}

	take() {
		const { hero, offer } = HeroChangeData;
		if (!hero || !offer) return;
		const { id, cnt } = offer.price;
		const currency = BagData.stacks.get(id)?.name ?? "钻石";
		const names = [currency, hero.name, offer.hero.name].map((name) => LangManager.getLang(name));
		const question = LangManager.getLangArg("是否花费{1}{2}，让{3}变成{4}？", [cnt, ...names]);
		spend(offer.price, () => Msg.CG_XIANZHI_ZHIHUAN_DO(hero.id, hero.index), question);
	}

	#draw() {
		const { com } = this;
		const { hero, offer, isOfferAwaited, results } = HeroChangeData;
		const hasAsked = !!offer || (isOfferAwaited && com.btnTake.node.active);
		const heroes = [hero, offer?.hero];
		for (const [i, card] of [com.oldCard, com.newCard].entries())
			if (!heroes[i] || heroes[i] !== this.#shown[i]) turn(card, heroes[i]);
		this.#shown = heroes;
		com.plus.active = com.noResults.active = !hero;
		com.results.show(results, (cell) => (cell.isYuan = false));
		com.btnOffer.get("label", Label).string = LangManager.getLang(hasAsked ? "换一个" : hero ? "查看结果" : "选择英雄");
		// Keep `btnTake` visible while the next offer loads. Otherwise the buttons would move, and a second tap on
		// `btnOffer` could hit `btnTake`.
		com.btnTake.node.active = hasAsked;
		com.btnTake.node.getOrAddComponent(Button).enabled = !!offer;
		if (offer) com.btnTake.price = offer.price;
	}
}
