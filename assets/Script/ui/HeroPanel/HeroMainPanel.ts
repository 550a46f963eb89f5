import { byKeys } from "../../core/byKeys";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { Panel } from "../component/Panel";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroControl, HeroRequests } from "./HeroControl";
import { HeroPanelCom } from "./HeroPanelCom";
import { heroTabs } from "./heroTabs";

/** The screen of one hero: its portrait between those of its neighbours, and tabs such as training and equipment. */
export class HeroMainPanel extends Panel {
	override preUrl = "Prefab/HeroPanel/HeroMainPre";
	override view = HeroPanelCom;
	override hides: Panel["hides"] = ["head", "money"];
	override musicwindows = "heroIn" as const;
	override preloadAnyList: Panel["preloadAnyList"] = ["zhuangbeiBox", "shengxingBox", "zhanyiBox"].map((box) => ({
		url: `Prefab/HeroPanel/${box}`,
		type: "prefab",
	}));
	menuType = 1;
	/**
	 * `isSee` is the view mode, which hides the texts and tabs around the portrait. `isHeng` means that the portrait is
	 * turned by 90 degrees.
	 */
	isSee = false;
	isHeng = false;
	/**
	 * The uuids of the heroes to swipe through. The order stays the same while the screen is open, even if a hero
	 * grows.
	 */
	#order: string[] = [];
	/** The hero whose data has been requested. */
	#requested?: HeroSimple;

	override onShow() {
		super.onShow();
		const { campType } = HeroListControl;
		const listed = HeroListControl.onHeroSortByHeroDataArr().filter(({ camp }) => campType === 0 || camp === campType);
		this.#order = listed.map(({ uuid }) => uuid);
		this.#requested = undefined;
		this.#view(false);
		for (const { changed } of [HeroControl, HeroListControl]) this.watch(changed, this.#draw);
		this.com.HeroTabBox.open(this, {
			tabs: () => heroTabs(this.com.peiyangBox),
			changed: [HeroControl.changed, HeroListControl.changed],
			first: this.menuType,
			onChosen: ({ id, ground }) => {
				if (id !== this.menuType) MySoundManager.playUISound("page");
				this.menuType = id;
				this.com.imgBg.path = `image/cn/HeroPanel/yx_img_${ground}`;
			},
		});
	}

	override onLeave() {
		this.#view(false);
		// Reset the shown hero, so that late answers about its upgrades and stars open no window.
		HeroControl.choose({ index: 0 });
	}

	back() {
		if (this.isSee) return this.#view(false);
		this.close();
		PanelManager.openHeroList();
	}

	/** Called when the player has moved on to this hero, by swiping or with an arrow button. */
	stepTo(hero: HeroSimple) {
		HeroControl.choose(hero);
		this.#draw();
	}

	btnChaKan() {
		this.#view(true);
	}

	xuanzuanclick() {
		this.#view(true, !this.isHeng);
	}

	#view(isSee: boolean, isHeng = false) {
		Object.assign(this, { isSee, isHeng });
		this.hideNow(isSee ? ["bar"] : undefined);
		this.com.showView(isSee, isHeng);
	}

	readonly #draw = () => {
		const bag = new Map(HeroListControl.dataArr.map((own) => [own.uuid, own]));
		const hero = HeroControl.dataHero ?? this.#nearestIn(bag);
		if (!hero) return this.close();
		if (hero.uuid !== this.#requested?.uuid || hero.id !== this.#requested.id) this.#request(hero);
		const list = this.#order.flatMap((uuid) => bag.get(uuid) ?? []);
		const at = list.indexOf(hero);
		this.com.show(hero);
		this.com.heroBodyBox.show(list[at - 1], hero, at < 0 ? undefined : list[at + 1]);
	};

	/**
	 * Called when the shown hero no longer exists, for example because another hero's new star has used it up. Returns
	 * the remaining hero that is closest to it in `#order`.
	 */
	#nearestIn(bag: Map<string, HeroSimple>) {
		const at = this.#order.indexOf(this.#requested?.uuid ?? "");
		if (at < 0) return undefined;
		const nearestFirst = [...this.#order.keys()].sort(byKeys((place) => Math.abs(place - at)));
		return nearestFirst.map((place) => bag.get(this.#order[place])).find(Boolean);
	}

	#request(hero: HeroSimple) {
		const tab = heroTabs(this.com.peiyangBox).find(({ id, hidden }) => id === this.menuType && !hidden);
		HeroControl.choose(hero);
		HeroRequests.CG_HERO_BAG_STATIC();
		HeroRequests.CG_HERO_BAG_DYNAMIC();
		// Don't send the tab's request for the first hero, because the tab strip sends it when the screen opens.
		if (this.#requested) tab?.request?.();
		this.#requested = hero;
	}
}
