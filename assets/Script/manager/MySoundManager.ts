import { Audio } from "#engine";
import { type MusicName, soundPath, type UISoundName } from "../configs/SoundDefine";
import { saved } from "../utils/saved";

/** The player's music volume is multiplied by this, so that the effects are easy to hear. */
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
	 * Despite its name, it mutes all sounds. Call it with true when the page is hidden, and with false when it is
	 * visible again: the music then continues where it stopped.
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

	/** Plays a voice line of the hero with this body. `kind` is usually a `VoiceKind`; 0 plays nothing. */
	playHeroSound(body: number | string, kind: number) {
		if (Number(body) && kind) Audio.voices.play(soundPath.hero(body, kind), { restart: true });
	},

	stopVoices() {
		Audio.voices.stopAll();
	},

	/**
	 * Plays the sound of a skill. Id 0 and "" play nothing. `speed` is the speed of the battle. `lost` is the
	 * probability, from 0 to 1, that the sound is left out: the endless fight on the idle stage would play too many.
	 */
	playHeroskillSound(id: number | string, speed = 1, lost = 0) {
		if (!Number(id) || Math.random() < lost) return;
		// Speed up the sound less than the battle, because a faster sound also has a higher pitch.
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
