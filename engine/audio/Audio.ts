import { Assets } from "../assets/Assets";
import { Mixer } from "./Mixer";

/** Stays silent, and loads only what is preloaded, until `openPage` reports a touch. */
export const Audio = new Mixer({
	open: () => (typeof AudioContext === "undefined" ? undefined : new AudioContext()),
	load: async (path) => (await Assets.load(path, "audio")).bytes,
});
