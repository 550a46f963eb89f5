import { byKeys } from "../../core/byKeys";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import type { HeroSimple } from "../../net/NetData";
import { Panel } from "../component/Panel";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { HeroControl, HeroRequests } from "./HeroControl";
import { HeroPanelCom } from "./HeroPanelCom";
import { heroTabs } from "./heroTabs";

/** One hero: its portrait, between those of its neighbours, and the tabs on which it grows. */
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
	/** View mode: the portrait alone, upright or turned. */
	isSee = false;
	isHeng = false;
	/** The uuids of the swipe list. Its order is that of the opening, so a hero that grows keeps its neighbours. */
	#order: string[] = [];
	/** The hero that has been asked about. */
	#asked?: HeroSimple;

	override onShow() {
		super.onShow();
		const { campType } = HeroListControl;
		const listed = HeroListControl.onHeroSortByHeroDataArr().filter(({ camp }) => campType === 0 || camp === campType);
		this.#order = listed.map(({ uuid }) => uuid);
		this.#asked = undefined;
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
		// Answers that are still on their way must open no window.
		HeroControl.choose({ index: 0 });
	}

	back() {
		if (this.isSee) return this.#view(false);
		this.close();
		PanelManager.openHeroList();
	}

	/** The swipe has brought this neighbour to the middle. */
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
		if (hero.uuid !== this.#asked?.uuid || hero.id !== this.#asked.id) this.#request(hero);
		const list = this.#order.flatMap((uuid) => bag.get(uuid) ?? []);
		const at = list.indexOf(hero);
		this.com.show(hero);
		this.com.heroBodyBox.show(list[at - 1], hero, at < 0 ? undefined : list[at + 1]);
	};

	/** A star may use up the very hero that the player has swiped to before the answer. */
	#nearestIn(bag: Map<string, HeroSimple>) {
		const at = this.#order.indexOf(this.#asked?.uuid ?? "");
		if (at < 0) return undefined;
		const nearestFirst = [...this.#order.keys()].sort(byKeys((place) => Math.abs(place - at)));
		return nearestFirst.map((place) => bag.get(this.#order[place])).find(Boolean);
	}

	#request(hero: HeroSimple) {
		const tab = heroTabs(this.com.peiyangBox).find(({ id, hidden }) => id === this.menuType && !hidden);
		HeroControl.choose(hero);
		HeroRequests.CG_HERO_BAG_STATIC();
		HeroRequests.CG_HERO_BAG_DYNAMIC();
		// At the opening the tab strip asks by itself.
		if (this.#asked) tab?.request?.();
		this.#asked = hero;
	}
}
