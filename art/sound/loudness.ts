import { withoutBass } from "./room";
import { samplesIn } from "./synth";

/** Leaves room for the overshoot of MP3. */
export const CEILING = 0.85;
const KNEE = 0.6;

/** Of the loudest stretch of this length, in dB; deep notes count less, as they do to the ear. */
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

/** Brings a sound to this loudness. The rare peak that would then clip is rounded off. */
export function level(sound: Float32Array, decibels: number, seconds: number) {
	const gain = 10 ** ((decibels - loudness(sound, seconds)) / 20);
	const room = CEILING - KNEE;
	return sound.map((sample) => {
		const size = Math.abs(sample * gain);
		return Math.sign(sample) * (size < KNEE ? size : KNEE + room * Math.tanh((size - KNEE) / room));
	});
}
