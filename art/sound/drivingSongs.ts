/*
 * Writes three faster songs in the same text patterns as the calm ones, for renderSong to play.
 * Each function combines themes of eight bars with bands built up by spreading smaller lists, so a
 * change to a basic list reaches each section that uses it. Figures of one, two, four or eight
 * bars fit these themes a whole number of times; other lengths would be cut off at the end of a
 * section.
 */
import type { Part, Song, Theme } from "./Song";

/**
 * One hit on the first beat, then rests to the end of the eighth bar, so that the cymbal marks
 * only the start of a section. A shorter figure would strike again within the theme.
 */
const crash: Part = ["cymbal", 0.13, "C8", "x . . . | . | . | . | . | . | . | ."];

/**
 * Five sections make forty bars of four beats. At 148 beats per minute that is 64.865 seconds,
 * which renderSong rounds to 64.86.
 */
function fight(): Song {
	const charge: Theme = {
		chords: "Am | Em Am | F | G | Am | Em Am | F | E",
		melody: `A4 - - E5 - - A5 - | G5 - E5 D5 E5 - . . | F5 - - E5 - - C5 - | D5 - B4 - G4 - . . |
			A4 - - E5 - - A5 - | B5 - G5 B5 A5 - E5 - | F5 - A5 - C6 - A5 - | B5 - - - G#5 - . .`,
	};
	const clash: Theme = {
		chords: "Dm | Am | Dm | Am | Bb | F | Esus | E",
		melody: `D5 F5 A5 F5 D5 . F5 . | E5 . C5 . A4 . . . | D5 F5 A5 F5 D6 . A5 . | C6 . A5 . E5 . . . |
			D5 F5 Bb5 F5 D5 . F5 . | C5 F5 A5 F5 C5 . F5 . | E5 . A5 . B5 . A5 . | G#5 . E5 . B4 . E5 .`,
	};
	const hope: Theme = {
		chords: "F | G | Em | Am | Dm | G | C | E",
		melody: `A5 - - - - - G5 A5 | B5 - - G5 - - D5 - | G5 - - - B5 - G5 - | A5 - - E5 - - C5 - |
			F5 - - - - - E5 F5 | G5 - - B5 - - D6 - | C6 - - - G5 - E5 - | G#5 - - - B5 - . .`,
	};
	const breath: Theme = {
		chords: "Am | G | F | E | Am | G | F | E",
		melody: "E5 - - . | D5 - - . | C5 - F5 - | E5 - - . | A5 - - . | B5 - G5 - | A5 - C6 - | B5 - G#5 E5",
	};
	// The floor limits "1" but not "5". Am, lowered by 5 semitones, has its bass at E2 and its
	// octave at E3, while its fifth drops to B1, below the floor of D2.
	const pulse: Part[] = [
		["bass", 0.45, "D2", "1 1 8 1 1 8 1 5"],
		["thump", 0.55, "A2", "x . . x x . . ."],
		["shaker", 0.08, "C8", "x o x o x o x o"],
	];
	// The snare plays beats two and four for three bars, and the fourth bar has eight signs
	// instead of four to fit a fill. The figure is heard twice in a theme.
	const drive: Part[] = [...pulse, ["snare", 0.3, "G3", ". x . x | . x . x | . x . x | . . x . . o x x"], crash];
	const stabs: Part = ["lute", 0.18, "A3", "* . . * . . * ."];
	const runs: Part = ["pizzicato", 0.24, "A3", "a b c b a b c b a b c b d c b c"];
	const strings: Part = ["strings", 0.06, "A3", "*"];
	// One bar, five of rest and the two of the roll add up to the eight of the theme, so the drum
	// swells into its end. "1" follows the bass of the chords, so the roll changes pitch between F
	// and E.
	const roll: Part = ["timpani", 0.34, "A2", `1 | ${". | ".repeat(5)} . . . 1 | 1 . 1 . 1 1 1 1`];
	// biome-ignore format: a section a line
	return { bpm: 148, beats: 4, transpose: -5, room: 1.1, sections: [
		[charge, [["horn", 0.5]], [...drive, stabs]],
		[clash, [["marimba", 0.5], ["lute", 0.22]], [...drive, strings]],
		[hope, [["horn", 0.43], ["bell", 0.14, 1]], [...drive, runs, strings]],
		[charge, [["flute", 0.44], ["horn", 0.3, -1]], [...drive, runs]],
		[breath, [["reed", 0.6]], [["pizzicato", 0.34, "A3", "a b c b a b c b a b c b d c b c"], roll]],
	] };
}

/** The music of the trial and of the relics. */
function drill(): Song {
	// "G/B" puts B in the bass, so the first four bars climb by step: G2, A2, Bb2, C3 after
	// transposing, all within the octave above the floor of D2.
	const stairs: Theme = {
		chords: "Am | G/B | C | D | F | G | Am | Am",
		melody: `A4 . A4 B4 C5 - E5 - | B4 . B4 C5 D5 - G5 - | C5 . C5 D5 E5 - G5 - | F#5 - - - D5 - . . |
			F5 . F5 G5 A5 - F5 - | G5 . G5 A5 B5 - G5 - | A5 - - - E5 - C5 - | A4 - - - . . . .`,
	};
	const view: Theme = {
		chords: "F | C | Dm | Am | F | C | Esus | E",
		melody: "C6 - A5 F5 | G5 - E5 . | A5 - F5 D5 | E5 - - . | F5 A5 C6 A5 | G5 - C6 - | B5 - A5 - | G#5 - - .",
	};
	const bass: Part = ["bass", 0.5, "D2", "1 . 1 . 5 . 1 1"];
	const climb: Part = ["pizzicato", 0.28, "E3", "a c b c a c d c"];
	const drums: Part[] = [
		["thump", 0.45, "A2", "x . x ."],
		["snare", 0.2, "G3", ". . x . . o x o"],
		["wood", 0.1, "E6", "x o x o"],
	];
	const strings: Part = ["strings", 0.055, "A3", "*"];
	// biome-ignore format: a section a line
	return { bpm: 120, beats: 4, transpose: -2, room: 1.6, sections: [
		[stairs, [["reed", 0.43]], [bass, climb, ...drums]],
		[view, [["bell", 0.52]], [["pizzicato", 0.34, "E3", "a c b c a c d c"]]],
		[stairs, [["horn", 0.4, -1], ["marimba", 0.36]], [bass, climb, ...drums, crash]],
		[view, [["flute", 0.4]], [bass, climb, ...drums, strings]],
	] };
}

/** The music of the arenas: a march. */
function jjc(): Song {
	const entry: Theme = {
		chords: "C | C | F | C | Am | D7 | G | G7",
		melody: `C5 - - G4 C5 - E5 - | G5 - - - E5 - G5 - | A5 - - G5 F5 - A5 - | G5 - - - - - . . |
			A5 - - E5 A5 - C6 - | A5 - F#5 - D5 - F#5 - | G5 - G5 G5 G5 - D5 - | F5 - D5 - B4 - . .`,
	};
	const laurel: Theme = {
		chords: "C | C7 | F | Fm | C/G | G | Ab Bb | C",
		melody: `C5 - - G4 C5 - E5 - | G5 - - - Bb5 - G5 - | A5 - - G5 A5 - C6 - | Ab5 - - - F5 - . . |
			G5 - - E5 G5 - C6 - | B5 - G5 - D5 - G5 - | Ab5 - Ab5 Ab5 Bb5 - Bb5 Bb5 | C6 - - - - - . .`,
	};
	const duel: Theme = {
		chords: "Am | Em | F | C | Dm | Am | F | G",
		melody: `E5 . E5 A5 C6 . A5 . | B5 . G5 . E5 - - . | F5 . F5 A5 C6 . A5 . | G5 . E5 . C5 - - . |
			D5 E5 F5 G5 A5 . F5 . | C5 D5 E5 G5 A5 . E5 . | F5 G5 A5 B5 C6 . A5 . | B5 . G5 . D5 - - .`,
	};
	// The lute plays only between the beats, where renderSong makes notes softer. The snare's
	// sixteen signs are quarters of a beat, with loud hits on beats two and four and one more
	// halfway after four.
	const march: Part[] = [
		["bass", 0.5, "E2", "1 . 5 . 1 . 5 ."],
		["lute", 0.14, "G3", ". * . * . * . *"],
		["thump", 0.45, "G2", "x . x ."],
		["snare", 0.22, "A3", "o . o o x . o . o . o o x o x o"],
	];
	const pomp: Part[] = [...march, crash, ["timpani", 0.3, "G2", "1 . . . | . . . 5"]];
	const strings: Part = ["strings", 0.055, "C4", "*"];
	// biome-ignore format: a section a line
	return { bpm: 128, beats: 4, transpose: -5, room: 1.4, sections: [
		[entry, [["horn", 0.5]], pomp],
		[laurel, [["horn", 0.43], ["bell", 0.14, 1]], [...pomp, strings]],
		[duel, [["marimba", 0.64]], [["snare", 0.2, "A3", "o . o o x . o . o . o o x o x o"]]],
		[duel, [["flute", 0.42], ["reed", 0.26, -1]], [...march, strings]],
	] };
}

export const drivingSongs = { fight, drill, jjc };
