import { type InstrumentName, instruments } from "./instruments";
import { level } from "./loudness";
import { type Chord, chordOf, pitchOf, stepsOf } from "./notation";
import { addRoom } from "./room";
import { mixInto, renderNote, samplesIn, seeded } from "./synth";

/**
 * A player who repeats a figure over the chords, from the note `floor` upward.
 * "1", "5", "8": the bass note, the fifth, the octave. "a" to "f": the chord's tones. "*": three of them at once.
 * "x" and "o": the floor itself, hard and soft, for drums.
 */
export type Part = [instrument: InstrumentName, level: number, floor: string, figure: string];

/** A player of the melody, shifted by octaves. */
export type Lead = [instrument: InstrumentName, level: number, octaves?: number];

export interface Theme {
	chords: string;
	melody: string;
}

export interface Song {
	bpm: number;
	beats: number;
	/** Semitones above the written key. */
	transpose?: number;
	/** How late the eighths between the beats come, in beats. */
	swing?: number;
	/** The seconds for which the room rings. */
	room: number;
	sections: [theme: Theme, leads: Lead[], band: Part[]][];
}

/** Times are in bars. */
interface Played {
	instrument: InstrumentName;
	pitch: number;
	at: number;
	length: number;
	level: number;
}

export const MUSIC_LOUDNESS = -21;
const LONGEST_RELEASE = 1.5;

export const barsOf = (line: string) => line.split("|").length;

function pitchesOf(sign: string, { tones, bass }: Chord, floor: number, transpose: number) {
	const above = (tone: number, lowest = floor) => lowest + ((((tone + transpose - lowest) % 12) + 12) % 12);
	// Every chord is laid into the same octave, so the voices move by small steps. A seventh stands in for the root.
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

/** One round of the song. What rings on past its end is laid over its start, so that it repeats without a seam. */
export function renderSong({ bpm, beats, transpose = 0, swing = 0, room, sections }: Song) {
	const bars = sections.reduce((sum, [theme]) => sum + barsOf(theme.chords), 0);
	// Fiftieths of a second are whole samples at every rate that a device decodes to.
	const seconds = Math.round(((bars * beats * 60) / bpm) * 50) / 50;
	const barSeconds = seconds / bars;
	const out = new Float32Array(samplesIn(seconds + LONGEST_RELEASE + room));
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
			// No player is exact, and notes between the beats are lighter.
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
