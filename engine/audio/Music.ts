import { Channel } from "./Channel";
import { closeLoop, statedLoop, type Track } from "./samples";
import { Voice } from "./Voice";

const FADE_IN = 0.12;
const FADE_OUT = 0.5;

interface Piece {
	path: string;
	volume: number;
	requested?: boolean;
	track?: Track;
	place?: number;
	voice?: Voice;
}

/** Plays one music track at a time. Only the current one stays decoded, because a decoded track takes much memory. */
export class Music extends Channel {
	private piece?: Piece;
	private paused = false;

	get path() {
		return this.piece?.path;
	}

	/** Plays the track in a loop. If it is the current one already, it continues where it is. */
	play(path: string, volume = 1) {
		if (path !== this.path) {
			this.stop();
			this.piece = { path, volume };
		}
		this.resume();
	}

	stop() {
		this.piece?.voice?.stop(FADE_OUT);
		this.piece = undefined;
	}

	pause() {
		this.paused = true;
		this.update();
	}

	resume() {
		this.paused = false;
		this.update();
	}

	/** Starts, continues or pauses the track, depending on whether it may be heard now. */
	update() {
		const { piece, output } = this;
		if (!piece) return;
		if (this.paused || !this.audible()) {
			if (piece.voice) piece.place = piece.voice.stop(FADE_IN);
			piece.voice = undefined;
		} else if (output && piece.track) {
			const { buffer, loop } = piece.track;
			const from = piece.place ?? loop.start;
			piece.voice ??= new Voice(output, buffer, { volume: piece.volume, rate: 1, from, loop, fadeIn: FADE_IN });
		} else if (output && !piece.requested) {
			void this.load(piece);
		}
	}

	private async load(piece: Piece) {
		piece.requested = true;
		const file = await this.speaker.fetch(piece.path);
		if (piece !== this.piece) return;
		const buffer = file && (await this.speaker.decode(piece.path, file));
		if (piece !== this.piece) return;
		// Drop the track after a failure, so that the next `play` tries again.
		if (!file || !buffer) return this.stop();
		piece.track = closeLoop(buffer, statedLoop(file));
		this.update();
	}
}
