import { type MusicName, soundPath, VoiceKind } from "../../assets/Script/configs/SoundDefine";
import effects from "../../catalogue/effects.json";
import heroes from "../../catalogue/heroes.json";
import { digest, sourceKey } from "../project";
import type { Recipe } from "../Recipe";
import { calmSongs } from "./calmSongs";
import { drivingSongs } from "./drivingSongs";
import { heroChime } from "./heroChime";
import { interfaceSounds } from "./interfaceSounds";
import { type Jingle, renderJingle } from "./Jingle";
import { loopingMp3, mp3 } from "./mp3";
import { renderSong, type Song } from "./Song";
import { skillSounds } from "./skillSounds";

export const songs: Record<MusicName, () => Song> = { ...calmSongs, ...drivingSongs };

/** Every short sound with its path. */
export function jingles(): [string, Jingle][] {
	const row = (path: string, jingle: Jingle | undefined): [string, Jingle] => {
		if (!jingle) throw new Error(`the catalogue names an unknown timbre for "${path}"`);
		return [path, jingle];
	};
	return [
		...Object.entries(interfaceSounds).map(([name, jingle]) => row(soundPath.ui(name), jingle)),
		...effects.sounds.map(({ id, timbre }) => row(soundPath.skill(id), skillSounds[timbre])),
		...heroes.flatMap((hero) =>
			Object.values(VoiceKind).map((kind) => row(soundPath.hero(hero.id, kind), heroChime(hero, kind))),
		),
	];
}

export function soundRecipes(): Recipe[] {
	const source = sourceKey("art/sound");
	const audio = (path: string, row: unknown, make: () => Promise<Uint8Array>): Recipe => {
		return { kind: "audio", format: "mp3", path, key: digest(source, JSON.stringify(row)), make };
	};
	return [
		...Object.entries(songs).map(([name, song]) =>
			audio(soundPath.music(name), name, () => loopingMp3(renderSong(song()))),
		),
		...jingles().map(([path, jingle]) => audio(path, jingle, () => mp3(renderJingle(jingle), 64))),
	];
}
