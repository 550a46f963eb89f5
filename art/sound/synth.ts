export const RATE = 32_000;

/**
 * A partial tone: its frequency as a multiple of the note's, its level, and the seconds in which it falls to about a
 * third. Without `decay` it keeps its level.
 */
type Partial = [ratio: number, level: number, decay?: number];

export interface Instrument {
	partials?: Partial[];
	/** A band of noise, whose frequency follows the note's pitch. The higher `focus`, the narrower the band. */
	noise?: { band: Partial; focus: number };
	attack?: number;
	/** Seconds in which a note fades after its end. */
	release: number;
	/** In semitones. */
	vibrato?: number;
	/** How often the loudness wavers, in Hz. */
	flutter?: number;
	/** Semitones by which a note starts higher, before it quickly falls to its pitch, like that of a drum. */
	punch?: number;
}

export interface Note {
	/** In semitones; 69 is 440 Hz. */
	pitch: number;
	seconds: number;
	/** Semitones by which the pitch glides during the note. */
	bend?: number;
}

const TABLE = 4096;
const sine = Float32Array.from({ length: TABLE }, (_, step) => Math.sin((2 * Math.PI * step) / TABLE));
/** The pitch is calculated once for this many samples. */
const BLOCK = 16;

export const samplesIn = (seconds: number) => Math.round(seconds * RATE);
const fallPerSample = (decay = Infinity) => Math.exp(-1 / (decay * RATE));
const ease = (share: number) => (share >= 1 ? 1 : share * share * (3 - 2 * share));

/** Returns a function like `Math.random`, whose numbers are always the same for the same seed. */
export function seeded(seed: number) {
	let state = seed;
	return () => {
		state = (state + 0x9e3779b9) | 0;
		let mixed = Math.imul(state ^ (state >>> 16), 0x85ebca6b);
		mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
		return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
	};
}

export function renderNote(instrument: Instrument, note: Note) {
	const { partials = [], noise, attack = 0.003, release, flutter } = instrument;
	const out = new Float32Array(samplesIn(note.seconds + release));
	const cycles = cyclesPerSample(instrument, note, out.length);
	for (const partial of partials) addPartial(out, cycles, partial);
	if (noise) addNoise(out, cycles, noise, seeded(note.pitch));
	for (let at = 0; at < out.length; at++) {
		out[at] *= ease(at / RATE / attack) * ease((out.length - 1 - at) / RATE / release) ** 2;
		if (flutter) out[at] *= 0.65 + 0.35 * Math.cos((2 * Math.PI * flutter * at) / RATE);
	}
	return out;
}

export function mixInto(out: Float32Array, sound: Float32Array, seconds: number, level: number) {
	const start = samplesIn(seconds);
	for (let at = 0; at < sound.length; at++) out[start + at] += sound[at] * level;
}

function cyclesPerSample({ vibrato = 0, punch = 0 }: Instrument, { pitch, seconds, bend = 0 }: Note, length: number) {
	const cycles = new Float32Array(length);
	for (let at = 0; at < length; at += BLOCK) {
		const time = at / RATE;
		const waver = vibrato * ease(time / 0.4) * Math.sin(2 * Math.PI * 5.3 * time);
		const now = pitch + bend * Math.min(1, time / seconds) + punch * Math.exp(-time / 0.025) + waver;
		cycles.fill((440 * 2 ** ((now - 69) / 12)) / RATE, at, at + BLOCK);
	}
	return cycles;
}

function addPartial(out: Float32Array, cycles: Float32Array, [ratio, start, decay]: Partial) {
	const fastest = Math.max(cycles[0], cycles[cycles.length - 1]) * ratio;
	if (fastest > 0.4) return;
	// Make high tones softer. Otherwise, they would sound shrill.
	let level = start / (1 + ((fastest * RATE) / 5000) ** 2);
	const fall = fallPerSample(decay);
	let phase = 0;
	for (let at = 0; at < out.length && level > 1e-4; at++) {
		out[at] += level * sine[(phase * TABLE) & (TABLE - 1)];
		phase += cycles[at] * ratio;
		level *= fall;
	}
}

function addNoise(
	out: Float32Array,
	cycles: Float32Array,
	{ band: [ratio, start, decay], focus }: NonNullable<Instrument["noise"]>,
	random: () => number,
) {
	const fall = fallPerSample(decay);
	let level = start;
	let band = 0;
	let low = 0;
	let smooth = 0;
	let tune = 0;
	let even = 0;
	for (let at = 0; at < out.length && level > 1e-4; at++) {
		if (at % BLOCK === 0) {
			tune = Math.tan(Math.PI * Math.min(0.3, cycles[at] * ratio));
			// The filter makes a narrow or a high band louder. `even` compensates for that, so that equal levels sound
			// about equally loud.
			even = 1.5 / Math.sqrt(tune * focus);
		}
		const passed = (band + tune * (random() * 2 - 1 - low)) / (1 + tune * (tune + 1 / focus));
		band = 2 * passed - band;
		low += 2 * tune * passed;
		smooth += Math.min(0.7, 3 * tune) * (passed - smooth);
		out[at] += smooth * even * level;
		level *= fall;
	}
}
