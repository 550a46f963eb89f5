import { plainText } from "#engine/markup";
import type { PendingRequest } from "../../core/RequestTracker";
import { store } from "../../core/Store";
import { Tap } from "../../core/Tap";

/** Where a line goes: a channel, and on the private one a partner. */
export interface Place {
	channel: number;
	partner: string;
}

interface SentLine {
	place: Place;
	/** As it stands in the input: nothing, once the player has changed it there. */
	text: string;
	words: string;
	/** The tap that has sent it. */
	tap?: Tap;
	/** Unset while a filter checks the text. */
	request?: PendingRequest;
	isBack: boolean;
}

const keyOf = ({ channel, partner }: Place) => `${channel} ${partner}`;

/** The server sends wide twins of the marks that the wire would act on. */
const wordsOf = (text: string) => text.normalize("NFKC").trim();

const isPending = ({ isBack, request, tap }: SentLine) => !isBack && !!(request ?? tap)?.isPending;
const isUnsent = (line: SentLine) => !line.isBack && !isPending(line);
const joined = (lines: SentLine[]) => lines.map(({ text }) => text).join("");

/**
 * An input's text is the lines that have been sent there, each until it is back, and then the draft. So a refused line is
 * not lost, and what goes out next is all that is not under way.
 */
export const DraftData = store(() => ({
	/** By place. */
	drafts: new Map<string, string>(),
	/** Whom a draft reminds, by place. */
	mentioned: new Map<string, string>(),
	/** Oldest first. */
	sent: [] as SentLine[],

	sentTo(place: Place) {
		return this.sent.filter((line) => keyOf(line.place) === keyOf(place));
	},

	/** For the input, which shows it from now on: only then a line that is back no longer stands there. */
	show(place: Place): string {
		this.sent = this.sent.filter(({ isBack }) => !isBack);
		const text = joined(this.sentTo(place)) + (this.drafts.get(keyOf(place)) ?? "");
		if (!text) this.mentioned.delete(keyOf(place));
		return text;
	},

	/** The player has changed the input's text. */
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

	/** In place of all that is not under way there. */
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

	/** What has not been sent becomes a line. */
	enter(place: Place): SentLine {
		const text = this.unsentAt(place);
		this.write(place, "");
		return this.noteSent(place, text);
	},

	/** A line need not stand in the input. */
	noteSent(place: Place, text: string, words = text): SentLine {
		const line: SentLine = { place, text, words: wordsOf(words), tap: Tap.current, isBack: false };
		this.sent.push(line);
		return line;
	},

	/** Sends it, unless its text has been sent with another line while a filter checked it. */
	pass(line: SentLine, send: () => PendingRequest) {
		if (this.sent.includes(line)) line.request = send();
	},

	/** The player's own line has come back: gives where it was sent. It does not name its partner, and the server may have changed it. */
	takeSent(channel: number, said: string): Place | undefined {
		const words = wordsOf(plainText(said));
		// Sorted by request, since a filter may take longer for some lines.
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
