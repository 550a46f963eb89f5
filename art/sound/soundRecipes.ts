import { type MusicName, soundPath, VoiceKind } from "../../assets/Script/configs/SoundDefine";
import effects from "../../catalogue/effects.json";
import heroes from "../../catalogue/heroes.json";
import { work } from "../pipeline/workers";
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

/** Renders and encodes the sound with this path. Called in a worker process, because rendering a song takes seconds. */
export async function makeSound(path: string) {
	const [, song] = Object.entries(songs).find(([name]) => soundPath.music(name) === path) ?? [];
	if (song) return loopingMp3(renderSong(song()));
	const [, jingle] = jingles().find(([name]) => name === path) ?? [];
	if (!jingle) throw new Error(`no sound at "${path}"`);
	return mp3(renderJingle(jingle), 64);
}

export function soundRecipes(): Recipe[] {
	const source = sourceKey("art/sound");
	const audio = (path: string, row: unknown): Recipe => {
		const key = digest(source, JSON.stringify(row));
		return { kind: "audio", format: "mp3", path, key, make: () => work("sound", path) };
	};
	return [
		...Object.keys(songs).map((name) => audio(soundPath.music(name), name)),
		...jingles().map(([path, jingle]) => audio(path, jingle)),
	];
}
