import type { Script } from "../../core/Script";
import { Ticker } from "../../core/ticker/Ticker";
import { Global } from "../../Global";
import { GameUnitManager } from "../../role/GameUnitManager";

const FASTEST = 1.5;

const limits = new Set<{ speed: number }>();

function apply() {
	const speed = Math.min(Global.playSpeed, ...[...limits].map((brake) => brake.speed));
	Ticker.gameTimer.playSpeed = speed;
	for (const unit of GameUnitManager.sortList) unit.setRate(speed);
}

/** The speed of the battle's clock and of the units' animations. */
export const battleSpeed = {
	apply,

	choose(speed: number) {
		const capped = Math.min(speed, FASTEST);
		if (capped === Global.playSpeed) return;
		Global.playSpeed = capped;
		apply();
	},

	/** Limits the speed while the script runs. The `speed` of the returned object can be tweened. */
	limit(script: Script, speed: number) {
		const brake = {
			get speed() {
				return speed;
			},
			set speed(next: number) {
				speed = next;
				apply();
			},
		};
		limits.add(brake);
		apply();
		script.own(() => {
			limits.delete(brake);
			apply();
		});
		return brake;
	},
};
