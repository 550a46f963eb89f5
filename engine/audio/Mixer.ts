import { Effects } from "./Effects";
import { Music } from "./Music";
import { type AudioHost, Speaker } from "./Speaker";

/**
 * Plays music, effects and voices by resource path. Each of the three has its own `volume`. If a sound can't be loaded,
 * this is only logged.
 */
export class Mixer {
	readonly music: Music;
	readonly effects: Effects;
	readonly voices: Effects;
	private readonly speaker: Speaker;
	private readonly flags = { enabled: true, hidden: false };

	constructor(host: AudioHost) {
		const audible = () => this.enabled && !this.hidden;
		this.speaker = new Speaker(host, () => this.update());
		this.music = new Music(this.speaker, audible);
		this.effects = new Effects(this.speaker, audible);
		this.voices = new Effects(this.speaker, audible);
	}

	/** If false, no sound plays. */
	get enabled() {
		return this.flags.enabled;
	}

	set enabled(enabled: boolean) {
		this.flags.enabled = enabled;
		this.update();
	}

	/** Whether the page is hidden, which silences everything. The music later continues where it stopped. */
	get hidden() {
		return this.flags.hidden;
	}

	set hidden(hidden: boolean) {
		this.flags.hidden = hidden;
		if (!hidden) this.speaker.wake();
		this.update();
	}

	/** Fetches files ahead, so that their first use is not late. */
	preload(paths: readonly string[]) {
		for (const path of paths) void this.speaker.fetch(path);
	}

	/** Call it in the listener of a touch or a key press: browsers let a page start sound only there. */
	unlock() {
		this.speaker.open();
	}

	private update() {
		this.music.update();
		this.effects.update();
		this.voices.update();
	}
}
