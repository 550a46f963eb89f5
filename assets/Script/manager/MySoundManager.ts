import { Audio } from "#engine";
import { type MusicName, soundPath, type UISoundName } from "../configs/SoundDefine";
import { saved } from "../utils/saved";

/** The music is quieter than the effects. */
const MUSIC_VOLUME = 0.6;
const VOLUMES_KEY = "volumes";
const ANSWERS_TO_TAPS: UISoundName[] = ["click", "page"];

export type Volumes = [music: number, effects: number, voices: number];

export const MySoundManager = {
	init() {
		Audio.preload(ANSWERS_TO_TAPS.map(soundPath.ui));
		// Use the saved volumes, because the server only sends them after the login.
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

	/** Saves the volumes for the next start on this device. */
	keepVolumes() {
		saved.set(VOLUMES_KEY, MySoundManager.volumes.join(" "));
	},

	/** Starts the track. If it is playing already, it continues. */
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

	/**
	 * Despite its name, it mutes all sounds while the page is hidden. With false, the music continues where it stopped.
	 */
	stopMusic(stop: boolean) {
		Audio.hidden = stop;
	},

	/** For a reconnect: stops the effects and the voices, and continues the music. */
	restart() {
		MySoundManager.stopAllEffects();
		Audio.music.resume();
	},

	/** Plays a sound of the interface. With `restart`, the same sound stops first if it is still playing. */
	playUISound(name: UISoundName, options?: { volume?: number; restart?: boolean }) {
		Audio.effects.play(soundPath.ui(name), options);
	},

	/** Plays a hero's voice line. `kind` is a `VoiceKind` or the number that a skill names; 0 is no voice. */
	playHeroSound(body: number | string, kind: number) {
		if (Number(body) && kind) Audio.voices.play(soundPath.hero(body, kind), { restart: true });
	},

	stopVoices() {
		Audio.voices.stopAll();
	},

	/**
	 * Plays the sound of a skill. `lost` is the probability that the sound is left out, so that an endless fight has
	 * fewer sounds. Id 0 and "" are no sound.
	 */
	playHeroskillSound(id: number | string, speed = 1, lost = 0) {
		if (!Number(id) || Math.random() < lost) return;
		// Speed up the sounds less than the battle. Otherwise those of a fast battle would be much too high.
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
