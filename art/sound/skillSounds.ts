import type { Jingle } from "./Jingle";

/** The sounds of skills, by the `timbre` in the catalogue. */
// biome-ignore format: a sound a line
export const skillSounds: Record<string, Jingle> = {
	whoosh: { loudness: -17, room: 0.8, layers: [[0, "swish", "G4", 0.25, 0.8, 26], [0.22, "metal", "A5", 0.15, 0.6], [0.22, "thump", "A2", 0.1, 1], [0.26, "glass", "E6 A6", 0.06, 0.3]] },
	slash: { loudness: -19, room: 0.3, layers: [[0, "swish", "C7", 0.08, 0.8, -17], [0.05, "metal", "F#6", 0.03, 0.35], [0.05, "thump", "E3", 0.04, 0.7]] },
	thump: { loudness: -19, layers: [[0, "thump", "A2", 0.12, 1], [0, "crack", "G5", 0.04, 0.6, -12], [0, "wood", "A3", 0.03, 0.6]] },
	snap: { loudness: -20, layers: [[0, "crack", "C6 G5", 0.06, 0.7], [0, "wood", "E5 A4", 0.06, 0.8], [0.06, "thump", "D3", 0.06, 0.9]] },
	twang: { loudness: -19, layers: [[0, "lute", "A3", 0.12, 1, 2], [0, "wood", "E5", 0.02, 0.4], [0.03, "swish", "E7", 0.13, 0.3, -12]] },
	fire: { loudness: -18, room: 0.4, layers: [[0, "flame", "E4", 0.35, 1, 12], [0, "thump", "G2", 0.12, 0.8], [0.08, "crack", "C7 . G6 . . D7 . A6", 0.04, 0.2]] },
	ice: { loudness: -19, room: 0.7, layers: [[0, "crack", "G6", 0.03, 0.7], [0, "glass", "B6 F#6 C#7 G#6 E6", 0.035, 0.5], [0, "thump", "E3", 0.04, 0.5]] },
	water: { loudness: -19, room: 0.4, layers: [[0, "blast", "C6", 0.15, 0.35, -10], [0, "pop", "G4 D5 A4 F5 C5", 0.055, 0.9, 10]] },
	wind: { loudness: -19, layers: [[0, "swish", "G5", 0.12, 0.7, 14], [0.02, "wind", "A6", 0.3, 0.8, -17]] },
	earth: { loudness: -18, room: 0.4, layers: [[0, "thump", "F2", 0.15, 1], [0, "blast", "G4", 0.2, 0.6, -12], [0.08, "wood", "D4 . G4 C4 . . F4", 0.04, 0.4]] },
	light: { loudness: -18, room: 0.9, layers: [[0, "swish", "C6", 0.12, 0.2, 14], [0, "glass", "A5 E6 A6", 0.04, 0.6], [0.08, "musicBox", "A5+C#6", 0.1, 0.4]] },
	dark: { loudness: -18, room: 0.9, layers: [[0, "reed", "A3+Eb4", 0.35, 0.7, -7], [0, "wind", "E5", 0.25, 0.4, -17], [0, "thump", "E2", 0.15, 0.9]] },
	thunder: { loudness: -17, room: 0.8, layers: [[0, "crack", "C7 G6 E6", 0.03, 0.7], [0, "buzz", "A4", 0.16, 0.4, -17], [0.06, "blast", "C5", 0.35, 0.8, -22], [0.06, "thump", "E2", 0.15, 0.8]] },
	blood: { loudness: -19, room: 0.5, layers: [[0, "thump", "A2 G2", 0.16, 0.9], [0, "pop", "A5 E5", 0.09, 0.7, -12], [0, "swish", "C6", 0.1, 0.25, -12]] },
	poison: { loudness: -20, room: 0.3, layers: [[0, "pop", "C4 F#4 D4 G#4 E4 A#4", 0.06, 1, 8], [0.05, "flame", "C7", 0.3, 0.12, -5]] },
	arcane: { loudness: -18, room: 0.9, layers: [[0, "glass", "D5 F#5 G#5 C6 D6 F#6", 0.04, 0.6], [0, "whistle", "D5", 0.22, 0.25, 12], [0, "thump", "D3", 0.05, 0.5]] },
	chime: { loudness: -19, room: 1, layers: [[0, "musicBox", "F5 A5 C6 F6", 0.08, 0.7], [0, "harp", "F4+C5", 0.3, 0.4]] },
	rise: { loudness: -20, room: 0.6, layers: [[0, "whistle", "G4", 0.26, 0.35, 12], [0, "kalimba", "G4 B4 D5 G5", 0.07, 0.8]] },
	fall: { loudness: -20, room: 0.6, layers: [[0, "whistle", "F5", 0.3, 0.35, -14], [0, "kalimba", "F5 D5 B4 G#4", 0.08, 0.8]] },
	bell: { loudness: -17, room: 0.6, layers: [[0, "wood", "G4", 0.03, 1], [0, "metal", "C5", 0.15, 0.8], [0.14, "pop", "G6 E6 G6 E6 G6", 0.09, 0.35, 3]] },
	boom: { loudness: -19, room: 1, layers: [[0, "timpani", "D2", 0.3, 1], [0, "blast", "E4", 0.4, 0.6, -20], [0, "thump", "D2", 0.15, 1]] },
	roar: { loudness: -16, room: 1.1, layers: [[0, "growl", "G2", 0.22, 0.8, 7], [0.2, "growl", "D3", 0.6, 1, -9], [0.1, "flame", "C5", 0.6, 0.7, -10], [0, "timpani", "D2", 0.3, 1]] },
};
