import { clamp } from "../clamp";
import { Sprite } from "../draw/Sprite";
import { View } from "../prefab/View";

/** Shows only the share `progress` of the picture `fill`. */
export class ProgressBar extends View({ fill: Sprite }) {
	#progress = 0;

	/** 0 to 1. NaN counts as 0. */
	get progress() {
		return this.#progress;
	}
	set progress(progress: number) {
		this.#progress = clamp(progress || 0, 0, 1);
		if (this.fill) this.fill.fillRange = this.#progress;
	}

	override onEnable() {
		this.fill.fillRange = this.#progress;
	}
}
