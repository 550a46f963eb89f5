/** What the audio needs of its surroundings. */
export interface AudioHost {
	/** Gives nothing where there is no Web Audio. */
	open(): AudioContext | undefined;
	load(path: string): Promise<ArrayBuffer>;
}

/** The way out: opened by the first touch, as browsers demand. */
export class Speaker {
	private context?: AudioContext;
	private limiter?: DynamicsCompressorNode;
	private readonly reported = new Set<string>();

	constructor(
		private readonly host: AudioHost,
		private readonly onChange: () => void,
	) {}

	/** Nothing before the first touch and while the system holds the sound back (a call, a locked phone). */
	get output(): AudioNode | undefined {
		return this.context?.state === "running" ? this.limiter : undefined;
	}

	open() {
		if (this.context) return this.wake();
		this.context = this.host.open();
		if (!this.context) return;
		// A battle's hits pile up; this keeps their sum from clipping.
		this.limiter = this.context.createDynamicsCompressor();
		this.limiter.threshold.value = -6;
		this.limiter.knee.value = 4;
		// The limiter adds gain of its own and lets the first millisecond of a peak through.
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

	/** A sound that is missing or broken stays silent and is named once. */
	async fetch(path: string) {
		return this.host.load(path).catch((error) => this.report(`"${path}"`, error));
	}

	async decode(path: string, file: ArrayBuffer) {
		// Decoding takes the bytes away from their owner, hence the copy.
		return this.context?.decodeAudioData(file.slice(0)).catch((error) => this.report(`"${path}"`, error));
	}

	private report(what: string, error: unknown): undefined {
		if (!this.reported.has(what)) console.warn(`No sound from ${what}: ${error}`);
		this.reported.add(what);
	}
}
