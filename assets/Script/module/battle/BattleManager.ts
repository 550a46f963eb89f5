import { Owner, Tween } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { Script } from "../../core/Script";
import { Action } from "../../role/Action";
import type { Fighter } from "../../role/Fighter";
import { GameUnitManager } from "../../role/GameUnitManager";
import { Magic } from "../../role/Magic";
import type { GameMap } from "../../ui/map/GameMap";
import { applyState } from "./applyState";
import { BattleField, frightRoleScale } from "./BattleField";
import { battleSpeed } from "./battleSpeed";
import { showSlowMotion } from "./camerawork";
import { confs } from "./confs";
import { stateAfter } from "./FrameRules";
import { frightUtils } from "./frightUtils";
import { type PlaybackSession, playFrames, type Tutorial } from "./Playback";
import { PlaybackData } from "./PlaybackData";
import { isPet, isYuanJun } from "./places";
import { releaseOlderArt } from "./preload";
import { skillDebug } from "./skillDebug";

const BANNER = 1000;
const BANNER_MASK = 0.6;
const MAP_ZOOM = 1500;
const TUTORIAL_SPEED = 1.2;
const VOICELESS = ["1000001", "1000101"];

interface PlaybackOptions {
	/** Called at the end of the playback, unless it was skipped or disposed. */
	onEnd(): void;
	tutorial?: Tutorial;
}

/** The owners of everything that ends with the playback (`playing`) or with the battlefield (`mounted`). */
const playing = new Owner();
const mounted = new Owner();
let session: PlaybackSession | undefined;
let pause: Script | undefined;
let lastOptions: PlaybackOptions | undefined;

const teamOf = (side: number) => GameUnitManager.fighters.filter((unit) => unit.side === side && !isPet(unit.id));

/** The HUD shows the damage and the buffs of the lair's boss, so the boss has no life bar. */
function watchBoss(unit: Fighter) {
	if (session?.type !== CombatType.lair || unit !== teamOf(1)[0]) return;
	unit.isShowhp = unit.carriesEffects = false;
	unit.onChanged = () => PlaybackData.update({ bossHurt: unit.totleHurt, bossBuffs: unit.bufferDatas });
}

/** Commands for the browser's console. */
function commands() {
	const { initAndStart, showStart } = BattleManager;
	return {
		manager: BattleManager,
		initAndStart: (frameIndex: number) => initAndStart(frameIndex),
		reStart: (frameIndex = 0) => initAndStart(frameIndex),
		start: () => initAndStart(session?.nowFrame ?? 0),
		showStart,
		setSpeed: (speed: number) => PlaybackData.setFightSpeed(speed),
		slow(milliseconds?: number, unit = BattleManager.defRoleList[0]) {
			Script.run(playing, (script) => showSlowMotion(script, unit, milliseconds));
		},
	};
}

/**
 * Plays a battle on a map. `BattleMap` calls `mount` and `enterBattle`, adds the units, and calls `initAndStart` when
 * they have come in.
 */
export const BattleManager = {
	frightRoleScale,
	/** The zoom of the battle mode. */
	mapScale: 1,

	get atkRoleList() {
		return teamOf(-1);
	},

	get defRoleList() {
		return teamOf(1);
	},

	mount(map: GameMap, centerX = 0) {
		if (BattleField.current) BattleManager.unmount();
		const field = new BattleField(map, centerX);
		field.onFighter = watchBoss;
		BattleField.current = GameUnitManager.ground = field;
		skillDebug.offer(commands());
		return field;
	},

	enterBattle(shown: PlaybackSession) {
		playing.end();
		if (session) releaseOlderArt();
		session = shown;
		confs.take(shown);
		PlaybackData.update();
	},

	/** Sets all units to their state after this number of frames, without animations. */
	quickToRound(count: number) {
		if (!session) return;
		const { heros, frames } = session;
		for (const [pos, state] of stateAfter(heros, frames.slice(0, Math.max(0, count)))) {
			const unit = GameUnitManager.find(pos);
			if (unit) applyState(unit, state, true);
		}
		PlaybackData.update({ round: frames[Math.min(count, frames.length - 1)]?.round ?? 1 });
	},

	showStart() {
		frightUtils.addScreenMask(BANNER_MASK, BANNER);
		PlaybackData.update({ isStarting: true });
		mounted.after(BANNER, () => PlaybackData.update({ isStarting: false }));
	},

	showBattleMapScale() {
		const zoom = BattleField.current?.lens.zoom;
		if (zoom) Tween.to(zoom, { scene: BattleManager.mapScale }, MAP_ZOOM, "quadOut");
	},

	/**
	 * Starts the playback at this frame, or at the last one if there are fewer. Without `options`, it uses the options of
	 * the last start.
	 */
	initAndStart(frameIndex: number, options = lastOptions) {
		const shown = session;
		if (!shown || !options || !BattleField.current)
			throw new Error("a battle is started after `mount` and `enterBattle`");
		lastOptions = options;
		const { onEnd, tutorial } = options;
		playing.end();
		const first = Math.max(0, Math.min(frameIndex, shown.frames.length - 1));
		GameUnitManager.autoSort = true;
		BattleManager.showBattleMapScale();
		BattleManager.quickToRound(first);
		PlaybackData.update({ isPlaying: true });
		playing.own(() => PlaybackData.update({ isPlaying: false }));
		playing.watch(PlaybackData.changed, () => battleSpeed.choose(tutorial ? TUTORIAL_SPEED : PlaybackData.fightSpeed));
		Script.run(playing, async (script) => {
			await script.all((frames) => playFrames(frames, shown, first, tutorial));
			onEnd();
		});
	},

	/** Stops the battle's clock and the units' animations until `resume` or the end of the playback. */
	paused() {
		pause ??= Script.run(playing, (script) => {
			battleSpeed.limit(script, 0);
			script.own(() => (pause = undefined));
			return script.until(() => false);
		});
	},

	resume() {
		pause?.cancel();
	},

	/** Ends the playback and sets all units to their state after the last frame. */
	skipRestore() {
		BattleManager.dispose();
		BattleManager.quickToRound(session?.frames.length ?? 0);
	},

	showVictory(isWon: boolean) {
		BattleManager.dispose();
		const winners = teamOf(isWon ? -1 : 1).filter((unit) => unit.active && !unit.isDead);
		for (const unit of winners) {
			unit.setBuffs([], true);
			unit.play(Action.VICTORY, false);
		}
		const speakers = winners.filter(({ id, bodyID }) => !isYuanJun(id) && !VOICELESS.includes(bodyID));
		frightUtils.getRandomRole(speakers)?.speak(Action.Sound_Victory);
	},

	/** Ends the playback that `initAndStart` has started, and puts the units back at their places. */
	dispose() {
		const wasPlaying = PlaybackData.isPlaying;
		playing.end();
		battleSpeed.choose(1);
		if (!wasPlaying) return;
		frightUtils.removeMask();
		frightUtils.resetCamre();
		for (const unit of GameUnitManager.sortList) if (unit instanceof Magic) GameUnitManager.delUnit(unit);
		for (const unit of GameUnitManager.fighters) {
			unit.goHome();
			unit.overhead.destroyAllChildren();
			if (isPet(unit.id)) unit.active = false;
			if (unit.action !== Action.STAND) unit.rest();
		}
	},

	unmount() {
		BattleManager.dispose();
		mounted.end();
		releaseOlderArt();
		GameUnitManager.dispose();
		BattleField.current?.destroy();
		Magic.dispose();
		BattleField.current = GameUnitManager.ground = session = lastOptions = undefined;
		BattleManager.mapScale = 1;
		PlaybackData.update();
	},
};
