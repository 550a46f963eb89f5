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

/** A begin of this age is no longer at its start. */
const UNDER_WAY = 2000;
const MAX_LOADING = 30_000;

const hud = (): Panel | undefined => PanelManager.peek("BattleRtPanel");

/** Brings the battle's scene and HUD up, and takes them away. Other features say `Comopen.clearbattleMap()`. */
export const BattlePanel = {
	/** Ends when the shown battle leaves the scene. */
	showing: new Owner(),

	/** The scene, while it stands. */
	get map() {
		const map = PanelManager.peek("BattleMap");
		return map?.isOpened ? map : undefined;
	},

	/** Whether the team on the scene would stay for that battle. */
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

	/** Takes the town and all screens off the scene, and lays the HUD on it. */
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
	// The town waits for the tutorial's end.
	if (shown.type === CombatType.prologue) shown.nowFrame = shown.frames.length;
	BattleData.setStage(shown, "unseen");
}

/** The one way off the scene. A replay ends, a live battle goes on unseen. What shows next is the caller's to say. */
export function leaveBattle() {
	if (!BattleData.shown) return;
	letGo();
	BattleData.BattleCenterPosX = 0;
	for (const name of ["BattleRtPanel", "BattleMap"] as const) {
		// Not a close, which would bring the town between two battles; that only calls off what is loading.
		PanelManager.peek(name)?.dismiss();
		PanelManager.close(name);
	}
}
