import type { UISoundName } from "../../assets/Script/configs/SoundDefine";
import type { Jingle } from "./Jingle";

// biome-ignore format: a sound a line
export const interfaceSounds: Record<UISoundName, Jingle> = {
	click: { loudness: -24, layers: [[0, "pop", "E5", 0.04, 1, 5], [0, "wood", "C6", 0.02, 0.4]] },
	page: { loudness: -24, layers: [[0, "swish", "C6", 0.06, 0.25, 12], [0.02, "marimba", "G5", 0.03, 0.5], [0, "wood", "D5", 0.02, 0.6]] },
	main: { loudness: -21, room: 0.5, layers: [[0, "swish", "G6", 0.12, 0.15, -14], [0.02, "kalimba", "G5 C5", 0.08, 1]] },
	desktop: { loudness: -20, room: 0.7, layers: [[0, "swish", "C5", 0.2, 0.3, 19], [0.04, "harp", "C5 E5 G5 D6", 0.06, 0.8]] },
	refresh: { loudness: -20, room: 0.4, layers: [[0, "swish", "G5 C6", 0.09, 0.2, 12], [0.03, "marimba", "C5 G5 D5 A5 E6", 0.055, 0.8]] },
	lock: { loudness: -22, layers: [[0, "wood", "A5 D5", 0.07, 1], [0.07, "metal", "E6", 0.02, 0.25], [0.07, "thump", "A3", 0.03, 0.4]] },
	equip: { loudness: -19, room: 0.4, layers: [[0, "thump", "D3", 0.08, 0.9], [0, "metal", "G5 D6", 0.08, 0.6], [0.16, "glass", "G6", 0.1, 0.35]] },

	get: { loudness: -16, room: 0.9, layers: [[0, "marimba", "G4 C5 E5", 0.08, 0.9], [0.24, "bell", "G5+C6", 0.4, 0.55], [0.24, "harp", "C4+G4+E5", 0.5, 0.35], [0.36, "glass", "E6 G6 C7", 0.08, 0.2]] },
	ZbUp: { loudness: -17, room: 0.7, layers: [[0, "whistle", "C5", 0.2, 0.2, 12], [0, "kalimba", "C5 E5 G5 C6", 0.055, 0.8], [0.24, "bell", "E6", 0.2, 0.6]] },
	heroIn: { loudness: -18, room: 0.8, layers: [[0, "swish", "E5", 0.14, 0.3, 14], [0.12, "thump", "G2", 0.1, 0.8], [0.12, "harp", "G4 D5 G5 B5", 0.04, 0.6]] },
	gjdl: { loudness: -20, layers: [[0, "coin", "B5 E6 -", 0.06, 1], [0.19, "coin", "G6 . E6", 0.04, 0.3]] },
	mxq: { loudness: -19, room: 0.5, layers: [[0, "wind", "C5", 0.55, 0.3, 19], [0.1, "pop", "C5 E5 G5 A5 C6 E6", 0.09, 0.8, 4], [0.7, "coin", "E6 G6 C7", 0.06, 0.45]] },

	fight: { loudness: -15, room: 1, layers: [[0, "timpani", "D3 . A2 D3", 0.11, 0.9], [0, "horn", "D4+A4 . D4+A4 A4+D5 - - -", 0.11, 0.55], [0.33, "cymbal", "C8", 0.1, 0.25], [0.33, "metal", "D6", 0.1, 0.25]] },
	jjc: { loudness: -16, room: 1.1, layers: [[0, "horn", "G4 G4 G4 C5+E4 - E5+G4 G5+C5 - - -", 0.1, 0.7], [0, "snare", "G3 G3 G3 G3", 0.1, 0.35], [0.6, "timpani", "C3", 0.3, 0.8], [0.6, "cymbal", "C8", 0.1, 0.2]] },

	combo: { loudness: -16, room: 1.3, layers: [[0, "wind", "C5", 0.8, 0.3, 24], [0, "harp", "C4 E4 G4 A4 C5 D5 E5 G5 A5 C6", 0.08, 0.5], [0.85, "bell", "G5+D6", 0.4, 0.6], [0.85, "thump", "C3", 0.1, 0.8]] },
	comboEnd: { loudness: -15, room: 1.4, layers: [[0, "wind", "G4", 0.9, 0.35, 29], [0, "harp", "F4 A4 C5 F5 A5 G4 B4 D5 G5 B5 D6 G6", 0.075, 0.5], [0.95, "bell", "E5+G5+C6", 0.5, 0.5], [0.95, "timpani", "C3", 0.3, 0.9], [0.95, "cymbal", "C8", 0.1, 0.2], [1.1, "glass", "G6 E6 C7 G6", 0.09, 0.2]] },
	comboFlip: { loudness: -23, layers: [[0, "crack", "E6", 0.03, 0.5, 7], [0.015, "pop", "A5", 0.05, 1, 7]] },
	comboExh: { loudness: -15, room: 1.5, layers: [[0, "horn", "G4+C5 G4+C5 G4+C5 Ab4+C5+Eb5 - - Bb4+D5+F5 - - C5+E5+G5 - - - - - -", 0.1, 0.5], [0.3, "timpani", "Ab2 Bb2 C3", 0.3, 0.8], [0.9, "cymbal", "C8", 0.2, 0.25], [0.9, "bell", "C6 E6 G6 C7", 0.1, 0.3]] },

	starReset: { loudness: -19, room: 0.7, layers: [[0, "glass", "E6 C6 A5 G5 C6 G6", 0.055, 0.7], [0, "swish", "C7", 0.2, 0.12, -17]] },
	starSwitch: { loudness: -20, room: 0.7, layers: [[0, "swish", "G5", 0.2, 0.3, 12], [0.05, "musicBox", "D5 A5 D6", 0.07, 0.7]] },
	starChange: { loudness: -19, room: 0.9, layers: [[0, "wind", "C5", 1.2, 0.15, 19], [0, "marimba", "C5 . . E5 . . G5 . A5 . C6 . G5 A5 C6 D6 A5 C6 D6 E6", 0.06, 0.7], [1.22, "bell", "C6+G6", 0.3, 0.45]] },
	ding: { loudness: -20, room: 0.5, layers: [[0, "glass", "E6", 0.1, 1], [0, "coin", "E5", 0.05, 0.3]] },
	pull: { loudness: -20, layers: [[0, "wood", "G4 A4 C5 D5", 0.045, 0.7], [0.2, "thump", "G3", 0.05, 0.7], [0.2, "pop", "G4", 0.09, 1, 12]] },
	pity: { loudness: -19, room: 0.8, layers: [[0, "kalimba", "G5 F#5 F5 E5+C5 -", 0.15, 0.9], [0.45, "harp", "C4+G4", 0.3, 0.4]] },
};
