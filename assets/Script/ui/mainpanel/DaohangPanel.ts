import { Stage, Timer } from "#engine";
import { Comopen } from "../../Comopen";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { DebugUtils } from "../../core/debug/DebugUtils";
import { Tap } from "../../core/Tap";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { NodeLooks } from "../../utils/NodeLooks";
import { AbyssData } from "../abyss/AbyssData";
import { BattleData } from "../battle/BattleData";
import { modeOf } from "../battle/modes";
import { Panel } from "../component/Panel";
import { loadFailure } from "../component/PanelLogic";
import { type Moment, ScreenStack } from "../component/ScreenStack";
import { guideManage } from "../guide/guideManage";
import { toast } from "../Tips/toast";
import { DotData } from "./DotData";
import { daohangCom } from "./daohangCom";
import { EditionCom } from "./EditionCom";
import { TOWN_TAB, TownData } from "./TownData";
import { SORTIE_TAB, type Tab, tabs } from "./tabs";

/**
 * In milliseconds. The tabs ignore taps for this long after a window has closed, because a player who taps several
 * times to close the window may hit a tab.
 */
const TAP_PAUSE = 400;

/** The navigation bar. It lies over the screens and lets touches through its empty parts. */
export class DaohangPanel extends Panel {
	declare static readonly instance: DaohangPanel;

	override preUrl = "Prefab/mainpanel/daohangPre";
	override view = daohangCom;
	override zIndexPanel = ZIndexPanel.dialogLayer;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;
	override staysOpen = true;
	/**
	 * Set while another tab's screen loads. The old screens stay until it is visible, so that the town doesn't appear
	 * in between.
	 */
	#change?: { from: number; to: Tab; leaving: Panel[]; moment: Moment };

	override onfrist() {
		DebugUtils.addToWindow(Stage.scene, "场景");
		for (const index of tabs.keys()) {
			const button = this.com.buttonOf(index + 1);
			const turn = () => this.opendaohangPanel(index + 1);
			button.on("touchend", () => Tap.run(button, turn, { isQuick: true }));
		}
		this.com.WordLv.on("touchend", () => PanelManager.show("WordLvTipPanel"));
		this.com.btnJWSYBuff.on("touchend", this.onBtnJWSYBuff, this);
	}

	override onShow() {
		super.onShow();
		this.y = 0;
		this.active = true;
		this.#change = undefined;
		this.com.placeSun(TOWN_TAB);
		this.com.setTabSpineplay(SORTIE_TAB);
		TownData.set({ selectBtn: TOWN_TAB });
		DotData.showHongDian();
		DotData.showYunYingHongDian();
		this.watch(ScreenStack.changed, () => {
			this.ui.active = !ScreenStack.hides("bar");
			this.#finishChange();
		});
		this.own(ScreenStack.changed.watch(() => this.#followLinks()));
		// Select the tab of the visible screen, because a screen may have opened before the bar.
		ScreenStack.changed.emit();
		this.own(loadFailure.watch(() => this.#giveUpChange()));
		this.getonCompent(EditionCom).updataQ5Shop();
		guideManage.next();
	}

	/** Switches to the tab with this number, from 1, unless the tab's system is locked. */
	openSelectBtn(number = TOWN_TAB) {
		const { system, screens, next } = tabs[number - 1];
		if (number === SORTIE_TAB) guideManage.isfistLogin = false;
		if (system && !RoleSystemDefiine.isOpen(system)) return;
		// Register the request now, because the tab's screen only opens after an animation. Otherwise, a screen that
		// was requested earlier could still open in between.
		ScreenStack.requested(screens[0]);
		this.com.setTabSpineplay(number);
		const moment = ScreenStack.now();
		const change = Tap.bind(() => {
			if (ScreenStack.isSuperseded(this.name, moment)) this.com.placeSun(TownData.selectBtn || TOWN_TAB);
			else this.#changeTabPanel(number);
		});
		this.com.moveSun(number, change);
		PanelManager.fetch(next?.() ?? screens[0]);
	}

	openchengzhen() {
		if (TownData.page === "portrait") TownData.showMainPage();
		else this.#changeTabPanel(TOWN_TAB);
	}

	openchujiPanel() {
		this.#changeTabPanel(SORTIE_TAB);
		this.com.placeSun(TownData.selectBtn || TOWN_TAB);
	}

	onBtnJWSYBuff() {
		PanelManager.show("JWSYBuffPanel");
	}

	private opendaohangPanel(number: number) {
		if (Timer.currentTime - ScreenStack.windowClosedAt < TAP_PAUSE) return;
		// Another tap must not restart the animation, or the screen would only open after the last one.
		if (this.com.isSunMovingTo(number)) return;
		if (number === TownData.selectBtn && PanelManager.isOpened("CombatMainPanel")) return;
		PanelManager.setIfLoaded("CombatMainPanel", { lastPanel: null });
		if (guideManage.isNovice && PanelManager.isOpened("BattleRtPanel")) toast("尚未通过新手指引");
		else this.openSelectBtn(number);
	}

	#changeTabPanel(number: number) {
		const tab = tabs[number - 1];
		AbyssData.set({ isBattle: false });
		// The sortie tab needs the map, so it doesn't cancel a map that is loading.
		const onStage = ScreenStack.cancelLoading(number === SORTIE_TAB ? ZIndexPanel.topuiLayer : ZIndexPanel.mapLayer);
		const leaving = onStage.filter((panel) => panel.zIndexPanel >= ZIndexPanel.topuiLayer);
		TownData.showMainPage();
		NodeLooks.danmu_switch(false);
		const moment = ScreenStack.now();
		tab.open();
		this.#change = { from: this.#change?.from ?? TownData.selectBtn, to: tab, leaving, moment };
		TownData.set({ selectBtn: number });
		this.#finishChange();
	}

	/**
	 * Selects the tab that belongs to the visible screen. Needed when a link or a back button has changed the screen.
	 */
	#followLinks() {
		if (this.#change) return;
		const tabOf = (panel: Panel) =>
			1 +
			tabs.findIndex(({ screens, inner = [] }) =>
				[screens[0], ...inner].some((name) => PanelManager.peek(name) === panel),
			);
		// If no screen of a tab is open, select the tab on which the current battle is marked. Arena battles are marked
		// in the town, so they don't change the selected tab.
		const area = modeOf(BattleData.type).badge;
		const battleTab = 1 + tabs.findIndex(({ badge }) => badge && badge === area);
		const screenTab = ScreenStack.openPanels.map(tabOf).findLast((tab) => tab > TOWN_TAB);
		const number = ScreenStack.isTownInFront ? TOWN_TAB : (screenTab ?? battleTab);
		if (!number || number === TownData.selectBtn) return;
		TownData.set({ selectBtn: number });
		this.com.placeSun(number);
	}

	/** If the tab's screen has failed to load or was cancelled, selects the tab whose screen the player still sees. */
	#giveUpChange() {
		if (!this.#change?.to.screens.every((name) => PanelManager.isGone(name))) return;
		const { from, leaving } = this.#change;
		this.#change = undefined;
		if (leaving.some((screen) => screen.isOpened)) {
			TownData.set({ selectBtn: from });
			this.com.placeSun(from);
		} else if (!PanelManager.isOpened("MainUIPanel")) Comopen.isShowMainpanel(true);
		this.#followLinks();
	}

	#finishChange() {
		if (!this.#change) return;
		const { to, leaving, moment } = this.#change;
		const arrived = to.screens.map((name): Panel | undefined => PanelManager.peek(name));
		if (!arrived.some((screen) => screen?.isOpened)) {
			const isCancelled = ScreenStack.isCancelled(
				{ zIndexPanel: ZIndexPanel.topuiLayer, staysOpen: false },
				moment.order,
			);
			if (isCancelled || to.screens.every((name) => ScreenStack.isSuperseded(name, moment))) this.#giveUpChange();
			return;
		}
		this.#change = undefined;
		for (const screen of leaving) if (!arrived.includes(screen)) screen.dismiss();
		if (to === tabs[SORTIE_TAB - 1]) return;
		Comopen.clearGuajiMap();
		Comopen.clearbattleMap();
	}
}
