import { Assets } from "../assets/Assets";
import { Mixer } from "./Mixer";

/**
 * Plays the game's music and sounds, but none until `openPage` reports the first touch or key press. Until then, it
 * loads only what `preload` requests.
 */
export const Audio = new Mixer({
	open: () => (typeof AudioContext === "undefined" ? undefined : new AudioContext()),
	load: async (path) => (await Assets.load(path, "audio")).bytes,
});
