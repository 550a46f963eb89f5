import { assign } from "#engine";
import { Comopen } from "../../Comopen";
import { CombatType } from "../../configs/CombatType";
import { Ticker } from "../../core/ticker/Ticker";
import { GameWorld } from "../../GameWorld";
import { battles } from "../../manager/gates";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager, UNTIL_REMOVED } from "../../manager/UIManager";
import { PlaybackData } from "../../module/battle/PlaybackData";
import type { CombatFrameNet } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";
import { Hero } from "../../role/Hero";
import { BattleEndData } from "../battleEnd/BattleEndData";
import { CombatControl } from "../formation/CombatControl";
import { guideManage } from "../guide/guideManage";
import { BattleData } from "./BattleData";
import { BattlePanel, leaveBattle } from "./BattlePanel";
import { endUnseen } from "./battleEnd";
import { CombatData } from "./CombatData";
import { modeOf } from "./modes";

const UNSEEN_STEP = 1000;
/** In milliseconds. `resumeBattle` usually doesn't open a battle that has begun more recently. */
const RESUMABLE_AFTER = 100;

function doChangeBattle(session: CombatData) {
	// During the login, show the battle without the black cover, because the loading screen covers everything.
	const isCovered = !GameWorld.instance.isGameEnterOver;
	if (isCovered || BattlePanel.isFrightNextTeam(session)) return BattlePanel.show(session);
	const show = () => {
		if (session.stage === "unseen") BattlePanel.show(session);
		// Remove the cover if the battle has ended while the screen was turning black.
		else if (session.stage === "over") UIManager.endChangeSenceBlackEffect();
	};
	// Use `UNTIL_REMOVED`, because `BattleMap` removes the cover.
	UIManager.showChangeSenceBlackEffect(show, null, UNTIL_REMOVED);
}

function beginReplay(session: CombatData) {
	const isTooLate = PanelManager.isSuperseded("BattleMap");
	PanelManager.dropRequest("BattleMap");
	BattleData.add(session);
	// If the player has moved on to another screen, don't show the replay. It stays in `BattleData`, because its frames
	// are still arriving.
	if (isTooLate) BattleData.setStage(session, "over");
	else if (GameWorld.instance.isGameEnterOver) doChangeBattle(session);
}

function beginFight(session: CombatData) {
	const { type } = session;
	const { shown, datas } = BattleData;
	const mode = modeOf(type);
	const isSkipped = mode.isSkipped?.();
	const displacesShown = !!shown && shown === datas.get(type);
	const isWanted = displacesShown || (!isSkipped && (mode.isWanted?.() ?? true));
	// Close the line-up editor here, because no battle opens that would close it.
	if (isSkipped && CombatControl.combatType === type) PanelManager.close("CombatMainPanel");
	BattleEndData.battleBegins(type);
	BattleData.add(session);

	const isTutorial = type === CombatType.prologue;
	// Stop the login timeout here, because the town, which also stops it, opens only after the tutorial.
	if (isTutorial) GameWorld.instance.endLoginWait();
	if (isTutorial || (isWanted && GameWorld.instance.isGameEnterOver)) doChangeBattle(session);
}

function update() {
	const { datas, replay } = BattleData;
	for (const session of datas.values()) if (session.stage === "unseen" && session.updateNextTrun()) endUnseen(session);
	if (replay?.stage === "unseen" && GameWorld.instance.isGameEnterOver) doChangeBattle(replay);
	if (datas.size === 0 && !replay) Ticker.timer.clear(BattleData, update);
}

/** Receives the server's battles, decides which one is shown, and lets the others continue in the background. */
export const CombatManager = {
	install() {
		assign(battles, { resumeBattle: CombatManager.resumeBattle, shownType: () => BattleData.type });
		Comopen.use({ clearbattleMap: leaveBattle });
	},

	GC_COMBAT_BEGIN(...begin: MessageValues<"GC_COMBAT_BEGIN">) {
		const session = new CombatData(begin, Hero.roleBase.uuid);
		const { replay } = BattleData;
		// From now on, frames of this mode belong to the new battle, because their messages don't say for which battle
		// they are.
		if (replay?.type === session.type) replay.hasAllFrames = true;
		PlaybackData.setFightSpeed(session.fightSpeed);
		Ticker.timer.timerLoop(UNSEEN_STEP, BattleData, update);
		if (session.isVideo) beginReplay(session);
		else beginFight(session);
	},

	GC_COMBAT_FRAME(_first: number, isLast: number, type: number, frames: CombatFrameNet[]) {
		if (guideManage.step && guideManage.paichusteop.includes(guideManage.step.id)) return;
		const { datas, replay } = BattleData;
		const session = replay?.type === type && !replay.hasAllFrames ? replay : datas.get(type);
		if (!session) return;
		session.addFrames(frames);
		session.hasAllFrames = !!isLast;
		if (isLast && session.stage === "over") BattleData.end(session);
		const isPlayedOut = session.frames.length > 0 && (session.isOver() || modeOf(type).isSkipped?.());
		if (isLast && isPlayedOut && session.stage === "unseen" && !session.isVideo) endUnseen(session);
	},

	getBattleData: (type: number) => BattleData.datas.get(type),

	/** Opens the running battle of that mode again. Returns false if there is none that can be opened. */
	resumeBattle(type: number) {
		const session = BattleData.datas.get(type);
		if (!session) return false;
		if (session === BattleData.shown) {
			if (BattlePanel.map) BattlePanel.uncover();
			return true;
		}
		const isHeld = modeOf(type).resumesPlayedOut && session.frames.length > 0;
		if (!isHeld && !session.hasRunFor(RESUMABLE_AFTER)) return false;
		session.isFirstEntry = false;
		doChangeBattle(session);
		return true;
	},

	/** Ends the battle of that mode without a result. */
	endBattle: (type: number) => BattleData.end(BattleData.datas.get(type)),

	/** Ends all battles for a reconnect. After the next login, the server sends the running ones again. */
	reset() {
		leaveBattle();
		// Show the results that are waiting for the end of their fight, because the server may not send them again.
		for (const session of BattleData.datas.values()) if (session.finish_data) endUnseen(session);
		for (const session of [BattleData.replay, ...BattleData.datas.values()]) BattleData.end(session);
		BattleData.ended.clear();
		Ticker.timer.clearAll(BattleData);
		BattleEndData.isBattleIngOpen.tower = true;
	},
};
