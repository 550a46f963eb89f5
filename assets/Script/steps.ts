import { Engine, type Node, Sheet } from "#engine";
import { Comopen } from "./Comopen";
import { DebugUtils } from "./core/debug/DebugUtils";
import { PagedAnswer } from "./core/PagedAnswer";
import { Queries } from "./core/Queries";
import { Ticker } from "./core/ticker/Ticker";
import type { Step } from "./GameWorld";
import { Global } from "./Global";
import { battles } from "./manager/gates";
import { MySoundManager } from "./manager/MySoundManager";
import { PanelManager } from "./manager/PanelManager";
import { StageManager } from "./manager/StageManager";
import { showQueuedPopups } from "./manager/showQueuedPopups";
import { TipLogic } from "./manager/TipLogic";
import { UIManager } from "./manager/UIManager";
import { Msg } from "./net/Msg";
import { ChannelSdk } from "./sdk/ChannelSdk";
import { client } from "./sdk/client";
import { AbyssData } from "./ui/abyss/AbyssData";
import { BattleData } from "./ui/battle/BattleData";
import { CombatManager } from "./ui/battle/CombatManager";
import type { Panel } from "./ui/component/Panel";
import { ScreenStack } from "./ui/component/ScreenStack";
import { PageData } from "./ui/event/PageData";
import { CombatJiBanControl } from "./ui/formation/CombatJiBanControl";
import { HeroUnlock } from "./ui/grid/HeroUnlock";
import { guideManage } from "./ui/guide/guideManage";
import { loadingProgressPanel } from "./ui/loading/loadingProgressPanel";
import { TownData } from "./ui/mainpanel/TownData";
import { screens } from "./ui/screens";
import { AlertManege } from "./ui/Tips/AlertManege";
import { CenterBroadcast } from "./ui/Tips/CenterBroadcast";
import { showTapSpinners } from "./ui/Tips/tapSpinner";
import { toast } from "./ui/Tips/toast";
import { yjtTreasureManage } from "./ui/yjTreasure/yjtTreasureManage";
import { CodeUtils } from "./utils/CodeUtils";
import { Debug } from "./utils/Debug";

function isShowMainpanel(show: boolean) {
	if (!show) PanelManager.peek("MainUIPanel")?.directClose();
	// With order 0, the town opens behind all other screens and closes none.
	else if (ScreenStack.isTownInFront && !BattleData.shown)
		PanelManager.with("MainUIPanel", (town) => ScreenStack.asOf(town, { order: 0, touch: 0 }, () => town.open()));
}

function clearBuzhen() {
	PanelManager.peek("CombatMainPanel")?.directClose();
	CombatJiBanControl.unanswered = 0;
}

function clearGuajiMap() {
	for (const name of ["guajiPanel", "guajiMapPanel"] as const) {
		// `dismiss` closes the panel at once, without the exit effect. `close` then only cancels an opening that is
		// still loading.
		PanelManager.peek(name)?.dismiss();
		PanelManager.close(name);
	}
}

function refetchWhenVisible() {
	const holds = (panel: Panel, place: string | Node) =>
		typeof place === "string" ? panel.requestName === place : place.activeInHierarchy && place.isBelow(panel);
	Queries.isVisible = (place) => ScreenStack.visiblePanels.some((panel) => !panel.noRefetch && holds(panel, place));
	ScreenStack.changed.watch(Queries.refetchStale);
	// While the page was hidden, no frames ran, and the data of its screens may have become stale.
	Engine.on("show", Queries.refetchAll);
}

/**
 * Run once, after the common assets have loaded and before the login. Add a row for a feature that must be initialised.
 */
export const startSteps: Step[] = [
	[0, "screens", () => PanelManager.use(screens, ["MainUIPanel", "DaohangPanel"])],
	[1, "debug hooks", DebugUtils.$init],
	[1, "debug switch", () => DebugUtils.addToWindow(Debug.setDebug, "setDebug")],
	[1, "editor from the console", () => DebugUtils.addToWindow(PanelManager.openBuzhen, "openBuzhen")],
	[2, "touch effect", StageManager.init],
	[5, "idle pictures", () => (Sheet.maxIdleTime = Global.uiAutogcTime * 1000)],
	[10, "channel's toasts", () => (client.toast = CenterBroadcast.show)],
	[10, "long texts", () => Msg.use({ onOversize: () => toast("内容太长了") })],
	[20, "main screen's switch", () => Comopen.use({ isShowMainpanel })],
	[30, "guide", () => guideManage.init(PanelManager)],
	[35, "battles", CombatManager.install],
	[35, "relics", () => (battles.continueRelics = yjtTreasureManage.battleEnd)],
	[36, "idle stage", () => Comopen.use({ clearGuajiMap })],
	[37, "pop-ups", showQueuedPopups],
	[37, "refetching", refetchWhenVisible],
	[40, "item tips", TipLogic.init],
	[50, "loading ring", () => Comopen.use({ showLoading: loadingProgressPanel.showLoading })],
	[50, "tap spinners", showTapSpinners],
	[200, "text fades and pooled cells", CodeUtils.resetNodes],
];

/**
 * Run before each reconnect. Battles and the formation editor must end before the tweens are cleared and the layers are
 * emptied.
 */
export const resetSteps: Step[] = [
	[70, "battles", CombatManager.reset],
	[75, "formation editor", clearBuzhen],
	[76, "abyss's blessings", () => AbyssData.dropChoice()],
	[80, "tweens", () => Ticker.Tween.clearAll()],
	[85, "scene cover", UIManager.reset],
	[86, "stage touches", () => StageManager.stageClickDisable(false)],
	[90, "main screen's switches", Comopen.onReset],
	[90, "main screen's countdowns", () => (TownData.hasTimes = false)],
	[100, "layers", () => Global.resetlayer()],
	[104, "open dialogs", AlertManege.reset],
	[104, "requests for screens", PanelManager.dropRequests],
	[104, "hero unlock", () => (HeroUnlock.flow = undefined)],
	[104, "relic entry", () => (yjtTreasureManage.isClickYj = yjtTreasureManage.isReset = false)],
	[105, "guide", () => guideManage.reset()],
	[106, "paged answers", PagedAnswer.dropUnfinished],
	[106, "queries of event pages", () => (PageData.queries = [])],
	[106, "purchases", ChannelSdk.dropTokenRequests],
	[110, "sound", MySoundManager.restart],
];
