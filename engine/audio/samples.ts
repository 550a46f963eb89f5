/** The part of a track that repeats, in seconds. */
export interface Loop {
	start: number;
	length: number;
}

export interface Track {
	buffer: AudioBuffer;
	loop: Loop;
}

const SEAM_SECONDS = 0.05;
const MAX_PADDING_SECONDS = 0.1;
const SILENCE = 0.001;

/**
 * Returns the loop that an MP3 file gives in its ID3 text field LOOP, as "start+length" in seconds. Repeating the whole
 * file would leave gaps, because MP3 files have silence at both ends.
 */
export function statedLoop(file: ArrayBuffer): Loop | undefined {
	const head = String.fromCharCode(...new Uint8Array(file.slice(0, 256)));
	const found = head.startsWith("ID3") && /LOOP\0([\d.]+)\+([\d.]+)/.exec(head);
	return found ? { start: Number(found[1]), length: Number(found[2]) } : undefined;
}

/** Prepares a decoded track for repeating. Without a usable `stated` loop, the whole buffer repeats. */
export function closeLoop(buffer: AudioBuffer, stated?: Loop): Track {
	const rate = buffer.sampleRate;
	const whole = { buffer, loop: { start: 0, length: buffer.duration } };
	if (!stated) return whole;
	const start = Math.round(stated.start * rate);
	const length = Math.round(stated.length * rate);
	if (!(length > 0 && start + length <= buffer.length)) return whole;

	// Blend the end of the loop into the music just before its start. Otherwise each repetition would click.
	const seam = Math.min(start, length, Math.round(SEAM_SECONDS * rate));
	for (let channel = 0; channel < buffer.numberOfChannels; channel++) {
		const samples = buffer.getChannelData(channel);
		for (let step = 1; step <= seam; step++) {
			const before = start - seam + step - 1;
			samples[before + length] += ((samples[before] - samples[before + length]) * step) / seam;
		}
	}
	return { buffer, loop: { start: start / rate, length: length / rate } };
}

/**
 * Returns how many seconds of silence to skip at the start of an effect, so that its sound isn't late. Returns 0 if the
 * silence lasts `MAX_PADDING_SECONDS` or longer.
 */
export function leadingSilence(buffer: AudioBuffer) {
	const head = buffer.getChannelData(0).subarray(0, Math.round(MAX_PADDING_SECONDS * buffer.sampleRate));
	const first = head.findIndex((sample) => Math.abs(sample) > SILENCE);
	return Math.max(0, first) / buffer.sampleRate;
}
