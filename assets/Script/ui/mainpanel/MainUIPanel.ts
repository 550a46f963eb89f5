import { CombatType } from "../../configs/CombatType";
import { PanelId, ZIndexPanel } from "../../configs/PanelDefine";
import { Ticker } from "../../core/ticker/Ticker";
import { GameWorld } from "../../GameWorld";
import { Global } from "../../Global";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { NodeLooks } from "../../utils/NodeLooks";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { ScreenStack } from "../component/ScreenStack";
import { WindowEffect } from "../component/WindowEffect";
import { WeakGuideManage } from "../guide/WeakGuideManage";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { LoadingPanelNode } from "../loading/LoadingPanelNode";
import { BannerData } from "./BannerData";
import { CountdownData } from "./CountdownData";
import { DaohangPanel } from "./DaohangPanel";
import { MainCom } from "./MainCom";
import { picturesToPrefetch } from "./picturesToPrefetch";
import { SceneryCom } from "./SceneryCom";
import { TownData } from "./TownData";
import { tabs } from "./tabs";
import { YunyingData } from "./YunyingData";

const REACHED_TOWN = 2;
const WELFARE_DAY_LEVEL = 5;
const SWING_DELAY = 400;
/** The modes of `activeNodesEffect`: the main page appears, or disappears for the portrait page. */
const [COMES_BACK, MAKES_WAY] = [1, 2];

/** The town. Opens the navigation bar whenever it is shown. */
export class MainUIPanel extends Panel {
	declare static readonly instance: MainUIPanel;

	override preUrl = "Prefab/mainpanel/MainPre";
	override view = MainCom;
	override zIndexPanel = ZIndexPanel.uiLayer;
	override effectType = EffectType.none;
	override noRefetch = true;
	override isplaydefultMusic = false;
	override uilist = [{ url: "Prefab/mainpanel/daohangPre", type: "prefab" as const }];
	/** The visible page, or the one that is about to appear. */
	#page = TownData.page;

	/** The node with the portrait. A screen can hide it with "portrait" in `hides`. */
	get herolh() {
		return this.#scenery.herolh;
	}

	get #scenery() {
		return this.getonCompent(SceneryCom);
	}

	override onfrist() {
		Ticker.timer.timerLoop(1000, CountdownData, CountdownData.updataTime);
		this.on(WindowEffect.Event_OpenWindow, () => this.com.swingIn(SWING_DELAY));
		this.ui.on("scenery-loaded", this.#endLoading, this);
	}

	override onShow() {
		super.onShow();
		TownData.showMainPage();
		BannerData.turnTo(0);
		CountdownData.updataTime();
		this.watch(TownData.changed, () => this.#turnPage());
		this.watch(ScreenStack.changed, () => this.#followSight());
		this.watch(HeroListControl.changed, () => this.#prefetch());
		this.#scenery.retry();
		DaohangPanel.instance.open();
		MySoundManager.playCityMusic();
		// Close only the screens that were requested before the town. The town may have taken long to load, so the
		// player may have opened newer ones.
		for (const panel of ScreenStack.cancelLoading(ZIndexPanel.mapLayer, this.requestOrder)) panel.dismiss();
		NodeLooks.danmu_switch(false);
		if (this.#scenery.isLoaded) this.#endLoading();

		GameWorld.instance.isGameEnterOver = true;
		this.initsendmsg();
		GameWorld.instance.sendFps("zhucheng");
		WeakGuideManage.forceClose();
		this.after(500, () => {
			WeakGuideManage.init();
			this.watch(ScreenStack.changed, offerWelfareDay);
		});
	}

	override onLeave() {
		Ticker.timer.clear(this, this.#showPage);
		TownData.showMainPage();
		TownData.set({ isInFront: false });
	}

	private initsendmsg() {
		const isFirst = !TownData.fristMsg;
		TownData.fristMsg = true;
		if (isFirst) {
			Msg.CG_YUNYING_GROUP_LIST(PanelId.welfare);
			Msg.CG_CREATE_LOST_OSS(REACHED_TOWN);
			Msg.CG_FRIEND_BLACK_QUERY();
			Msg.CG_ROLE_COMBATHERO_QUERY(CombatType.mainLine);
		}
		// Request the times after a reconnect, too, because the countdowns may be hours old.
		if (!TownData.hasTimes) {
			TownData.hasTimes = true;
			Msg.CG_JJC_ACT_LIST();
			Msg.CG_UNION_WAR_TIME();
			Msg.CG_JJC_MIDDLE_ACT_LIST();
		}
		if (!isFirst) return;
		// Don't use `after`, which would cancel both timers if the town is shown again within that time.
		Ticker.timer.once(300, this, () => PanelManager.open(YunyingData.abspanelID));
		Ticker.timer.once(1000, this, () => Msg.CG_YUNYING_GROUP_LIST(PanelId.activities));
	}

	#endLoading() {
		if (!this.isOpened) return;
		// Repeat the animation, because the loading screen has covered it.
		if (LoadingPanelNode.instance.isOpened) this.com.swingIn(SWING_DELAY);
		LoadingPanelNode.instance.hideProgess();
		Ticker.timer.once(900, this.#scenery, this.#scenery.greet);
		this.#prefetch();
	}

	#prefetch() {
		const names = tabs.flatMap(({ screens }) => screens);
		if (this.#scenery.isLoaded) PanelManager.prefetch(names, picturesToPrefetch);
	}

	#followSight() {
		const isShown = !ScreenStack.hides("town");
		this.com.uiLayer.active = isShown;
		this.herolh.active = isShown && !ScreenStack.hides("portrait");
		const isCovered = Global.topuiLayer.children.some((node) => node instanceof Panel);
		const isInFront = isShown && !isCovered && this.#page === "main";
		if (isInFront !== TownData.isInFront) TownData.set({ isInFront });
	}

	#turnPage() {
		if (TownData.page === this.#page) return;
		this.#page = TownData.page;
		this.#followSight();
		if (this.#page === "portrait") {
			MySoundManager.playUISound("desktop");
			this.activeNodesEffect(MAKES_WAY);
			this.com.swingOut();
			const { outTime } = this.getonCompent(WindowEffect);
			Ticker.timer.once(outTime * WindowEffect.playSpeed + 50, this, this.#showPage);
		} else {
			Ticker.timer.clear(this, this.#showPage);
			MySoundManager.playUISound("main");
			this.#showPage();
			this.activeNodesEffect(COMES_BACK);
			this.com.swingIn(0);
		}
	}

	#showPage() {
		const isMain = this.#page === "main";
		this.com.mianPanel.active = isMain;
		this.com.lihuiPanel.active = !isMain;
		this.hideNow(isMain ? [] : ["head", "money"]);
	}
}

function offerWelfareDay() {
	const hasFinale = !PanelManager.isGone("wangzheFinishPanel");
	if (!TownData.isInFront || !(ScreenStack.canShowPopup || hasFinale)) return;
	const isDue = TownData.isShowWelfareDay && Hero.roleBase.lv >= WELFARE_DAY_LEVEL;
	TownData.isShowWelfareDay = false;
	if (!isDue) return;
	if (hasFinale) PanelManager.preset("wangzheFinishPanel", { huodongri_data: true });
	else PanelManager.openWelfareDayPanel();
}
