import { withoutBass } from "./room";
import { samplesIn } from "./synth";

/** The highest level of a sound. The encoded MP3 may exceed it a little. */
export const CEILING = 0.85;
const KNEE = 0.6;

/** The loudness of the loudest stretch of `seconds`, in dB. Low notes count less, as they do for the ear. */
export function loudness(sound: Float32Array, seconds: number) {
	const heard = withoutBass(sound, 150);
	const stretch = samplesIn(seconds);
	let [sum, most] = [0, 0];
	for (let at = 0; at < heard.length; at++) {
		sum += heard[at] ** 2 - (at < stretch ? 0 : heard[at - stretch] ** 2);
		most = Math.max(most, sum);
	}
	return 10 * Math.log10(most / stretch);
}

/** Returns the sound at this loudness. Peaks above `KNEE` are rounded off, so that they stay below `CEILING`. */
export function level(sound: Float32Array, decibels: number, seconds: number) {
	const gain = 10 ** ((decibels - loudness(sound, seconds)) / 20);
	const room = CEILING - KNEE;
	return sound.map((sample) => {
		const size = Math.abs(sample * gain);
		return Math.sign(sample) * (size < KNEE ? size : KNEE + room * Math.tanh((size - KNEE) / room));
	});
}
