import { type InstrumentName, instruments } from "./instruments";
import { level } from "./loudness";
import { pitchOf, stepsOf } from "./notation";
import { addRoom } from "./room";
import { mixInto, renderNote, samplesIn } from "./synth";

/**
 * Plays `notes`, beginning after `at` seconds. Each sign takes `step` seconds: "-" holds the note before, "." is a
 * rest, and "+" joins notes that sound together. Each note glides by `bend` semitones.
 */
export type Layer = [at: number, instrument: InstrumentName, notes: string, step: number, level: number, bend?: number];

export interface Jingle {
	/** In dB, measured over the loudest 0.2 seconds. Sounds that play often must be soft. */
	loudness: number;
	/** Seconds of reverberation; none unless stated. */
	room?: number;
	transpose?: number;
	layers: Layer[];
}

export const JINGLE_STRETCH = 0.2;
const INAUDIBLE = 0.002;

export function renderJingle({ loudness, room = 0, transpose = 0, layers }: Jingle) {
	const notes = layers.flatMap(([start, instrument, line, step, level, bend]) => {
		const span = line.split(" ").length * step;
		return stepsOf(line).flatMap(({ sign, at, length }) =>
			sign.split("+").map((name) => {
				const note = { pitch: pitchOf(name) + transpose, seconds: length * span, bend };
				return { sound: renderNote(instruments[instrument], note), at: start + at * span, level };
			}),
		);
	});
	const end = Math.max(...notes.map(({ sound, at }) => samplesIn(at) + sound.length));
	const out = new Float32Array(end + samplesIn(room));
	for (const { sound, at, level } of notes) mixInto(out, sound, at, level);
	if (room) addRoom(out, room, 0.25);
	const levelled = level(out, loudness, JINGLE_STRETCH);
	return levelled.subarray(0, 1 + levelled.findLastIndex((sample) => Math.abs(sample) > INAUDIBLE));
}
