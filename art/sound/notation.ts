const LETTERS = "C D EF G A B";
const QUALITIES: Record<string, number[]> = {
	"": [0, 4, 7],
	m: [0, 3, 7],
	"7": [0, 4, 7, 10],
	m7: [0, 3, 7, 10],
	sus: [0, 5, 7],
};

/** In semitones above C: "F#" → 6, "Bb" → 10. */
const semitoneOf = (name: string) => LETTERS.indexOf(name[0]) + (name[1] === "#" ? 1 : name[1] === "b" ? -1 : 0);

/** In semitones: "A4" → 69. */
export function pitchOf(name: string) {
	const found = /^([A-G][#b]?)(\d)$/.exec(name);
	if (!found) throw new Error(`"${name}" is no note`);
	return semitoneOf(found[1]) + 12 * (Number(found[2]) + 1);
}

/** The notes of a chord, in semitones above a C. */
export interface Chord {
	tones: number[];
	bass: number;
}

/** Reads a chord such as "Am7", "Gsus" or "C/E". */
export function chordOf(name: string): Chord {
	const found = /^([A-G][#b]?)(\w*)(?:\/([A-G][#b]?))?$/.exec(name);
	const steps = found && QUALITIES[found[2]];
	if (!found || !steps) throw new Error(`"${name}" is no chord`);
	return { tones: steps.map((step) => semitoneOf(found[1]) + step), bass: semitoneOf(found[3] ?? found[1]) };
}

/** A sign of the notation, such as a note or a chord. `at` and `length` are in bars. */
export interface Step {
	sign: string;
	at: number;
	length: number;
}

/**
 * Reads notes or chords such as "E5 - G5 . | C6". Bars are separated by "|", and the signs in a bar have equal lengths.
 * "-" extends the sign before it, and "." is a rest.
 */
export function stepsOf(line: string): Step[] {
	const steps: Step[] = [];
	for (const [bar, text] of line.split("|").entries()) {
		const signs = text.trim().split(/\s+/);
		for (const [index, sign] of signs.entries()) {
			if (sign === "-") steps[steps.length - 1].length += 1 / signs.length;
			else steps.push({ sign, at: bar + index / signs.length, length: 1 / signs.length });
		}
	}
	return steps.filter(({ sign }) => sign !== ".");
}
