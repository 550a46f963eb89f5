import { RATE, samplesIn } from "./synth";

/**
 * The delays of the echoes, in seconds. They are irregular, so that no single pitch resonates. `SMEARS` blur the
 * echoes.
 */
const ECHOES = [0.0253, 0.0269, 0.029, 0.0307, 0.0322, 0.0338, 0.0353, 0.0367];
const SMEARS = [0.0126, 0.01, 0.0077, 0.0051];

/** Adds reverberation that fades within `seconds`. The sound must end with that much silence. */
export function addRoom(sound: Float32Array, seconds: number, share: number) {
	const wet = new Float32Array(sound.length);
	const bright = withoutBass(sound, 250);
	for (const echo of ECHOES) {
		const line = new Float32Array(samplesIn(echo));
		const feedback = 0.001 ** (echo / seconds);
		for (let at = 0, slot = 0, dull = 0; at < sound.length; at++) {
			wet[at] += line[slot];
			dull += 0.65 * (line[slot] - dull);
			line[slot] = bright[at] + dull * feedback;
			if (++slot === line.length) slot = 0;
		}
	}
	for (const smear of SMEARS) {
		const line = new Float32Array(samplesIn(smear));
		for (let at = 0, slot = 0; at < sound.length; at++) {
			const held = line[slot];
			line[slot] = wet[at] + held / 2;
			wet[at] = held - line[slot] / 2;
			if (++slot === line.length) slot = 0;
		}
	}
	for (let at = 0; at < sound.length; at++) sound[at] += (wet[at] * share) / 5;
}

export function withoutBass(sound: Float32Array, hertz: number) {
	const follow = 1 - Math.exp((-2 * Math.PI * hertz) / RATE);
	const out = new Float32Array(sound.length);
	for (let at = 0, bass = 0; at < sound.length; at++) {
		bass += follow * (sound[at] - bass);
		out[at] = sound[at] - bass;
	}
	return out;
}
