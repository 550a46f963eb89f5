import { assign } from "../assign";
import type { Loop } from "./samples";

export interface Playback {
	volume: number;
	rate: number;
	/** Where in the buffer the sound starts, in seconds. */
	from: number;
	loop?: Loop;
	fadeIn?: number;
	onEnd?: () => void;
}

/** A sound that is playing. */
export class Voice {
	readonly startedAt: number;
	private readonly source: AudioBufferSourceNode;
	private readonly gain: GainNode;
	private stopped = false;

	constructor(
		output: AudioNode,
		buffer: AudioBuffer,
		private readonly playback: Playback,
	) {
		const { volume, rate, from, loop, fadeIn, onEnd } = playback;
		this.startedAt = output.context.currentTime;
		this.gain = output.context.createGain();
		this.gain.gain.value = fadeIn ? 0 : volume;
		if (fadeIn) this.glide(volume, fadeIn);
		this.gain.connect(output);

		this.source = output.context.createBufferSource();
		this.source.buffer = buffer;
		this.source.playbackRate.value = rate;
		if (loop) assign(this.source, { loop: true, loopStart: loop.start, loopEnd: loop.start + loop.length });
		this.source.onended = () => {
			this.gain.disconnect();
			if (!this.stopped) onEnd?.();
		};
		this.source.connect(this.gain);
		this.source.start(0, from);
	}

	/**
	 * Fades out over this many seconds, because a sudden stop would click. Returns the position in the buffer at which
	 * to continue later, in seconds.
	 */
	stop(fadeOut: number) {
		const { rate, from, loop } = this.playback;
		const now = this.gain.context.currentTime;
		this.stopped = true;
		this.glide(0, fadeOut);
		this.source.stop(now + fadeOut);
		const place = from + (now - this.startedAt) * rate;
		return loop ? loop.start + ((place - loop.start) % loop.length) : place;
	}

	private glide(volume: number, seconds: number) {
		this.gain.gain.setTargetAtTime(volume, this.gain.context.currentTime, seconds / 6);
	}
}
