/*
 * Writes seven songs as text patterns, which renderSong turns into sound that repeats without a
 * seam. Each function sets down a few themes, gathers parts into bands and lists both as sections,
 * so that a theme can return with other leads or another band. A section lasts as many bars as its
 * chords, so a melody needs the same number of bars, while a shorter figure repeats until it fills
 * them. A bar is divided evenly among its own signs, so lines with different numbers of signs stay
 * together.
 */
import type { Part, Song, Theme } from "./Song";

/** The music of the town: a waltz. */
function town(): Song {
	// Six signs share a bar of three beats, so each lasts half a beat: the first E5, held by two
	// "-", sounds for one and a half beats.
	const call: Theme = {
		chords: "C | G/B | Am | Em | F | C/E | Dm | G",
		melody: `E5 - - G5 C6 - | B5 - - A5 G5 - | A5 - - G5 E5 C5 | G5 - - - . . |
			F5 - - G5 A5 - | G5 - E5 - C5 - | D5 - - E5 F5 A5 | G5 - - - . .`,
	};
	const answer: Theme = {
		chords: "C | G/B | Am | Em | F | C/G | G7 | C",
		melody: `E5 - - G5 C6 - | D6 - - C6 B5 - | C6 - - B5 A5 E5 | G5 - - - . . |
			A5 - - G5 F5 A5 | G5 - E5 - C5 - | D5 - F5 - B4 - | C5 - - - . .`,
	};
	const stroll: Theme = {
		chords: "F | G | Em | Am | Dm | G | C | C7",
		melody: `A4 - C5 - F5 - | D5 - - - B4 D5 | G5 - - - E5 D5 | C5 - - - . . |
			F5 - E5 - D5 - | B4 - - C5 D5 F5 | E5 - - - - - | . . G5 - Bb5 -`,
	};
	const evening: Theme = {
		chords: "F | Fm | C/E | A7 | Dm | F | Gsus | G",
		melody: `A5 - - - C6 - | Ab5 - - - F5 - | G5 - E5 - C5 - | C#5 - E5 - G5 - |
			F5 - - E5 D5 - | A4 - C5 - F5 - | D5 - - - C5 - | B4 - - - D5 -`,
	};
	// The floor applies after transposing: C lowered by 2 semitones is Bb, played as Bb2. Each "1"
	// therefore lands between E2 and Eb3, whatever the chord.
	const bass: Part = ["bass", 0.5, "E2", "1 - ."];
	const waltz: Part[] = [bass, ["pizzicato", 0.2, "G3", ". * *"]];
	const flowing: Part[] = [bass, ["harp", 0.24, "G3", "a b c d c b"]];
	const strings: Part = ["strings", 0.05, "A3", "*"];
	const shaker: Part = ["shaker", 0.06, "C8", ". . x o x ."];
	// Seven bars of rest put the run in the eighth bar of the theme, over C7. Without its root and
	// 2 semitones lower, that chord is Ab3, D4, F4 for "a" to "c", and "d" to "f" climb on through
	// Ab4, D5, F5. With another number of rests the run would meet another chord.
	const run: Part = ["harp", 0.26, "G3", `${". | ".repeat(7)} a b c d e f`];
	// biome-ignore format: a section a line
	return { bpm: 118, beats: 3, transpose: -2, room: 1.6, sections: [
		[call, [["kalimba", 0.54]], waltz],
		[answer, [["flute", 0.43]], [...waltz, strings, shaker]],
		[stroll, [["reed", 0.4]], [...flowing, run]],
		[evening, [["flute", 0.36], ["musicBox", 0.14]], [...flowing, strings]],
		[call, [["musicBox", 0.44]], [["harp", 0.2, "G3", "a - c - b -"]]],
		[answer, [["reed", 0.34], ["kalimba", 0.2, -1]], [...waltz, strings, shaker]],
	] };
}

/** The music of the loading screen and the login: a lullaby on a music box. */
function loading(): Song {
	const opening: Theme = {
		chords: "C | Em | F | C | Am | Em | F | G",
		melody: `G5 - E5 G5 C6 - - - | B5 - G5 - E5 - - - | A5 - F5 A5 C6 - A5 - | G5 - - - - - . . |
			A5 - E5 A5 C6 - B5 A5 | G5 - E5 - B4 - - - | C5 - F5 - A5 - G5 F5 | D5 - - - - - . .`,
	};
	const kingdom: Theme = {
		chords: "F | G | Em | Am | Dm | G7 | C | Gsus",
		melody: `A5 - - - C6 - - - | D6 - - C6 B5 - G5 - | B5 - - - G5 - E5 - | C6 - - B5 A5 - - - |
			F5 - A5 - D6 - C6 - | B5 - G5 - F5 - D5 - | E5 - - D5 C5 - - - | . . . . D5 - - -`,
	};
	const band: Part[] = [
		["bass", 0.35, "E2", "1"],
		["harp", 0.22, "E3", "a b c d e d c b"],
	];
	// biome-ignore format: a section a line
	return { bpm: 88, beats: 4, room: 2.2, sections: [
		[opening, [["musicBox", 0.43]], band],
		[kingdom, [["musicBox", 0.29], ["flute", 0.25, -1]], [...band, ["strings", 0.055, "G3", "*"]]],
	] };
}

/** The music of the idle stage: a light melody with pauses. */
function idle(): Song {
	const road: Theme = {
		chords: "C | C | F | C | Am | F | G | G",
		melody: `C5 - E5 G5 - E5 G5 A5 | G5 - - - . . . . | A5 - F5 A5 - C6 A5 F5 | G5 - E5 - . . . . |
			E5 - A5 - A5 G5 E5 - | F5 - A5 - F5 E5 C5 - | D5 - - E5 D5 - B4 - | G4 - - - . . . .`,
	};
	// "Dm G" gives each chord half of the seventh bar. A part takes the first chord that ends
	// after its note begins, so the bass plays "1" from Dm on beat one, but "5" from G on beat
	// three.
	const inn: Theme = {
		chords: "C | C7 | F | Fm | C/G | Am | Dm G | C",
		melody: `C5 - E5 G5 - E5 G5 A5 | Bb5 - G5 - . . . . | A5 - F5 A5 - C6 A5 F5 | Ab5 - F5 - . . . . |
			G5 - E5 G5 C6 - G5 - | A5 - E5 - C5 - E5 - | F5 - D5 - B4 - D5 - | C5 - - - . . . .`,
	};
	const hills: Theme = {
		chords: "Am | Em | F | C | Dm | Am | D7 | G",
		melody: `E5 - - - A5 - - B5 | G5 - - - E5 - . . | F5 - - - A5 - C6 - | G5 - - - - - . . |
			F5 - - E5 D5 - F5 - | E5 - - D5 C5 - A4 - | D5 - - E5 F#5 - A5 - | G5 - - - - - . .`,
	};
	// A sign lasts a whole beat here, so the swing never touches this melody, only the harp's
	// notes between the beats.
	const rest: Theme = {
		chords: "F | C/E | Dm | C | F | C/E | Gsus | G",
		melody: ". . C6 A5 | G5 - . . | . . A5 F5 | E5 - . . | . . A5 C6 | E6 - C6 . | D6 - - . | . . . .",
	};
	// "5" is looked for from five semitones below the bass note upwards, so a perfect fifth sounds
	// a fourth below "1", not above it.
	const bass: Part = ["bass", 0.5, "E2", "1 . 5 ."];
	// Each "o" falls halfway between two beats, where the swing of 0.1 beats delays it by about
	// 0.054 seconds at 112 beats per minute. It also plays at half the level of "x".
	const shaker: Part = ["shaker", 0.07, "C8", "x o x o x o x o"];
	const walk: Part[] = [bass, shaker, ["lute", 0.15, "G3", ". . * . . . * *"], ["wood", 0.16, "G5", ". x . o"]];
	const harp: Part = ["harp", 0.22, "G3", "a c b c a c d c"];
	// biome-ignore format: a section a line
	return { bpm: 112, beats: 4, transpose: -5, swing: 0.1, room: 1.2, sections: [
		[road, [["marimba", 0.58]], walk],
		[inn, [["flute", 0.43]], walk],
		[hills, [["reed", 0.4]], [bass, shaker, harp, ["strings", 0.045, "A3", "*"]]],
		[rest, [["musicBox", 0.5]], [["harp", 0.28, "G3", "a c b c a c d c"]]],
	] };
}

/** The music of the adventure maps: a jig. */
function park(): Song {
	// Twelve signs in four beats make three to a beat. The bar "F G" changes chord after its sixth
	// sign, where the melody reaches G5.
	const sails: Theme = {
		chords: "C | Bb | F | C | C | Bb | F G | C",
		melody: `C5 - G4 C5 D5 E5 G5 - - E5 - C5 | D5 - Bb4 D5 - F5 Bb5 - - F5 - - | A5 - G5 F5 - C5 F5 G5 A5 C6 - A5 | G5 - - - - - . . . . . . |
			C5 - G4 C5 D5 E5 G5 - - E5 - G5 | Bb5 - A5 Bb5 - F5 D5 - - F5 - - | A5 G5 F5 C5 - F5 G5 - D5 B4 - D5 | C5 - - - - - . . . . . .`,
	};
	const horizon: Theme = {
		chords: "Am | F | C | G | Am | F | Bb | G",
		melody: `E5 - A5 - | C6 - A5 F5 | G5 - - E5 | D5 - - . | E5 - A5 B5 | C6 - A5 C6 | D6 - Bb5 F5 | G5 - - .`,
	};
	const band: Part[] = [
		["bass", 0.5, "E2", "1 - . . . 1 5 - . . . ."],
		["lute", 0.2, "G3", "a b c d c b a b c d c b"],
	];
	const drums: Part[] = [
		["thump", 0.35, "C3", "x . . . . o x . . . . ."],
		["shaker", 0.08, "C8", "o . o x . o o . o x . o"],
	];
	// biome-ignore format: a section a line
	return { bpm: 104, beats: 4, transpose: -3, room: 1.5, sections: [
		[sails, [["flute", 0.43]], [...band, ...drums]],
		[horizon, [["horn", 0.4, -1]], [["lute", 0.24, "G3", "a b c d c b a b c d c b"]]],
		[sails, [["marimba", 0.43], ["reed", 0.22, -1]], [...band, ...drums]],
	] };
}

/** The music of the shops: a shuffle. */
function shop(): Song {
	const browse: Theme = {
		chords: "C | A7 | Dm | G7 | Em | A7 | Dm G7 | C",
		melody: `E5 G5 . E5 A5 G5 . . | E5 G5 . E5 C#5 A4 . . | D5 F5 . D5 A5 F5 . . | D5 F5 . D5 B4 G4 . . |
			G5 - B5 G5 E5 - . G5 | A5 - G5 E5 C#5 - . E5 | F5 A5 F5 D5 B4 - D5 - | C5 - - - . . . .`,
	};
	// The "-" signs that open the fourth bar hold the G5 from the end of the third across the bar
	// line, for three eighths of a bar in all.
	const haggle: Theme = {
		chords: "E7 | E7 | A7 | A7 | D7 | D7 | G7 | G7",
		melody: `G#5 - - E5 . B4 D5 E5 | . . . . D5 E5 G#5 - | A5 - - E5 . C#5 E5 G5 | - - . . . . . . |
			F#5 - - D5 . A4 C5 D5 | . . . . C5 D5 F#5 - | G5 - F5 - D5 - B4 - | G4 - . . . . D5 D#5`,
	};
	// The order matters: the last section takes the bass and the shaker as band[0] and band[2] to
	// leave out the lute. The bass figure is two bars long, so "8" is heard in every second bar
	// only.
	const band: Part[] = [
		["bass", 0.55, "E2", "1 . 5 . | 1 . 5 8"],
		["lute", 0.16, "G3", ". . * . . . * ."],
		["shaker", 0.08, "C8", "o . x o o . x o"],
	];
	const blocks: Part = ["wood", 0.15, "A5", ". . x . . . x . | . . x . . o x ."];
	// The twelve signs of the eighth bar are thirds of a beat, four soft hits and then four loud
	// ones. None falls halfway between beats, so the swing leaves the roll even.
	const roll: Part = ["wood", 0.12, "E5", `${". | ".repeat(7)} . . . . o o o o x x x x`];
	const tiptoe: Part = ["pizzicato", 0.42, "E3", "1 . a . 5 . b ."];
	// biome-ignore format: a section a line
	return { bpm: 116, beats: 4, swing: 0.15, room: 0.9, sections: [
		[browse, [["marimba", 0.58]], [...band, roll]],
		[haggle, [["reed", 0.43]], [...band, blocks]],
		[browse, [["flute", 0.32], ["kalimba", 0.22, -1]], [...band, blocks]],
		[haggle, [["kalimba", 0.8]], [tiptoe]],
		[browse, [["reed", 0.5]], [band[0], tiptoe, band[2], roll]],
	] };
}

/** The music of the summon screen. */
function drawCard(): Song {
	// "D/C" changes the chord but keeps C in the bass, so the bass part repeats one note, A2 after
	// transposing, through the first four bars.
	const wish: Theme = {
		chords: "C | D/C | C | D/C | Am | Em | F | G",
		melody: `G5 - - - E5 G5 | A5 - - - F#5 - | G5 - C6 - E6 - | D6 - - - . . |
			C6 - - B5 A5 - | B5 - - - G5 - | A5 - F5 - C6 - | B5 - - - . .`,
	};
	const wonder: Theme = {
		chords: "Ab | Bb | C | C | Ab | Bb | Gsus | G",
		melody: `C6 - - - Ab5 - | D6 - - - F5 - | E5 - G5 - C6 - | G5 - - - . . |
			Eb5 - Ab5 - C6 - | D6 - - C6 Bb5 - | C6 - - - D6 - | B5 - - - . .`,
	};
	const band: Part[] = [
		["bass", 0.35, "E2", "1"],
		["harp", 0.18, "G3", "a b c d e f e d c"],
		["strings", 0.05, "G3", "*"],
	];
	// biome-ignore format: a section a line
	return { bpm: 84, beats: 3, transpose: -3, room: 2.6, sections: [
		[wish, [["bell", 0.4]], band],
		[wonder, [["flute", 0.4]], [["harp", 0.22, "G3", "a b c d e f e d c"], ["glass", 0.08, "C6", ". . . . . . | . . . c b a"]]],
		[wish, [["musicBox", 0.32], ["flute", 0.22, -1]], band],
	] };
}

/** The music of the abyss, with a heartbeat and falling drops. */
function shenyuan(): Song {
	const descent: Theme = {
		chords: "Am | Am | F | F | Dm | Bb | Esus | E",
		melody: "E5 - - A5 | C6 - B5 . | A5 - - F5 | C5 - - . | D5 - F5 A5 | Bb5 - F5 . | E5 - - A5 | G#5 - - .",
	};
	// Am and Fm lie close together. With the strings' floor of E3 and the transposition, they are
	// G3, Bb3, D4 and F#3, Bb3, Eb4: one voice stays and the others move by a semitone.
	const depth: Theme = {
		chords: "Am | Fm | Am | Fm | Dm | Am/E | B7 | E",
		melody: "A4 - C5 E5 | F5 - Ab4 - | A4 - E5 A5 | Ab5 - F5 . | F5 - E5 D5 | C5 - A4 - | B4 - D#5 F#5 | E5 - - .",
	};
	const lantern: Theme = {
		chords: "F | C | Dm | Am | Bb | F | Gm | E",
		melody: `A5 - - C6 - - A5 G5 | G5 - - E5 - - . . | F5 - - A5 - - D6 C6 | C6 - - A5 - - . . |
			D6 - - Bb5 - - F5 G5 | A5 - F5 - C5 - . . | Bb5 - - A5 G5 - D5 - | E5 - - G#5 B5 - - -`,
	};
	const heart: Part = ["thump", 0.4, "A2", "x o . . . . . ."];
	const band: Part[] = [["bass", 0.4, "D2", "1"], ["strings", 0.075, "E3", "*"], heart];
	const drops: Part = ["pizzicato", 0.2, "A3", ". . a . c . b ."];
	const inner: Part = ["harp", 0.2, "E3", "a - b c - b a b | c - b a - b c d"];
	// Falls from "f" to "a" over the last chord of the theme, E: after transposing, from F#7 down
	// to A5.
	const gust: Part = ["glass", 0.1, "A5", `${". | ".repeat(7)} . . f e d c b a`];
	// biome-ignore format: a section a line
	return { bpm: 76, beats: 4, transpose: -2, room: 3, sections: [
		[descent, [["bell", 0.36]], [...band, drops, gust]],
		[depth, [["reed", 0.3]], [...band, ["kalimba", 0.16, "A3", "a c b d a c b c"]]],
		[lantern, [["musicBox", 0.4]], [inner]],
		[descent, [["flute", 0.3, -1], ["bell", 0.14]], [heart, inner, ["strings", 0.06, "E3", "*"], gust]],
	] };
}

export const calmSongs = { town, loading, idle, park, shop, drawCard, shenyuan };
