import { requirePackage } from "../project";
import { RATE, samplesIn } from "./synth";

/**
 * In seconds: how much of a loop is repeated before and after it. Decoders shift the sound by less than this, and the
 * engine needs less to smooth the seam.
 */
const LOOP_MARGIN = 0.2;

export async function mp3(sound: Float32Array, bitrate: 40 | 64) {
	const { createMp3Encoder }: typeof import("wasm-media-encoders") = requirePackage("wasm-media-encoders");
	const encoder = await createMp3Encoder();
	encoder.configure({ channels: 1, sampleRate: RATE, outputSampleRate: RATE, bitrate });
	const chunks: Uint8Array[] = [];
	for (let at = 0; at < sound.length; at += RATE) chunks.push(encoder.encode([sound.subarray(at, at + RATE)]).slice());
	return Buffer.concat([...chunks, encoder.finalize()]);
}

/**
 * Encodes a loop, with its end repeated before it and its start repeated after it. So it can repeat without a seam,
 * even if a decoder shifts the sound a little.
 */
export async function loopingMp3(round: Float32Array) {
	const margin = samplesIn(LOOP_MARGIN);
	const sound = new Float32Array(round.length + 2 * margin);
	sound.set(round.subarray(-margin));
	sound.set(round, margin);
	sound.set(round.subarray(0, margin), margin + round.length);
	return Buffer.concat([textTag("LOOP", `${LOOP_MARGIN}+${round.length / RATE}`), await mp3(sound, 40)]);
}

/**
 * An ID3v2.3 tag with one text field. It must be shorter than 128 bytes, because only the last byte of each size is
 * set.
 */
function textTag(name: string, value: string) {
	const field = `\0${name}\0${value}\0`;
	const size = (text: string) => `\0\0\0${String.fromCharCode(text.length)}`;
	const frame = `TXXX${size(field)}\0\0${field}`;
	return Buffer.from(`ID3\x03\0\0${size(frame)}${frame}`, "latin1");
}
