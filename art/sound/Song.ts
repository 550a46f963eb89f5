import { type InstrumentName, instruments } from "./instruments";
import { level } from "./loudness";
import { type Chord, chordOf, pitchOf, stepsOf } from "./notation";
import { addRoom } from "./room";
import { mixInto, renderNote, samplesIn, seeded } from "./synth";

/**
 * An instrument that accompanies the melody. `figure` is a pattern of signs that repeats and follows the chords, and
 * `floor` sets how high it is played. "1", "5" and "8" are the chord's bass note, its fifth and the octave of the bass
 * note. "a" to "c" are three tones of the chord, and "d" to "f" the same an octave higher. "*" plays "a" to "c" at
 * once. "x" and "o" play `floor` itself, loud and soft, for drums.
 */
export type Part = [instrument: InstrumentName, level: number, floor: string, figure: string];

/** An instrument that plays the melody, shifted by octaves. */
export type Lead = [instrument: InstrumentName, level: number, octaves?: number];

export interface Theme {
	chords: string;
	melody: string;
}

export interface Song {
	bpm: number;
	beats: number;
	/** Transposes the melody and the chords by this number of semitones: up, or down if negative. */
	transpose?: number;
	/** In beats: how late the notes halfway between two beats are played. */
	swing?: number;
	/** Seconds of reverberation. */
	room: number;
	sections: [theme: Theme, leads: Lead[], band: Part[]][];
}

/** A note of the song. `at` and `length` are in bars. */
interface Played {
	instrument: InstrumentName;
	pitch: number;
	at: number;
	length: number;
	level: number;
}

export const MUSIC_LOUDNESS = -21;
const MAX_RELEASE = 1.5;

export const barsOf = (line: string) => line.split("|").length;

function pitchesOf(sign: string, { tones, bass }: Chord, floor: number, transpose: number) {
	const above = (tone: number, lowest = floor) => lowest + ((((tone + transpose - lowest) % 12) + 12) % 12);
	// All chords are played in the same octave, so that the voices move by small steps. A chord with a seventh leaves
	// out its root.
	const close = tones.slice(-3).map((tone) => above(tone));
	close.sort((low, high) => low - high);
	if (sign === "*") return close;
	if (sign === "x" || sign === "o") return [floor];
	if (sign === "1") return [above(bass)];
	if (sign === "5") return [above(tones[2], above(bass) - 5)];
	if (sign === "8") return [above(bass) + 12];
	const index = "abcdef".indexOf(sign);
	if (index < 0) throw new Error(`"${sign}" is no sign of a figure`);
	return [close[index % 3] + 12 * Math.floor(index / 3)];
}

function* sectionNotes([theme, leads, band]: Song["sections"][number], transpose: number): Generator<Played> {
	for (const [instrument, level, octaves = 0] of leads) {
		for (const { sign, at, length } of stepsOf(theme.melody)) {
			yield { instrument, level, at, length, pitch: pitchOf(sign) + transpose + 12 * octaves };
		}
	}
	const chords = stepsOf(theme.chords);
	const bars = barsOf(theme.chords);
	for (const [instrument, level, floor, figure] of band) {
		const rounds = Array(Math.ceil(bars / barsOf(figure))).fill(figure);
		for (const { sign, at, length } of stepsOf(rounds.join("|"))) {
			const chord = chords.find((chord) => at < chord.at + chord.length - 1e-6);
			if (!chord) continue;
			for (const pitch of pitchesOf(sign, chordOf(chord.sign), pitchOf(floor), transpose)) {
				yield { instrument, pitch, at, length, level: sign === "o" ? level / 2 : level };
			}
		}
	}
}

/**
 * Renders one repetition of the song. What still sounds after its end is mixed into its start, so that it repeats
 * without a seam.
 */
export function renderSong({ bpm, beats, transpose = 0, swing = 0, room, sections }: Song) {
	const bars = sections.reduce((sum, [theme]) => sum + barsOf(theme.chords), 0);
	// Round to a multiple of 1/50 second, which is a whole number of samples at every usual sample rate.
	const seconds = Math.round(((bars * beats * 60) / bpm) * 50) / 50;
	const barSeconds = seconds / bars;
	const out = new Float32Array(samplesIn(seconds + MAX_RELEASE + room));
	const rendered = new Map<string, Float32Array>();
	const random = seeded(bars);

	let firstBar = 0;
	for (const section of sections) {
		for (const { instrument, pitch, at, length, level } of sectionNotes(section, transpose)) {
			const key = `${instrument} ${pitch} ${length.toFixed(3)}`;
			const note =
				rendered.get(key) ?? renderNote(instruments[instrument], { pitch, seconds: length * barSeconds * 0.92 });
			rendered.set(key, note);
			const inBeat = (at * beats + 1e-6) % 1;
			const late = Math.abs(inBeat - 0.5) < 0.01 ? swing / beats : 0;
			// Loudness and timing vary a little, like those of a musician. Notes between the beats are softer.
			const touch = (inBeat < 0.01 ? 1 : 0.85) * (0.9 + 0.2 * random());
			mixInto(out, note, (firstBar + at + late) * barSeconds + 0.008 * random(), level * touch);
		}
		firstBar += barsOf(section[0].chords);
	}

	addRoom(out, room, 0.3);
	const round = out.slice(0, samplesIn(seconds));
	mixInto(round, out.subarray(round.length), 0, 1);
	return level(round, MUSIC_LOUDNESS, seconds);
}
