import { Audio } from "#engine";
import { type MusicName, soundPath, type UISoundName } from "../configs/SoundDefine";
import { saved } from "../utils/saved";

/** The music stays under the effects. */
const MUSIC_VOLUME = 0.6;
const VOLUMES_KEY = "volumes";
const ANSWERS_TO_TAPS: UISoundName[] = ["click", "page"];

export type Volumes = [music: number, effects: number, voices: number];

export const MySoundManager = {
	init() {
		Audio.preload(ANSWERS_TO_TAPS.map(soundPath.ui));
		// The server tells them only after the login.
		const volumes = saved.get(VOLUMES_KEY);
		if (volumes) MySoundManager.volumes = volumes.split(" ").map(Number) as Volumes;
	},

	get enable() {
		return Audio.enabled;
	},

	set enable(enable: boolean) {
		Audio.enabled = enable;
	},

	get volumes(): Volumes {
		return [Audio.music.volume, Audio.effects.volume, Audio.voices.volume];
	},

	set volumes(volumes: Volumes) {
		[Audio.music.volume, Audio.effects.volume, Audio.voices.volume] = volumes;
	},

	/** For the next start on this device. */
	keepVolumes() {
		saved.set(VOLUMES_KEY, MySoundManager.volumes.join(" "));
	},

	/** The track that is playing already plays on. */
	playMusic(name: MusicName) {
		Audio.music.play(soundPath.music(name), MUSIC_VOLUME);
	},

	playCityMusic() {
		MySoundManager.playMusic("town");
	},

	playbattlebgMusic() {
		MySoundManager.playMusic("fight");
	},

	playguajiMusic() {
		MySoundManager.playMusic("idle");
	},

	/** True silences everything while the page is hidden; false lets the music go on at its place. */
	stopMusic(stop: boolean) {
		Audio.hidden = stop;
	},

	/** After a reconnect: the effects of the lost scene end, the music goes on. */
	restart() {
		MySoundManager.stopAllEffects();
		Audio.music.resume();
	},

	/** With `restart` it cuts off its own earlier sounding. */
	playUISound(name: UISoundName, options?: { volume?: number; restart?: boolean }) {
		Audio.effects.play(soundPath.ui(name), options);
	},

	/** `kind` is a `VoiceKind` or the number that a skill names; 0 is no voice. */
	playHeroSound(body: number | string, kind: number) {
		if (Number(body) && kind) Audio.voices.play(soundPath.hero(body, kind), { restart: true });
	},

	stopVoices() {
		Audio.voices.stopAll();
	},

	/** `lost` is the share of calls that stay silent, to thin out an endless fight. Id 0 and "" are no sound. */
	playHeroskillSound(id: number | string, speed = 1, lost = 0) {
		if (!Number(id) || Math.random() < lost) return;
		// At the full rate a fast battle would squeak an octave and more too high.
		Audio.effects.play(soundPath.skill(Number(id)), { rate: speed ** 0.25 });
	},

	stopAllEffects() {
		Audio.effects.stopAll();
		Audio.voices.stopAll();
	},

	resumeAllEffects() {
		Audio.effects.resumeAll();
		Audio.voices.resumeAll();
	},
};
