import { Sheet } from "./assets/Picture";
import { Input } from "./input/Input";
import { layOutStale } from "./layout/layout";
import { Camera } from "./scene/Camera";
import { Component } from "./scene/Component";
import { Emitter } from "./scene/events";
import { Node } from "./scene/Node";
import { TextVisual } from "./text/TextVisual";
import { FrameBudget } from "./time/FrameBudget";
import { guarded } from "./time/faults";
import { Scheduler } from "./time/Scheduler";
import { Timer } from "./time/Timer";
import { Tween } from "./time/Tween";

/** In milliseconds. Idle jobs run only in frames that took less time. */
const SPARE_BELOW = 8;

/**
 * Runs the frames: each `step` is one. Emits "update" after the components' updates, and "hide" and "show" when the
 * page is hidden and shown. `openPage` calls `step` for each frame of the browser, unless its option `loop` is false.
 */
class FrameLoop extends Emitter {
	paused = false;
	/** False skips the drawing; the rest of each frame still runs. */
	draws = true;
	/** @internal Draws the stage. `openPage` sets it. */
	draw?: () => void;
	readonly #waiting = new Set<() => void>();

	pause() {
		this.paused = true;
	}

	resume() {
		this.paused = false;
	}

	/** Runs the job after a frame that took little time. At most one job runs after each frame. */
	whenIdle(job: () => void) {
		this.#waiting.add(job);
	}

	step() {
		if (this.paused) return;
		const began = Timer.now();
		FrameBudget.beginFrame();
		Timer.advance();
		Input.cancelVanished();
		Scheduler.advance();
		Tween.advance();
		Component.updateAll();
		this.emit("update");
		Node.sortAll();
		guarded(layOutStale);
		Camera.aimAll();
		if (this.draws) this.draw?.();
		Timer.frameDrawn();
		FrameBudget.endFrame();
		TextVisual.sweep();
		Sheet.evictIdle();

		if (this.#waiting.size === 0 || Timer.now() - began >= SPARE_BELOW) return;
		const [job] = this.#waiting;
		this.#waiting.delete(job);
		guarded(job);
	}
}

export const Engine = new FrameLoop();
