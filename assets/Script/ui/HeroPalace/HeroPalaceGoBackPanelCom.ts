/*
 * Serves three kinds of conversion with one page; the `Conversion` given to `begin` supplies the
 * texts, the picker mode, the request and the outcome. A choice goes through `#choose`, which
 * sends the request, and `#draw` then shows whatever `#outcome` yields. Because `#draw` also runs
 * when the palace data or the bag change, answers from the server reach the page without further
 * calls. The selection is an array of at most one hero that matters, and `#copies` holds the
 * heroes picked in addition to it.
 */
import { Label, Node, Sprite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { HeroListCom, heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { cabinetOrder } from "../HeroListPanel/HeroOrderRules";
import { toast } from "../Tips/toast";
import { AltarCom } from "./AltarCom";
import { type Conversion, conversions } from "./conversions";
import { HeroPalaceControl } from "./HeroPalaceControl";
import { isInUse, markInUse, unlocksFirst } from "./heroesInUse";
import { isFree } from "./PickRules";
import { ReturnsCom } from "./ReturnsCom";

/**
 * Returns an array with the hero's current record. It is empty if the hero is gone, or if its kind or stars have
 * changed.
 */
const current = ({ uuid, id, star }: HeroSimple) =>
	HeroListControl.dataArr.filter((own) => own.uuid === uuid && own.id === id && own.star === star);

/** The page for rebirth, regression and replacement. It shows the hero as it is and as it will be. */
export class HeroPalaceGoBackPanelCom extends View({
	// currency
	purse: MoneyItem,
	itemNumLabel: Label,
	addItemBtn: Node,

	// rule and altars
	rule: Label,
	toy: Sprite,
	present: AltarCom,
	future: AltarCom,

	// chosen heroes
	heroNode: Node,
	selectButton: Node,
	copiesButton: Node,

	// returned heroes and items
	gridNode: Node,
	returns: ReturnsCom,
	hint: Node,

	// hero list
	heroes: HeroListCom,

	// price and buttons
	cost: PriceCom,
	numberLabel: Label,
	goBackButton: Node,
	btnChoose: Node,
}) {
	#conversion: Conversion = conversions.regression;
	#chosen: HeroSimple[] = [];
	#copies: HeroSimple[] = [];

	begin(conversion: Conversion) {
		this.#conversion = conversion;
		// Both fields get the same empty array. That works because this class replaces these
		// arrays and doesn't change them in place.
		this.#chosen = this.#copies = [];
		this.purse.type = conversion.currency;
		this.rule.string = LangManager.getLang(conversion.rule);
		this.toy.path = conversion.icon;
		this.goBackButton.get("label", Label).string = LangManager.getLang(conversion.action);
		// The hero list and the grid node exclude each other: conversions that list heroes show
		// the former, the others the latter.
		this.heroes.node.active = !!conversion.listsHeroes;
		this.gridNode.active = !conversion.listsHeroes;
		if (conversion.listsHeroes) this.#listHeroes();
		this.#draw();
	}

	override onEnable() {
		for (const { changed } of [HeroPalaceControl, HeroListControl]) this.own(changed.watch(this.#draw));
	}

	clickSelectButton() {
		PanelManager.openHeroSelectPanel(this.#conversion.mode, this.#choose, this.#chosen);
	}

	clickAfter() {
		// The future altar has two uses. If the resulting hero is known, a tap shows its details;
		// if the conversion still needs copies, the tap opens their picker.
		const { after, copies } = this.#outcome ?? {};
		if (after) PanelManager.show("HeroDetailPanel", { dataHero: after });
		else if (copies) this.pickCopies();
	}

	pickCopies() {
		const keep = (heroes: HeroSimple[]) => {
			this.#copies = heroes;
			this.#draw();
		};
		const mode = this.#outcome?.copies;
		// Without a chosen hero, or for a conversion that takes no copies, there is no mode and
		// nothing opens.
		if (mode) PanelManager.openHeroSelectPanel(mode, keep, this.#copies);
	}

	clickGoBackButton() {
		const outcome = this.#outcome;
		if (outcome) outcome.confirm();
		else toast("当前没有选中英雄");
	}

	/**
	 * Computed anew on each access from the first chosen hero and the copies, so it can't be out
	 * of step with them. It is undefined while no hero is chosen.
	 */
	get #outcome() {
		const hero = this.#chosen.at(0);
		return hero && this.#conversion.outcome(hero, this.#copies);
	}

	#listHeroes() {
		this.heroes.open(this, {
			heroes: () => HeroListControl.dataArr.filter(this.#conversion.mode.lists).sort(cabinetOrder),
			draw: heroCells({
				mark: (cell, hero) => {
					markInUse(cell, hero);
					cell.selectKuang = true;
					cell.selected(hero.uuid === this.#chosen.at(0)?.uuid);
				},
				// If `unlocksFirst` returns true, it has dealt with the tap and the hero isn't
				// chosen.
				onTap: (hero, cell) => unlocksFirst(cell, hero) || this.#choose([hero]),
			}),
		});
	}

	readonly #choose = (heroes: HeroSimple[]) => {
		// Copies were picked for the previous hero, so they are dropped when another one is
		// chosen. Choosing the same hero again keeps them.
		if (heroes.at(0)?.uuid !== this.#chosen.at(0)?.uuid) this.#copies = [];
		this.#chosen = heroes;
		if (heroes.length > 0) this.#conversion.request(heroes[0]);
		this.#draw();
	};

	// After a rebirth, regression or replacement, the hero has other stars or is another one, so `current` removes it
	// from the page.
	readonly #draw = () => {
		// Both selections are cleaned up before `#outcome` is read below, because it is computed
		// from them. `current` gives an array of no or one record, so `flatMap` removes the heroes
		// that are gone and renews the others.
		this.#chosen = this.#chosen.flatMap(current).filter((hero) => !isInUse(hero));
		this.#copies = this.#copies.flatMap(current).filter(isFree);
		const hero = this.#chosen.at(0);
		const { price, after, notes, heroes = [], items = [], copies } = this.#outcome ?? {};
		this.present.show(hero, hero ? notes?.[0] : LangManager.getLang("点击选择英雄"));
		this.future.show(after, notes?.[1]);
		this.selectButton.active = !hero;
		this.copiesButton.active = !!copies;
		this.returns.show(heroes, items);
		// The price decides what the bottom of the page shows: with a price, the cost and the
		// action button; without one, the hint and the button for choosing.
		this.hint.active = this.btnChoose.active = !price;
		this.cost.node.active = this.goBackButton.active = !!price;
		this.cost.price = price;
		this.heroes.refresh();
	};
}
