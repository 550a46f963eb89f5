// Each drawn text has a texture of its own. PixiJS keeps those of a detached screen for ever, and pools those of
// destroyed texts without a limit: a long visit through many screens would fill a phone's memory.
import { type Container, TexturePool } from "pixi.js";
import { Visual } from "../scene/Visual";
import { Timer } from "../time/Timer";

/** A text is freed when two sweeps in a row find it hidden, so a screen that comes back soon draws nothing anew. */
const SWEEP = 30_000;

let [hiddenLately, hiddenLong] = [new Set<TextVisual>(), new Set<TextVisual>()];
let lastSweep = Timer.currentTime;

/** A text that loses its view after a while out of sight; its enable step makes a new one. */
export abstract class TextVisual<Drawn extends Container = Container> extends Visual<Drawn> {
	/** @internal */
	static sweep() {
		if (Timer.currentTime - lastSweep < SWEEP) return;
		lastSweep = Timer.currentTime;
		for (const text of hiddenLong) text.show(undefined);
		[hiddenLately, hiddenLong] = [new Set(), hiddenLately];
		TexturePool.clear();
	}

	override onEnable() {
		this.#spare();
	}

	override onDisable() {
		hiddenLately.add(this);
	}

	override onDestroy() {
		this.#spare();
		super.onDestroy();
	}

	#spare() {
		hiddenLately.delete(this);
		hiddenLong.delete(this);
	}
}
