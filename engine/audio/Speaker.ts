/** What the audio needs from the browser. Tests replace it. */
export interface AudioHost {
	/** Returns undefined where there is no Web Audio. */
	open(): AudioContext | undefined;
	load(path: string): Promise<ArrayBuffer>;
}

/** The audio output that all sounds share. The first touch or key press must open it, because browsers demand that. */
export class Speaker {
	private context?: AudioContext;
	private limiter?: DynamicsCompressorNode;
	private readonly reported = new Set<string>();

	constructor(
		private readonly host: AudioHost,
		private readonly onChange: () => void,
	) {}

	/** Undefined before the first touch or key press, and while the system blocks sound (a call, a locked phone). */
	get output(): AudioNode | undefined {
		return this.context?.state === "running" ? this.limiter : undefined;
	}

	open() {
		if (this.context) return this.wake();
		this.context = this.host.open();
		if (!this.context) return;
		// In a battle, many effects play at once. The limiter keeps their sum from clipping.
		this.limiter = this.context.createDynamicsCompressor();
		this.limiter.threshold.value = -6;
		this.limiter.knee.value = 4;
		// Lower the volume a little, because the limiter adds gain and needs some milliseconds to react to a peak.
		const headroom = this.context.createGain();
		headroom.gain.value = 0.8;
		headroom.connect(this.context.destination);
		this.limiter.connect(headroom);
		this.context.onstatechange = this.onChange;
		this.wake();
		this.onChange();
	}

	wake() {
		if (this.context?.state === "running") return;
		this.context?.resume().catch((error) => this.report("the audio device", error));
	}

	/** Resolves with undefined if the sound can't be loaded. Logs a warning, but only once for each sound. */
	async fetch(path: string) {
		return this.host.load(path).catch((error) => this.report(`"${path}"`, error));
	}

	async decode(path: string, file: ArrayBuffer) {
		// Pass a copy, because `decodeAudioData` detaches the buffer, but the cache still needs it.
		return this.context?.decodeAudioData(file.slice(0)).catch((error) => this.report(`"${path}"`, error));
	}

	private report(what: string, error: unknown): undefined {
		if (!this.reported.has(what)) console.warn(`No sound from ${what}: ${error}`);
		this.reported.add(what);
	}
}
