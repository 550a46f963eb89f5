import { Comopen } from "./Comopen";
import { Ticker } from "./core/ticker/Ticker";
import type { Step } from "./GameWorld";
import { Global } from "./Global";
import { MySoundManager } from "./manager/MySoundManager";

/** Once, when the common assets are in and before the login. A feature that must be started adds a row. */
export const startSteps: Step[] = [];

/**
 * Before each reconnect; also when the town was never built. Battles, units, the navigation bar and the formation
 * editor end below 80, while their nodes are still on the stage.
 */
export const resetSteps: Step[] = [
	[80, "tweens", () => Ticker.Tween.clearAll()],
	[90, "main screen's switches", Comopen.onReset],
	[100, "layers", () => Global.resetlayer()],
	[110, "sound", MySoundManager.restart],
];
