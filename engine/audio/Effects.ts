import { Channel } from "./Channel";
import { leadingSilence } from "./samples";
import { Voice } from "./Voice";

const MAX_CLIPS = 48;
const MAX_PER_CLIP = 3;
/** Nine hits in one frame are one hit to the ear, only nine times as loud. */
const MERGE_TIME = 0.03;
/** A sound that loads for longer than this no longer belongs to what is on the screen. */
const MAX_LOAD_TIME = 1;
const FADE_OUT = 0.04;

export interface EffectOptions {
	volume?: number;
	rate?: number;
	/** Cuts off what is sounding of the same clip. */
	restart?: boolean;
}

interface Effect extends EffectOptions {
	path: string;
	place?: number;
	voice?: Voice;
}

/** Short sounds, any number at once. */
export class Effects extends Channel {
	/** In the order of their last use. */
	private readonly clips = new Map<string, Promise<AudioBuffer | undefined>>();
	private readonly running = new Set<Effect>();
	private interrupted: Effect[] = [];
	/** Only the latest waits for the first touch: all at once would be a bang. */
	private waiting?: Effect;

	play(path: string, options: EffectOptions = {}) {
		void this.start({ ...options, path });
	}

	/** Also ends those that are still loading. Later ones play as usual. */
	stopAll() {
		this.interrupted = [...this.running];
		for (const effect of this.interrupted) this.stop(effect);
		this.waiting = undefined;
	}

	/** Lets what the last `stopAll` cut off go on at its place. */
	resumeAll() {
		for (const effect of this.interrupted.splice(0)) void this.start({ ...effect, voice: undefined });
	}

	/** Brings what sounds in line with what is wanted. */
	update() {
		const { waiting } = this;
		this.waiting = undefined;
		if (!this.audible()) this.stopAll();
		else if (waiting) void this.start(waiting);
	}

	private async start(effect: Effect) {
		const { output } = this;
		if (!this.audible()) return;
		if (!output) {
			this.waiting = effect;
			return;
		}
		const askedAt = output.context.currentTime;
		this.running.add(effect);
		const buffer = await this.clip(effect.path);
		const now = output.context.currentTime;
		if (!this.running.delete(effect) || !buffer || now - askedAt > MAX_LOAD_TIME) return;

		const twins = [...this.running].filter(({ path, voice }) => voice && path === effect.path);
		if (twins.some(({ voice }) => voice && now - voice.startedAt < MERGE_TIME)) return;
		for (const twin of effect.restart ? twins : twins.slice(0, 1 - MAX_PER_CLIP)) this.stop(twin);

		const { volume = 1, rate = 1, place: from = leadingSilence(buffer) } = effect;
		effect.voice = new Voice(output, buffer, { volume, rate, from, onEnd: () => this.running.delete(effect) });
		this.running.add(effect);
	}

	private stop(effect: Effect) {
		effect.place = effect.voice?.stop(FADE_OUT);
		this.running.delete(effect);
	}

	private clip(path: string) {
		const clip = this.clips.get(path) ?? this.decode(path);
		this.clips.delete(path);
		this.clips.set(path, clip);
		const [oldest] = this.clips.keys();
		if (this.clips.size > MAX_CLIPS) this.clips.delete(oldest);
		return clip;
	}

	private async decode(path: string) {
		const file = await this.speaker.fetch(path);
		if (file) return this.speaker.decode(path, file);
		// The network may be back by the next time.
		this.clips.delete(path);
	}
}
