import { Node, Skeleton, Sprite, Timer, Tween, View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { System } from "../../configs/SystemDefine";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Hero } from "../../role/Hero";
import { BattleData } from "../battle/BattleData";
import { isMarked } from "../battle/modes";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { ScreenStack } from "../component/ScreenStack";
import { BannerData } from "./BannerData";
import { DotData } from "./DotData";
import { drawLock } from "./drawLock";
import { hidesPurchases } from "./EditionCom";
import { heroHeadCom } from "./heroHeadCom";
import { TownData } from "./TownData";
import { SORTIE_TAB, tabs } from "./tabs";

const SUN = { down: -125, time: 120, degreesASecond: 8 };
const WORLD_LEVEL_FROM = 60;
const MIN_FPS = 50;
const PALE = 130;
const SWAYS = "idle";
/** The bar shows a "new" mark after one of these game modes has been unlocked. */
const ANNOUNCED = [System.trial, System.abyss, System.relic];
/**
 * Returns the x coordinates of the diamonds and the gold. A mini-game container keeps the upper right corner for its
 * own buttons.
 */
const countersAt = () => (Global.isMinGame ? [420, 225] : [521, 319]);

/** Draws the navigation bar. */
export class daohangCom extends View({
	taiyang: Node,
	yangguang: Node,
	MXOpenAnim: Node,
	WordLv: Node,
	btnJWSYBuff: Node,
	heroHead: heroHeadCom,
	moneyBox: Node,
	zuanshi: MoneyItem,
	tongqian: MoneyItem,
}) {
	/** The tab that `moveSun` was last called with. */
	#sunTarget?: number;

	/** The node of the selected tab, or of the first one if none is selected. */
	get selectBtn() {
		return this.node.get(tabs[Math.max(0, TownData.selectBtn - 1)].image);
	}

	buttonOf(tab: number) {
		return this.node.get(`btn${tab}`);
	}

	override onLoad() {
		const [diamonds, gold] = countersAt();
		this.zuanshi.setType(ItemId.diamonds);
		this.zuanshi.node.setBox({ x: diamonds });
		this.tongqian.setType(ItemId.gold);
		this.tongqian.node.setBox({ x: gold });
		this.WordLv.setBox({ x: gold - 125 });
	}

	override onEnable() {
		for (const { changed } of [TownData, RoleSystemDefiine, Hero, BattleData]) this.watch(changed, this.#drawTabs);
		this.watch(BattleData.changed, this.#calmDown);
		for (const { changed } of [DotData, BannerData]) this.watch(changed, this.#drawDots);
		this.watch(ScreenStack.changed, () => {
			this.heroHead.show(!ScreenStack.hides("head"));
			this.moneyBox.active = !ScreenStack.hides("money");
			this.zuanshi.node.active = !hidesPurchases();
		});
	}

	override update(seconds: number) {
		if (!BattleData.shown) this.taiyang.angle = (this.taiyang.angle - SUN.degreesASecond * seconds) % 360;
	}

	/** Puts the sun, which marks the selected tab, behind a tab at once. Does nothing while the sun is moving. */
	placeSun(tab: number) {
		if (Tween.isAnimating(this.taiyang, "y")) return;
		this.#turnSunTo(tab);
		this.taiyang.y = 0;
	}

	/** Lowers the sun and raises it behind another tab, then calls `risen`. Cancels a move that hasn't ended. */
	moveSun(tab: number, risen?: () => void) {
		this.#sunTarget = tab;
		const rise = () => {
			this.#turnSunTo(tab);
			Tween.to(this.taiyang, { y: 0 }, SUN.time, "backOut", risen);
		};
		Tween.to(this.taiyang, { y: SUN.down }, SUN.time, "backIn", rise, 0, true);
		const { taiyang } = this;
		Tap.track({
			get isPending() {
				return Tween.isAnimating(taiyang, "y");
			},
		});
	}

	isSunMovingTo(tab: number) {
		return tab === this.#sunTarget && Tween.isAnimating(this.taiyang, "y");
	}

	/**
	 * Plays the animation of the tab's picture once, unless the frame rate is low. Outside of battles, the picture of
	 * the sortie tab then keeps moving.
	 */
	setTabSpineplay(tab: number) {
		if (Timer.fps < MIN_FPS) return;
		const toy = this.#toyOf(tab);
		toy.setCompleteListener(() => this.#animate(tab, tab === SORTIE_TAB && !BattleData.shown));
		toy.whenLoaded(() => {
			this.#animate(tab, true);
			toy.play("hit", false, tab === SORTIE_TAB ? SWAYS : "");
		});
	}

	#toyOf(tab: number) {
		return this.node.get(`sp${tab}`, Skeleton);
	}

	/** Shows either the tab's animated picture or its still one. */
	#animate(tab: number, isOn: boolean) {
		this.#toyOf(tab).node.active = isOn;
		this.node.get(`spimg${tab}`, Sprite).enabled = !isOn;
	}

	/** Dims the tabs while the player watches a battle, so that they don't distract him. */
	readonly #calmDown = () => {
		const isWatching = !!BattleData.shown;
		for (const name of ["IconTs", "cm_icon_ChuJi", "sun"]) this.node.get(name).opacity = isWatching ? PALE : 255;
		this.yangguang.active = !isWatching;
		if (this.#toyOf(SORTIE_TAB).animation === SWAYS) this.#animate(SORTIE_TAB, !isWatching);
	};

	#turnSunTo(tab: number) {
		this.taiyang.x = this.yangguang.x = this.buttonOf(tab).x;
		// Enlarge the sun behind the sortie tab, because this tab is larger and would cover it.
		this.taiyang.scale = tab === SORTIE_TAB ? 1.6 : 1;
	}

	readonly #drawTabs = () => {
		for (const [index, { image, system, badge }] of tabs.entries()) {
			const node = this.node.get(image);
			const isSelected = index + 1 === TownData.selectBtn;
			node.getOrAddComponent(Sprite).path = `image/com/mainpanel/caidan${isSelected ? 1 : ""}`;
			node.get("dt1").color = isSelected ? "#fffefb" : "#f5e5b8";
			drawLock(node, system);
			if (badge) this.node.get(badge).active = isMarked(badge) && !isSelected;
		}
		const announced = ANNOUNCED.map((id) => RoleSystemDefiine.getRolesystem(id));
		this.MXOpenAnim.active = announced.every(Boolean) && announced.some((system) => system?.touch);
		this.WordLv.active = TownData.isInFront && Hero.roleBase.lv >= WORLD_LEVEL_FROM;
		this.btnJWSYBuff.active = TownData.isJWSYBuffShown;
	};

	readonly #drawDots = () => {
		for (const [path, isLit] of DotData.onBar) this.node.get(path).active = isLit;
		this.node.get("cm_tab_ChengZhen1/hongdian").active = DotData.isCityLit;
	};
}
