/*
 * Describes each instrument as data that renderNote turns into sound. Jingles and songs name an
 * instrument, and their renderers look it up here and pass it on with the pitch and length of the
 * note. Partials are given relative to the pitch of the note, so one description serves high and
 * low notes alike. Instruments with a regular series of partials compute it with overtones, and
 * the others list theirs by hand.
 */
import type { Instrument } from "./synth";

/**
 * The first `count` partials of a string or a pipe. The larger `tilt`, the softer the higher ones. With `decay`, the
 * higher ones also fade faster.
 */
function overtones(count: number, tilt: number, decay?: number, detune = 1): NonNullable<Instrument["partials"]> {
	return Array.from({ length: count }, (_, index) => {
		// Partials count from 1, while the index starts at 0. An order of 0 would give a frequency
		// of zero and, with a positive tilt, an infinite strength.
		const order = index + 1;
		// For the harp, with a tilt of 1.35 and a decay of 0.6, the second partial becomes about
		// [2, 0.39, 0.34]. Without a decay the third value stays undefined. The strings pass
		// undefined on purpose to reach detune: their first partial at 0.998 then sounds against
		// the added one at 1.003, which makes a slow beating, about 2.2 times a second at 440 Hz.
		return [order * detune, order ** -tilt, decay && decay / order ** 0.8];
	});
}

// biome-ignore format: an instrument a line
export const instruments = {
	// Struck and plucked instruments
	musicBox: { partials: [[1, 1, 0.7], [2, 0.28, 0.4], [3, 0.12, 0.3], [4, 0.26, 0.18], [6.27, 0.14, 0.06]], release: 1.2 },
	bell: { partials: [[1, 0.8, 0.7], [1.003, 0.25, 0.9], [2, 0.42, 0.5], [3.01, 0.26, 0.35], [4, 0.14, 0.25], [5.4, 0.16, 0.1]], release: 1.2 },
	glass: { partials: [[1, 1, 0.22], [2.76, 0.3, 0.09], [5.4, 0.12, 0.04]], release: 0.5 },
	marimba: { partials: [[1, 1.1, 0.3], [2, 0.1, 0.12], [4, 0.5, 0.08], [9.2, 0.16, 0.02]], release: 0.4 },
	kalimba: { partials: [[1, 1, 0.4], [2, 0.36, 0.25], [3, 0.18, 0.15], [5.9, 0.28, 0.035]], release: 0.5 },
	harp: { partials: overtones(10, 1.35, 0.6), attack: 0.005, release: 0.7 },
	lute: { partials: overtones(14, 1, 0.32), release: 0.18 },
	pizzicato: { partials: overtones(10, 1.1, 0.18), attack: 0.006, release: 0.15 },
	// The bass has strong overtones, because a phone can't play its lowest frequency.
	bass: { partials: overtones(6, 1.25, 0.7), attack: 0.008, release: 0.1 },

	// Blown and bowed instruments
	flute: { partials: [[1, 0.7, 3], [2, 0.3, 2], [3, 0.15, 2], [4, 0.06, 1.5], [5, 0.03, 1]], noise: { band: [2, 0.035, 0.12], focus: 5 }, attack: 0.04, release: 0.16, vibrato: 0.12 },
	reed: { partials: [[1, 0.65, 2], [2, 0.06, 2], [3, 0.27, 1.2], [5, 0.1, 0.8], [7, 0.03, 0.5]], attack: 0.022, release: 0.09, vibrato: 0.06 },
	horn: { partials: [[1, 0.55, 3], [2, 0.42, 2], [3, 0.3, 1.5], [4, 0.2, 1], [5, 0.13, 0.7], [6, 0.08, 0.5], [7, 0.05, 0.3]], attack: 0.03, release: 0.14, vibrato: 0.08 },
	strings: { partials: [...overtones(9, 1.25, undefined, 0.998), [1.003, 0.45], [2.005, 0.2], [3.008, 0.1]], attack: 0.35, release: 0.6, vibrato: 0.05 },

	// Percussion
	thump: { partials: [[1, 1, 0.09], [2, 0.3, 0.05], [3.1, 0.15, 0.025]], punch: 16, attack: 0.002, release: 0.2 },
	timpani: { partials: [[1, 1, 0.35], [1.5, 0.45, 0.25], [2, 0.35, 0.18], [2.5, 0.15, 0.1]], noise: { band: [5, 0.3, 0.025], focus: 1 }, punch: 3, release: 0.6 },
	snare: { partials: [[1, 0.6, 0.04]], noise: { band: [11, 0.55, 0.055], focus: 0.8 }, punch: 4, attack: 0.002, release: 0.15 },
	wood: { partials: [[1, 1, 0.022], [2.4, 0.35, 0.011]], attack: 0.001, release: 0.08 },
	shaker: { noise: { band: [1, 1.1, 0.028], focus: 1.6 }, attack: 0.01, release: 0.07 },
	cymbal: { noise: { band: [1, 0.6, 0.35], focus: 1.2 }, attack: 0.006, release: 1.2 },

	// Sound effects
	pop: { partials: [[1, 1, 0.05], [2, 0.15, 0.025]], attack: 0.002, release: 0.06 },
	coin: { partials: [[1, 1, 0.1], [2, 0.22, 0.06], [3, 0.14, 0.04]], attack: 0.001, release: 0.3 },
	metal: { partials: [[1, 0.8, 0.12], [1.51, 0.5, 0.1], [2.32, 0.45, 0.07], [3.77, 0.3, 0.04]], attack: 0.001, release: 0.35 },
	swish: { noise: { band: [1, 1], focus: 2.5 }, attack: 0.05, release: 0.1 },
	wind: { noise: { band: [1, 1], focus: 5 }, attack: 0.22, release: 0.35 },
	crack: { noise: { band: [1, 1, 0.02], focus: 1.2 }, attack: 0.001, release: 0.08 },
	blast: { noise: { band: [1, 1, 0.22], focus: 1 }, attack: 0.008, release: 0.35 },
	flame: { noise: { band: [1, 1, 0.35], focus: 1.4 }, attack: 0.04, release: 0.25, flutter: 21 },
	whistle: { partials: [[1, 1], [2, 0.12], [3, 0.06]], attack: 0.03, release: 0.16, vibrato: 0.6 },
	buzz: { partials: overtones(10, 1, 0.8), attack: 0.005, release: 0.1, flutter: 47 },
	growl: { partials: overtones(14, 0.7), noise: { band: [6, 0.7], focus: 2 }, attack: 0.09, release: 0.35, vibrato: 0.5, flutter: 29 },
} satisfies Record<string, Instrument>;

/**
 * Because the table is checked with "satisfies" rather than given a Record type, its keys stay
 * known. This type is thus the union of the names above, and a layer or part that names an
 * instrument not in the table doesn't compile.
 */
export type InstrumentName = keyof typeof instruments;
