import { Channel } from "./Channel";
import { leadingSilence } from "./samples";
import { Voice } from "./Voice";

const MAX_CLIPS = 48;
const MAX_PER_CLIP = 3;
/** In seconds. A sound doesn't start again within this time, because the two would only be heard as a louder one. */
const MERGE_TIME = 0.03;
/** In seconds. A sound that took longer to load is skipped, because it no longer fits what is on the screen. */
const MAX_LOAD_TIME = 1;
const FADE_OUT = 0.04;

export interface EffectOptions {
	volume?: number;
	rate?: number;
	/** Stops the same sound first if it is still playing. */
	restart?: boolean;
}

interface Effect extends EffectOptions {
	path: string;
	place?: number;
	voice?: Voice;
}

/** Short sounds. Many can play at once, but only `MAX_PER_CLIP` of the same one. */
export class Effects extends Channel {
	/** The decoded sounds, the least recently used first. */
	private readonly clips = new Map<string, Promise<AudioBuffer | undefined>>();
	private readonly running = new Set<Effect>();
	private interrupted: Effect[] = [];
	/**
	 * The last effect that was requested while the browser blocked sound. Only this one plays afterwards, because all
	 * at once would be too loud.
	 */
	private waiting?: Effect;

	play(path: string, options: EffectOptions = {}) {
		void this.start({ ...options, path });
	}

	/** Stops the effects that are playing, and cancels those that are still loading. Later ones play as usual. */
	stopAll() {
		this.interrupted = [...this.running];
		for (const effect of this.interrupted) this.stop(effect);
		this.waiting = undefined;
	}

	/** Continues the effects that the last `stopAll` has stopped, from where they were. */
	resumeAll() {
		for (const effect of this.interrupted.splice(0)) void this.start({ ...effect, voice: undefined });
	}

	/**
	 * Called when the mixer's `enabled` or `hidden` has been set, and when the browser has allowed or blocked sound.
	 */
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
		// Forget the failure, so that the next call tries again.
		this.clips.delete(path);
	}
}
