import { CombatType } from "../../configs/CombatType";
import { Ticker } from "../../core/ticker/Ticker";
import { hasResultPanel, openBattleEndPanel } from "../../manager/battleResults";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { UIManager } from "../../manager/UIManager";
import type { CombatFinishData } from "../../net/NetData";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { guideManage } from "../guide/guideManage";
import { BattleData } from "./BattleData";
import { BattlePanel, closeBattleWindows, leaveBattle } from "./BattlePanel";
import type { CombatData } from "./CombatData";
import { goBack, modeOf } from "./modes";

const WON = 1;
const EXIT_TIMEOUT = 5000;
const VICTORY_POSE = 1500;
/** If a replay's result names this many panels, the war report opens after the replay. */
const FROM_REPORT = 2;

/** Turns the screen black, leaves the battle, and opens the town. Then it calls `then`. */
export function exitBattle(then?: () => void) {
	const { shown } = BattleData;
	const wasOver = shown?.stage === "over";
	UIManager.showChangeSenceBlackEffect(() => {
		// Do nothing if the result has arrived while the screen was turning black: the code that shows the result also
		// leaves the battle.
		if (BattleData.shown !== shown || (shown?.stage === "over" && !wasOver)) return;
		leaveBattle();
		PanelManager.call("DaohangPanel", "openchengzhen");
		then?.();
	});
}

/** Leaves the battle after `delay` milliseconds. Does nothing if the player has left it by then. */
export const exitBattleIn = (delay: number) => BattlePanel.showing.after(delay, () => exitBattle());

function returnFromReplay({ type, finish_data }: CombatData) {
	const { report } = modeOf(type);
	const { panelIDs = [] } = finish_data ?? {};
	const isFromReport = !!report && panelIDs.length === FROM_REPORT;
	exitBattle(() => {
		if (isFromReport) PanelManager.openWarReport(report);
		else goBack({ type, panelIDs });
	});
}

/** Shows the battle's result if it has already arrived, and requests it otherwise. */
function requestResult(session: CombatData) {
	if (session.finish_data) conclude(session.finish_data, session);
	else session.requestResult();
}

/**
 * Call it for a message about the end of a battle, apart from the result itself. While a battle of this mode is
 * running, `show` waits for the result. If the player is already waiting for the result, `show` is called at once.
 */
export function afterFight(type: number, show: () => void) {
	const session = BattleData.datas.get(type);
	const isAwaited = session?.hasRequestedResult && session === BattleData.shown;
	if (session && !isAwaited) session.afterResult.push(show);
	else show();
}

/** Like `afterFight`, but ignores repeated messages for the same battle and `screen` until shortly after the battle. */
export function afterFightOnce(type: number, screen: ScreenName, show: () => void) {
	const shownResults = (BattleData.datas.get(type) ?? BattleData.justEnded(type))?.shownResults;
	if (shownResults?.has(screen)) return;
	shownResults?.add(screen);
	afterFight(type, show);
}

/** Call it when the shown battle has run out of frames, or to skip it. A second call does nothing. */
export function endBattle(isSkipped = false) {
	const { shown } = BattleData;
	if (shown?.stage !== "entering" && shown?.stage !== "playing") return;
	BattleData.setStage(shown, "ending");
	if (isSkipped) BattlePanel.map?.skip();
	PanelManager.close("HeroSkillTips");
	if (!shown.isOver()) shown.setCurrentTrun(shown.frames.length);

	const { endsInTown, finishDelay = 0 } = modeOf(shown.type);
	if (shown.isVideo) return returnFromReplay(shown);
	if (isSkipped && endsInTown) {
		BattleData.end(shown);
		return exitBattle();
	}
	BattlePanel.showing.after(finishDelay, () => requestResult(shown));
	// If there is no answer, leave the battle. The request is then repeated in the background.
	BattlePanel.showing.after(finishDelay + EXIT_TIMEOUT, () => shown.stage === "ending" && exitBattle());
}

export const skipBattle = () => endBattle(true);

/** Ends that mode's battle immediately. If it is shown, its map stays open until the result panel closes. */
export function stopBattle(type: number) {
	const session = BattleData.datas.get(type);
	if (session && session === BattleData.shown) {
		if (session.stage !== "ending") BattlePanel.map?.skip();
		closeBattleWindows();
		PanelManager.setIfLoaded("BattleRtPanel", { active: false });
	}
	BattleData.end(session);
}

export function endUnseen(session: CombatData) {
	if (modeOf(session.type).endsInTown) BattleData.end(session);
	else requestResult(session);
}

function openResult(finish: CombatFinishData) {
	if (!guideManage.getBattleGuide) openBattleEndPanel(finish);
	else if (finish.type === CombatType.mainLine) BattleEndData.nowBattleIsover = true;
}

/** Handles the server's result. If the result wasn't requested, it waits for the end of the fight. */
export function onOver(finish: CombatFinishData) {
	const { replay, datas } = BattleData;
	const session = datas.get(finish.type);
	if (finish.isVideo) {
		if (replay?.type === finish.type) replay.finish_data = finish;
		return;
	}
	if (session) session.finish_data = finish;
	// Ignore a result if its battle has just ended. The request is repeated, so there may be several answers.
	if (session ? session.hasRequestedResult : !BattleData.justEnded(finish.type)) conclude(finish, session);
}

/** Shows the result. `session` is undefined if no battle of that mode is running any more. */
function conclude(finish: CombatFinishData, session?: CombatData) {
	const { shown } = BattleData;
	for (const show of session?.afterResult.splice(0) ?? []) show();
	if (session?.stage === "over") return;
	// Skip to the end. A battle that was played in the background may get its result while it is being opened again.
	if (session && session === shown && session.stage !== "ending") BattlePanel.map?.skip();
	BattleData.end(session);
	if (!session || session !== shown) return openBattleEndPanel(finish);

	closeBattleWindows();
	BattlePanel.map?.showVictory(finish.ret === WON);
	if (BattleData.getCombatTypeMenuListone(finish.type)) openResult(finish);
	else Ticker.timer.once(VICTORY_POSE, BattleData, () => openResult(finish));
	// Leave the battle here if there is no result panel that would do it.
	if (BattleData.shown === session && !hasResultPanel(finish) && !modeOf(finish.type).endsIn)
		exitBattleIn(VICTORY_POSE);
}

/**
 * Ends the battle of the mode `target.type`. If the player is watching a battle of this mode, leaves it and opens
 * `target.panelIDs`.
 */
export function battleOvergotoPanel(target: Pick<CombatFinishData, "type" | "panelIDs"> | null) {
	closeBattleWindows();
	if (!target) return;
	BattleData.end(BattleData.datas.get(target.type));
	if (BattleData.type !== target.type) return;
	BattleEndData.nowBattleIsover = false;
	exitBattle(() => goBack(target));
}

/**
 * For a victory without a result panel. Leaves the battle after the winners' pose, and opens the panels that the result
 * names.
 */
export function gotoPanelAfterPose(finish: CombatFinishData) {
	if (BattleData.type === finish.type) BattlePanel.showing.after(VICTORY_POSE, () => battleOvergotoPanel(finish));
}
