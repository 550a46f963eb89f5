import { Owner } from "#engine";
import { Comopen } from "../../Comopen";
import { CombatType } from "../../configs/CombatType";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { OrderOpenLogic } from "../../manager/OrderOpenLogic";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import type { Panel } from "../component/Panel";
import { ScreenStack } from "../component/ScreenStack";
import { BattleData } from "./BattleData";
import type { CombatData } from "./CombatData";
import { modeOf } from "./modes";

/** In milliseconds. If a battle began longer ago, its units are shown at their places and make no entrance. */
const UNDER_WAY = 2000;
const MAX_LOADING = 30_000;

const hud = (): Panel | undefined => PanelManager.peek("BattleRtPanel");

/** Opens and closes the map and the controls of a battle. */
export const BattlePanel = {
	/** Owns the timers of the shown battle. They end when it is no longer shown. */
	showing: new Owner(),

	/** The map, if it is open. */
	get map() {
		const map = PanelManager.peek("BattleMap");
		return map?.isOpened ? map : undefined;
	},

	/** Whether the player's team stays on the map if this battle is shown next. */
	isFrightNextTeam({ type, mapID }: CombatData) {
		const { shown } = BattleData;
		return !!BattlePanel.map && !!modeOf(type).keepsTeam && shown?.type === type && shown.mapID === mapID;
	},

	show(session: CombatData) {
		if (BattlePanel.isFrightNextTeam(session)) letGo();
		else leaveBattle();
		OrderOpenLogic.handup(true);
		if (session.type === CombatType.prologue) session.nowFrame = 0;
		else session.isUnderWay = session.nowFrame > 0 || session.hasRunFor(UNDER_WAY);
		BattleData.shown = session;
		BattleData.setStage(session, "loading");
		PanelManager.with("BattleMap", (map) => {
			map.setMap(session.mapID);
			map.onloadoverCallback = BattlePanel.uncover;
			map.open();
		});
		Script.run(BattlePanel.showing, giveUpWithoutMap);
	},

	/** Closes the town and the other screens in front of the map, and opens the battle's controls. */
	uncover() {
		const isRunning = hud()?.isOpened && BattleData.shown?.stage !== "loading";
		PanelManager.setIfLoaded("CombatMainPanel", { lastPanel: null });
		for (const panel of ScreenStack.cancelLoading(ZIndexPanel.uiLayer))
			if (panel.zIndexPanel <= ZIndexPanel.topuiLayer && panel !== hud()) panel.dismiss();
		for (const name of ["HelpTipRulePanel", "HelpTipCommonPanel"] as const) PanelManager.close(name);
		if (!isRunning) PanelManager.show("BattleRtPanel", { active: true });
	},

	hide: leaveBattle,
};

async function giveUpWithoutMap(script: Script) {
	await script.first(
		(map) => map.until(() => BattlePanel.map || PanelManager.isGone("BattleMap")),
		(patience) => patience.wait(MAX_LOADING),
	);
	if (BattlePanel.map) return;
	leaveBattle();
	UIManager.endChangeSenceBlackEffect();
	Comopen.isShowMainpanel(true);
}

export function closeBattleWindows() {
	for (const name of ["BattleBuffTipPanel", "battleBuffAllPanel", "BattleJiBanPanel"] as const)
		PanelManager.close(name);
}

function letGo() {
	const { shown } = BattleData;
	if (!shown) return;
	BattleData.shown = undefined;
	BattlePanel.showing.end();
	closeBattleWindows();
	if (shown.isVideo) return BattleData.end(shown);
	// Move the tutorial's battle to its end, because the town only opens after it.
	if (shown.type === CombatType.prologue) shown.nowFrame = shown.frames.length;
	BattleData.setStage(shown, "unseen");
}

/**
 * Leaves the shown battle. A replay ends, and a live battle continues in the background. The caller must open the next
 * screen.
 */
export function leaveBattle() {
	if (!BattleData.shown) return;
	letGo();
	BattleData.BattleCenterPosX = 0;
	for (const name of ["BattleRtPanel", "BattleMap"] as const) {
		// Dismiss the panel first, because `close` would show the town between two battles. After that, `close` only
		// cancels what is loading.
		PanelManager.peek(name)?.dismiss();
		PanelManager.close(name);
	}
}
