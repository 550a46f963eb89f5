import { Camera, Timer } from "#engine";
import { Comopen } from "../../Comopen";
import { CombatType } from "../../configs/CombatType";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { Script } from "../../core/Script";
import { GameWorld } from "../../GameWorld";
import { resultPanelOf } from "../../manager/battleResults";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import type { BattleField } from "../../module/battle/BattleField";
import { BattleManager } from "../../module/battle/BattleManager";
import { frameReady } from "../../module/battle/Playback";
import { isPet, isYuanJun } from "../../module/battle/places";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { Panel } from "../component/Panel";
import { guideManage } from "../guide/guideManage";
import { LoadingPanelNode } from "../loading/LoadingPanelNode";
import { GameMap } from "../map/GameMap";
import { mapPrefab } from "../map/mapPrefab";
import { BattleData } from "./BattleData";
import { leaveBattle } from "./BattlePanel";
import { endBattle } from "./battleEnd";
import type { CombatData } from "./CombatData";
import { type Entry, enter, entries, openingWalk, standAtHome, wake } from "./entries";
import { FirstFightBattleConfig as tutorial } from "./FirstFightBattleConfig";
import { modeOf } from "./modes";

/**
 * The y coordinate of the camera. With a lower camera, the battle appears higher, so that the navigation bar doesn't
 * cover the heroes at the bottom.
 */
const BattleCenterPosY = 318;
const SMOOTH_FPS = 55;
/** In milliseconds. After that, the battle starts without the figures that are still loading. */
const MAX_LOADING = 5000;

const isTutorial = ({ type }: { type: number }) => type === CombatType.prologue;
const areAllHere = () => GameUnitManager.fighters.every(({ loading }) => !loading);
const startsInGrid = ({ id }: Fighter) => !isPet(id) && !isYuanJun(id);
const story = (script: Script, name: "start" | "moveOver") =>
	script.result(new Promise<void>((done) => tutorial.playStory(name, done)));

/** The map of the shown battle. It creates the units, animates their entrance and starts the playback. */
export class BattleMap extends Panel {
	override view = GameMap;
	override zIndexPanel = ZIndexPanel.mapLayer;
	override musicScreen = "fight" as const;
	override delaysPopups = true;
	/** Doesn't contain "bar", the navigation bar, because the player can leave the battle with it. */
	override hides: Panel["hides"] = ["head", "money"];

	/** Whether the map moves while the player's team runs in. Stays true once the device has been fast enough. */
	isMapMove = false;
	#field?: BattleField;
	#entry?: Script;

	setMap(mapID: number) {
		this.preUrl = mapPrefab(mapID);
	}

	override onShow() {
		const session = BattleData.shown;
		if (!session) return this.dismiss();
		super.onShow();
		if (isTutorial(session)) this.hideNow(["bar"]);
		const isNextTeam = !!this.#field;
		const entry = this.#entryOf(session, isNextTeam);
		BattleData.BattleCenterPosX += entry.pan?.length ?? 0;
		this.com.centreOn(BattleData.BattleCenterPosX);
		this.#lookAtMiddle();
		this.#field ??= BattleManager.mount(this.com, BattleData.BattleCenterPosX);
		BattleManager.dispose();
		BattleManager.enterBattle(session);
		BattleManager.mapScale = modeOf(session.type).mapScale ?? 1;
		this.#createHero(session, this.#field);
		BattleData.setStage(session, "entering");
		this.#entry = Script.run(this, (script) => this.#bringIn(script, session, entry, isNextTeam));
	}

	override onLeave() {
		if (this.#field) BattleManager.unmount();
		this.#field = undefined;
		leaveBattle();
	}

	/** Shows all units as they are after the last frame. */
	skip() {
		if (this.#entry?.running) {
			this.#entry.cancel();
			this.#lookAtMiddle();
			for (const unit of this.#team) standAtHome(unit);
			this.#reveal();
		}
		BattleManager.skipRestore();
	}

	showVictory(isWon: boolean) {
		BattleManager.showVictory(isWon);
	}

	get #team() {
		return GameUnitManager.fighters.filter(startsInGrid);
	}

	#lookAtMiddle() {
		const { camera } = this.com;
		camera.getOrAddComponent(Camera).zoomRatio = 1;
		camera.y = BattleCenterPosY;
		camera.xx = BattleData.BattleCenterPosX;
	}

	#entryOf(session: CombatData, isNextTeam: boolean): Entry {
		if (session.isUnderWay) return entries.quick;
		if (isNextTeam) return entries.foesOnly;
		if (isTutorial(session)) return openingWalk(tutorial.moveLength, tutorial.moveDuration);
		this.isMapMove ||= Timer.fps > SMOOTH_FPS;
		const { runsIn, wakesBoss } = modeOf(session.type);
		if (!runsIn) return entries.jumpIn;
		if (this.isMapMove) return entries.runIn;
		return wakesBoss ? entries.quick : entries.direct;
	}

	/**
	 * Creates the units. The player's living heroes stay on the map if they fight at the same place in this battle. The
	 * reinforcement and the dragon are created again.
	 */
	#createHero(session: CombatData, field: BattleField) {
		const records = session.heros.filter(({ hpNow }) => hpNow > 0);
		for (const unit of [...GameUnitManager.fighters]) {
			const record = records.find(({ pos, body }) => pos === unit.id && body === unit.data.body);
			if (record && unit.side < 0 && startsInGrid(unit) && !unit.isDead) unit.data = record;
			else GameUnitManager.delUnit(unit);
		}
		for (const record of records) {
			if (GameUnitManager.find(record.pos)) continue;
			const unit = field.addFighter(record);
			if (startsInGrid(unit)) unit.opacity = 0;
			unit.on("touchend", clickRole);
		}
		const [boss] = BattleManager.defRoleList;
		const { wakesBoss, bossScale = 1 } = modeOf(session.type);
		if (boss) boss.scaleSize *= bossScale;
		if (boss && wakesBoss && session.isFirstEntry && !session.isUnderWay) boss.play(Action.STAND0);
	}

	#reveal() {
		Comopen.clearGuajiMap();
		if (LoadingPanelNode.instance.isOpened) LoadingPanelNode.instance.hideProgess();
		UIManager.endChangeSenceBlackEffect();
	}

	async #bringIn(script: Script, session: CombatData, entry: Entry, isNextTeam: boolean) {
		await script.first(
			(art) => art.until(areAllHere),
			(patience) => patience.wait(MAX_LOADING),
		);
		this.#reveal();
		// Stop here if removing the cover has started the next battle, which cancels this script.
		if (!script.running) return;
		if (session.type === CombatType.mainLine) GameWorld.instance.sendFps("zhandou");
		BattleManager.showBattleMapScale();

		if (isTutorial(session)) await this.#openStory(script, entry);
		else {
			Script.run(this, (ahead) => fetchFirstFrames(ahead, session));
			await enter(script, entry, this.#team, this.com.camera);
		}
		const [boss] = BattleManager.defRoleList;
		if (session.isUnderWay) await frameReady(script, session, session.nowFrame);
		if (session.isUnderWay) BattleManager.quickToRound(session.nowFrame);
		else if (boss && modeOf(session.type).wakesBoss) await wake(script, boss);
		if (!session.isUnderWay && !isNextTeam && !isTutorial(session)) BattleManager.showStart();

		BattleData.setStage(session, "playing");
		session.setCurrentTrun(session.nowFrame);
		UIManager.enterBattle();
		Script.run(this, (last) => fetchResult(last, session));
		const onEnd = () => endBattle();
		BattleManager.initAndStart(session.nowFrame, { onEnd, tutorial: isTutorial(session) ? tutorial : undefined });
	}

	async #openStory(script: Script, walk: Entry) {
		const [own, foes] = [-1, 1].map((side) => this.#team.filter((unit) => unit.side === side));
		await script.all(
			(words) => story(words, "start"),
			(walking) => enter(walking, walk, own, this.com.camera),
		);
		await enter(script, entries.foesOnly, foes, this.com.camera);
		await story(script, "moveOver");
	}
}

/**
 * Loads what the first two frames of the battle need while the teams come in. Often, the first frame only shows buffs,
 * and the first attack is in the second one.
 */
async function fetchFirstFrames(script: Script, session: CombatData) {
	const first = session.nowFrame;
	await script.until(areAllHere);
	for (const frame of [first, first + 1]) await frameReady(script, session, frame);
}

async function fetchResult(script: Script, session: CombatData) {
	const panel = resultPanelOf(session.type) ?? modeOf(session.type).endsIn;
	if (!panel || session.isVideo) return;
	// Fetch the result panel now, because the player may skip the fight.
	PanelManager.fetch(panel);
	// Fetch the panel again at the end, because its pictures may have been evicted during a long fight.
	await script.until(() => session.hasAllFrames && session.isOver());
	PanelManager.fetch(panel);
}

function clickRole() {
	if (!isTutorial(BattleData) && !guideManage.isNovice) PanelManager.show("battleBuffAllPanel");
}
