import { Assets, Button, Label, Node, PageView, Sprite, type TimerLite, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { guideManage } from "../guide/guideManage";
import { type Banner, BannerData, HERO_BANNER } from "./BannerData";
import { TownData } from "./TownData";

const TURN_EVERY = 6000;
const TURN_SECONDS = 0.35;

/** Shows the banners of events one after the other. */
export class BannerCom extends View({ bannerPg: PageView, nodeAbsUpAct: Node, txtHeroName: Label, hongdian: Node }) {
	#images = "";
	#loop?: TimerLite;
	#isAutomatic = false;

	override onEnable() {
		this.watch(BannerData.changed, () => this.#draw());
		for (const { changed } of [guideManage, TownData]) this.watch(changed, () => this.#turnTo(this.#pointedAt));
		// Restart the timer at each touch, so that the page doesn't turn just when the player taps it.
		this.listen(this.node, "touchstart", this.#restart, true);
		this.#restart();
	}

	turned(index: number) {
		if (!this.#isAutomatic) this.#restart();
		this.#isAutomatic = false;
		BannerData.turnTo(index);
	}

	#draw() {
		const { bannerlist, bannerIndex, nowBan, isRed } = BannerData;
		const images = bannerlist.map(({ image }) => image).join();
		if (images !== this.#images) {
			this.#images = images;
			this.bannerPg.content.destroyAllChildren();
			for (const [index, banner] of bannerlist.entries()) this.bannerPg.addPage(pageOf(banner, index));
			this.#restart();
		}
		if (this.bannerPg.pageIndex !== bannerIndex && !this.bannerPg.isScrolling)
			this.bannerPg.scrollToPage(bannerIndex, 0);
		this.hongdian.active = isRed;
		this.nodeAbsUpAct.active = nowBan?.icon === HERO_BANNER && !!nowBan.heroName;
		this.txtHeroName.string = LangManager.getLang(nowBan?.heroName ?? "");
	}

	#restart() {
		this.#loop?.stop();
		if (BannerData.bannerlist.length > 1) this.#loop = this.every(TURN_EVERY, () => this.#changeBanner());
	}

	get #pointedAt() {
		const [, , path] = guideManage.behavior;
		return BannerData.bannerlist.findIndex((banner) => nameOf(banner) === path);
	}

	#changeBanner() {
		const { bannerlist, bannerIndex } = BannerData;
		this.#turnTo(this.#pointedAt < 0 ? (bannerIndex + 1) % bannerlist.length : this.#pointedAt);
	}

	#turnTo(index: number) {
		if (index < 0 || index === BannerData.bannerIndex) return;
		if (this.bannerPg.isScrolling || !TownData.isInFront) return;
		this.#isAutomatic = true;
		this.bannerPg.scrollToPage(index, TURN_SECONDS);
	}
}

/** Returns the path of a banner's picture. If the language has none, it is the Chinese one. */
function pictureOf(image: number) {
	const path = LangManager.getPath(`banner/${image}`);
	return Assets.has(path, "picture") ? path : `image/${LangManager.CN}/banner/${image}`;
}

/** Returns the name of a banner's page. The guide uses this name to point at the banner. */
const nameOf = ({ panelID }: Banner) => `banner${panelID}`;

function pageOf(banner: Banner, index: number) {
	const { image } = banner;
	const page = new Node(nameOf(banner));
	page.box = { width: 292, height: 115 };
	page.addComponent(Sprite, { sizeMode: "stretch", path: image ? pictureOf(image) : "" });
	page.addComponent(Button);
	page.on("click", () => {
		BannerData.turnTo(index);
		PanelManager.open(BannerData.bannerlist[index].panelID);
	});
	return page;
}
