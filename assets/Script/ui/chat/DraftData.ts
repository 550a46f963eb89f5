import { plainText } from "#engine/markup";
import type { PendingRequest } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";

/** Where a message is sent: a channel, and on the private channel a partner. */
export interface Place {
	channel: number;
	partner: string;
}

interface SentLine {
	place: Place;
	/** The part of the input's text that belongs to this message. Empty once the player has changed that part. */
	text: string;
	words: string;
	/** The tap that has sent the message. */
	tap?: Tap;
	/** The request that sends the message. Unset while a filter checks the text. */
	request?: PendingRequest;
	isBack: boolean;
}

const keyOf = ({ channel, partner }: Place) => `${channel} ${partner}`;

/** The server replaces some characters by their full-width forms, so texts are normalized before they are compared. */
const wordsOf = (text: string) => text.normalize("NFKC").trim();

const isPending = ({ isBack, request, tap }: SentLine) => !isBack && !!(request ?? tap)?.isPending;
const isUnsent = (line: SentLine) => !line.isBack && !isPending(line);
const joined = (lines: SentLine[]) => lines.map(({ text }) => text).join("");

/**
 * The content of the chat input: first the sent messages that the server hasn't sent back yet, then the draft. So a
 * refused message isn't lost, but is sent again together with the next one.
 */
export const DraftData = store(() => ({
	/** By place: the text that the player has typed, but not sent. */
	drafts: new Map<string, string>(),
	/** By place: the name of the player whom a draft mentions. */
	mentioned: new Map<string, string>(),
	/** The messages that have been sent, oldest first. `show` removes those that the server has sent back. */
	sent: [] as SentLine[],

	sentTo(place: Place) {
		return this.sent.filter((line) => keyOf(line.place) === keyOf(place));
	},

	/**
	 * Returns the text that the input shows from now on. Removes messages that the server has sent back, which were
	 * still in the input until now.
	 */
	show(place: Place): string {
		this.sent = this.sent.filter(({ isBack }) => !isBack);
		const text = joined(this.sentTo(place)) + (this.drafts.get(keyOf(place)) ?? "");
		if (!text) this.mentioned.delete(keyOf(place));
		return text;
	},

	/** Called when the player has changed the text in the input. */
	edit(place: Place, text: string) {
		let draft = text;
		for (const line of this.sentTo(place)) {
			if (draft.startsWith(line.text)) draft = draft.slice(line.text.length);
			else line.text = "";
		}
		this.drafts.set(keyOf(place), draft);
	},

	unsentAt(place: Place): string {
		return joined(this.sentTo(place).filter(isUnsent)) + (this.drafts.get(keyOf(place)) ?? "");
	},

	/** Replaces all text of the input that isn't being sent. */
	write(place: Place, text: string) {
		const unsent = this.sentTo(place).filter(isUnsent);
		this.sent = this.sent.filter((line) => !unsent.includes(line));
		this.drafts.set(keyOf(place), text);
	},

	mention(place: Place, name: string) {
		this.write(place, `@${name}`);
		this.mentioned.set(keyOf(place), name);
	},

	mentionedAt(place: Place) {
		return this.mentioned.get(keyOf(place));
	},

	/** Turns the text that hasn't been sent yet into a message. */
	createMessage(place: Place): SentLine {
		const text = this.unsentAt(place);
		this.write(place, "");
		return this.noteSent(place, text);
	},

	/**
	 * Remembers a message that is being sent. `text` is the part of the input that the message contains. For a link it
	 * is empty, because a link isn't written in the input.
	 */
	noteSent(place: Place, text: string, words = text): SentLine {
		const line: SentLine = { place, text, words: wordsOf(words), tap: Tap.current, isBack: false };
		this.sent.push(line);
		return line;
	},

	/**
	 * Sends the message, unless the player has sent its text again as part of a newer message while a filter was
	 * checking this one.
	 */
	sendOnce(line: SentLine, send: () => PendingRequest) {
		if (this.sent.includes(line)) line.request = send();
	},

	/**
	 * Called when the server sends the player's own message back. Returns where it was sent, because the message
	 * doesn't name the partner. If no sent text matches, the oldest pending message counts as the one that came back.
	 */
	takeSent(channel: number, said: string): Place | undefined {
		const words = wordsOf(plainText(said));
		// Sort the messages by the time of their request, because a filter may have delayed some of them.
		const waiting = this.sent
			.filter(({ place, isBack, request }) => request && place.channel === channel && !isBack)
			.sort((a, b) => (a.request?.sentAt ?? 0) - (b.request?.sentAt ?? 0));
		const pending = waiting.filter(isPending);
		const isIt = (line: SentLine) => line.words === words;
		const found = pending.find(isIt) ?? waiting.find(isIt) ?? pending[0];
		if (found) found.isBack = true;
		return found?.place;
	},
}));
