import { clamp } from "../clamp";
import type { Speaker } from "./Speaker";

/** In seconds. Changing the volume at once would make a clicking noise. */
const FADE_TIME = 0.02;

/** Sounds that share one volume. */
export class Channel {
	private level = 1;
	private fader?: GainNode;

	constructor(
		protected readonly speaker: Speaker,
		protected readonly audible: () => boolean,
	) {}

	/** 0 to 1. Also changes the sounds that are already playing. */
	get volume() {
		return this.level;
	}

	set volume(volume: number) {
		this.level = clamp(volume || 0, 0, 1);
		this.fader?.gain.setTargetAtTime(this.level, this.fader.context.currentTime, FADE_TIME);
	}

	protected get output(): AudioNode | undefined {
		const { output } = this.speaker;
		if (output && !this.fader) {
			this.fader = output.context.createGain();
			this.fader.gain.value = this.level;
			this.fader.connect(output);
		}
		return output && this.fader;
	}
}
