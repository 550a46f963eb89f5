import { assign, type EaseName, Tween } from "#engine";
import { Ticker } from "../../core/ticker/Ticker";
import { GameUnitManager } from "../../role/GameUnitManager";
import { BattleField } from "./BattleField";
import { getPosInfo } from "./places";

const MASK_FADE = 160;
const CAMERA_MOVE = 300;

/**
 * Converts milliseconds of the battle's time to real ones. A speed below 1, as in slow motion, doesn't make them
 * longer.
 */
export const toRealTime = (milliseconds: number) => milliseconds / Math.max(1, Ticker.gameTimer.playSpeed);

/** Functions for battles, mostly for the camera and the dark mask. */
export const frightUtils = {
	getPosInfo,
	getRandomRole: <Unit>(units: readonly Unit[]): Unit | undefined => units[Math.floor(Math.random() * units.length)],

	/** Moves the camera to this offset from its usual position, in pixels. */
	moveCamre(x: number, y = 0, milliseconds = CAMERA_MOVE, ease: EaseName = "smooth") {
		const look = BattleField.current?.lens.look;
		if (look) Tween.to(look, { x, y }, toRealTime(milliseconds), ease, null, 0, true);
	},

	scaleCamre(shot: number, milliseconds = CAMERA_MOVE) {
		const zoom = BattleField.current?.lens.zoom;
		if (zoom) Tween.to(zoom, { shot }, toRealTime(milliseconds), "smooth");
	},

	resetCamre(milliseconds = CAMERA_MOVE) {
		frightUtils.moveCamre(0, 0, milliseconds);
		frightUtils.scaleCamre(1, milliseconds);
	},

	snakeScreen(x: number, y: number, milliseconds: number) {
		BattleField.current?.lens.shake(x, y, milliseconds);
	},

	/** Fades in the dark mask and removes it after this time. `opacity` is 0 to 1. */
	addScreenMask(opacity: number, milliseconds: number) {
		const field = BattleField.current;
		if (!field) return;
		assign(field.mask, { active: true, x: field.centerX });
		Tween.to(field.mask, { opacity: opacity * 255 }, MASK_FADE, null, null, 0, true);
		Ticker.gameTimer.once(milliseconds, field.mask, frightUtils.removeMask);
	},

	/**
	 * Fades out the dark mask. After that, the units that were raised in front of it are drawn in their usual order
	 * again.
	 */
	removeMask() {
		const mask = BattleField.current?.mask;
		if (!mask?.active) return GameUnitManager.lowerAll();
		Ticker.gameTimer.clearAll(mask);
		const gone = () => {
			mask.active = false;
			GameUnitManager.lowerAll();
		};
		Tween.to(mask, { opacity: 0 }, MASK_FADE, null, gone, 0, true);
	},
};
