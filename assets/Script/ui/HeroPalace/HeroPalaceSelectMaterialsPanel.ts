/*
 * Shows the heroes that the current `PickMode` lists and hands the selected ones to `onChosen`.
 * `mode`, `chosen` and `onChosen` have to be set before `onShow`, which builds the list from them.
 * A tap goes through `#touch`, which checks it against the mode, to `#choose`, which renews the
 * records and updates the labels and the list. Nothing is reported until `select` is called.
 */
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import type { HeroGrid } from "../grid/HeroGrid";
import { heroCells } from "../HeroListPanel/HeroListCom";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { toast } from "../Tips/toast";
import { HeroPalaceControl } from "./HeroPalaceControl";
import { HeroPalaceSelectMaterialsPanelCom } from "./HeroPalaceSelectMaterialsPanelCom";
import { markInUse, unlocksFirst } from "./heroesInUse";
import { isAmong, isSameHero, type PickMode, pickModes, pickOrder, withHero } from "./PickRules";

/** The window in which the player picks heroes. Many screens open it. */
export class HeroPalaceSelectMaterialsPanel extends TipsPanel {
	override preUrl = "Prefab/HeroPalace/HeroPaleceSelectMaterialsPre";
	override view = HeroPalaceSelectMaterialsPanelCom;
	mode: PickMode = pickModes.rebirth();
	chosen: readonly HeroSimple[] = [];
	onChosen?: (heroes: HeroSimple[]) => void;

	override onShow() {
		super.onShow();
		const { com, mode } = this;
		com.title.string = LangManager.getLang(mode.title);
		com.tips.string = LangManager.getLang(mode.tip ?? "");
		com.tips.node.active = !!mode.tip;
		com.addHeroBtn.active = !!mode.adds;
		// This counter out of 1 is only for modes that pick a single hero. The others show their
		// count in the label that `#choose` writes.
		com.countLabel.node.active = mode.count === undefined;
		if (mode.adds) HeroPalaceControl.CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID(0, mode.adds.camp, mode.adds.star);

		// Keep the order that the heroes have when the window opens. Otherwise, selected heroes would move to the
		// front.
		const places = new Map(this.#listed.sort(pickOrder(mode, this.chosen)).map(({ uuid }, place) => [uuid, place]));
		// Heroes that enter the bag while the window is open go to the end. If 12 heroes got the
		// places 0 to 11, a newcomer gets 12.
		const placeOf = ({ uuid }: HeroSimple) => places.get(uuid) ?? places.size;
		// Choosing the same heroes again drops those that have left the list and renews the
		// records of the rest.
		this.watch(HeroListControl.changed, () => this.#choose(this.chosen));
		com.heroes.open(this, {
			heroes: () => this.#listed.sort((a, b) => placeOf(a) - placeOf(b)),
			draw: heroCells({ mark: (cell, hero) => this.#mark(cell, hero), onTap: (hero, cell) => this.#touch(hero, cell) }),
		});
		com.heroes.list.scrollTo(0);
	}

	override onLeave() {
		this.chosen = [];
		this.onChosen = undefined;
	}

	select() {
		// The callback gets a copy, and gets it before `close`, since `onLeave` clears both the
		// selection and the callback.
		this.onChosen?.([...this.chosen]);
		this.close();
	}

	addHero() {
		// The fragment is undefined until the server has answered the request from `onShow`; until
		// then, the button does nothing.
		if (HeroPalaceControl.heroItem) PanelManager.openTujingPanel(HeroPalaceControl.heroItem);
	}

	/**
	 * `filter` makes a new array each time, so callers can sort the result without reordering the
	 * bag.
	 */
	get #listed() {
		return HeroListControl.dataArr.filter(this.mode.lists);
	}

	#mark(cell: HeroGrid, hero: HeroSimple) {
		cell.selectKuang = this.mode.count === undefined;
		markInUse(cell, hero);
		// Has to follow `markInUse`, so that the lock is hidden in modes where locked heroes can
		// be picked directly.
		if (this.mode.skipsUnlock) cell.gridCom.lock(false);
		cell.setJiBan(!!this.mode.marksBonds && HeroListControl.getIsJiBan(hero));
		cell.selected(isAmong(hero, this.chosen));
	}

	#touch(hero: HeroSimple, cell: HeroGrid) {
		// A second tap deselects, without the checks for adding.
		if (isAmong(hero, this.chosen)) return this.#choose(this.chosen.filter((other) => !isSameHero(hero, other)));
		if (!this.mode.skipsUnlock && unlocksFirst(cell, hero)) return;
		// A string is the reason for a refusal, and an array is the whole new selection. Without a
		// `count`, the array is just the tapped hero, which thus replaces the previous one. With a
		// count of 2 and two heroes chosen, a third is refused.
		const choice = withHero(this.mode, this.chosen, hero);
		if (typeof choice === "string") toast(choice);
		else this.#choose(choice);
	}

	/** Selects those of the heroes that are still listed, with their current records from the bag. */
	#choose(heroes: readonly HeroSimple[]) {
		const { com, mode } = this;
		const listed = this.#listed;
		// A hero that is no longer listed yields an empty array, which `flatMap` removes.
		this.chosen = heroes.flatMap((hero) => listed.find((own) => isSameHero(own, hero)) ?? []);
		const { length } = this.chosen;
		com.countLabel.string = `${length}/1`;
		// With a count of 3 and two heroes chosen, the label ends in (2/3).
		com.selectLabel.string =
			mode.count === undefined
				? LangManager.getLang("选择")
				: LangManager.getLangArg("选择({1}/{2})", [length, mode.count]);
		com.heroes.refresh();
	}
}
