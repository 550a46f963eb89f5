/*
 * Derives a short jingle from a hero's id, kind and element and from the occasion. The id seeds
 * all the random draws, so the sounds of one hero share their motif, key and basic tempo, and
 * repeated calls give the same result. Only the choice of layers depends on the occasion.
 */
import { VoiceKind } from "../../assets/Script/configs/SoundDefine";
import type { InstrumentName } from "./instruments";
import type { Jingle } from "./Jingle";
import { seeded } from "./synth";

const BRIGHT = ["C5", "D5", "E5", "G5", "A5", "C6"];
const DARK = ["C5", "Eb5", "F5", "G5", "Bb5", "C6"];

const byElement: Record<string, [instrument: InstrumentName, scale: string[]]> = {
	fire: ["horn", BRIGHT],
	ice: ["glass", BRIGHT],
	water: ["kalimba", BRIGHT],
	wind: ["flute", BRIGHT],
	earth: ["marimba", BRIGHT],
	light: ["bell", BRIGHT],
	thunder: ["lute", BRIGHT],
	arcane: ["musicBox", DARK],
	dark: ["reed", DARK],
	blood: ["harp", DARK],
	poison: ["pizzicato", DARK],
};

/**
 * Returns the sound of a hero for an occasion, such as a victory. Three of its notes, its key and its tempo depend on
 * the hero's id.
 */
export function heroChime(hero: { id: number; kind: string; element: string }, kind: VoiceKind): Jingle {
	const [instrument, scale] = byElement[hero.element] ?? byElement.earth;
	// The draws must keep their order: three notes, tempo, key. An extra draw in between would
	// change the heroes' later values.
	const random = seeded(hero.id);
	const unused = [...scale];
	// Removing each note drawn keeps the three different. Draws of 0.5 from BRIGHT give G5, E5,
	// A5.
	const [first, second, third] = [0, 1, 2].flatMap(() => unused.splice(Math.floor(random() * unused.length), 1));
	const motif = `${first} ${second} ${third}`;
	const step = 0.085 + 0.04 * random();
	// Gives -6 to 2 semitones, or -17 to -9 for a boss.
	const transpose = Math.floor(random() * 9) - (hero.kind === "boss" ? 17 : 6);

	// biome-ignore format: a mood a line
	const layers: Record<VoiceKind, Jingle["layers"]> = {
		[VoiceKind.Sound_Get]: [[0, instrument, `${first} - ${second} ${third} - G5 C6 - -`, step, 1], [6 * step, "harp", "C4+G4", 0.3, 0.35]],
		[VoiceKind.Sound_Add]: [[0, instrument, `${motif} -`, step, 1]],
		[VoiceKind.Sound_FrightStart]: [[0, instrument, `${first} ${motif} . G5 -`, step * 0.8, 1], [0, "thump", "C3 . . . . G3", step * 0.8, 0.6]],
		[VoiceKind.Sound_Dead]: [[0, instrument, motif, step * 1.4, 0.8], [step * 4.2, instrument, "G4", 0.35, 1, -4]],
		[VoiceKind.Sound_Victory]: [[0, instrument, `${motif} ${motif} C6 - - -`, step * 0.85, 1], [5.1 * step, "glass", "G5 C6 G6", 0.07, 0.3]],
	};
	return { loudness: -19, room: 0.6, transpose, layers: layers[kind] };
}
