import { plainText } from "#engine/markup";
import { Timer } from "#engine/time";
import { Refusal } from "../../core/Refusal";
import { store } from "../../core/Store";

/** Where a line goes: a channel, and on the private one a partner. */
export interface Place {
	channel: number;
	partner: string;
}

export interface SentLine {
	place: Place;
	text: string;
	at: number;
}

const keyOf = ({ channel, partner }: Place) => `${channel} ${partner}`;
export const isSamePlace = (one: Place, other: Place) => keyOf(one) === keyOf(other);

/** The server sends wide twins of the marks that the wire would act on. */
const wordsOf = (text: string) => text.normalize("NFKC").trim();

export const DraftData = store(() => ({
	/** What stands in the input, by place. */
	drafts: new Map<string, string>(),
	/** What has come back since the input last showed a draft, by place: its text still begins with that. */
	returned: new Map<string, string>(),
	/** Whom a draft reminds, by place. */
	mentioned: new Map<string, string>(),
	/** Oldest first. A draft stays until its line has come back, so a refused one is not lost. */
	sent: [] as SentLine[],

	draftAt(place: Place): string {
		return this.drafts.get(keyOf(place)) ?? "";
	},

	/** The text as the input has it. */
	keepDraft(place: Place, text: string) {
		const key = keyOf(place);
		const returned = this.returned.get(key) ?? "";
		this.drafts.set(key, text.startsWith(returned) ? text.slice(returned.length) : text);
		if (!this.drafts.get(key)) this.mentioned.delete(key);
	},

	mention(place: Place, name: string) {
		this.mentioned.set(keyOf(place), name);
	},

	mentionedAt(place: Place) {
		return this.mentioned.get(keyOf(place));
	},

	noteSent(place: Place, text: string) {
		this.sent.push({ place, text, at: Timer.now() });
	},

	/** The line under way there with which the text still begins: sent now, it would be said twice. */
	lineAhead(at: Place, draft: string): SentLine | undefined {
		return this.sent.findLast(
			({ place, text, at: sentAt }) => isSamePlace(place, at) && draft.startsWith(text) && Refusal.isAwaited(sentAt),
		);
	},

	/**
	 * The player's own line has come back: gives where it was sent, and takes it out of the draft there. The line does not name its
	 * partner. Its words tell, or else that was most likely the latest.
	 */
	takeSent(channel: number, line: string): Place | undefined {
		const words = wordsOf(plainText(line));
		const waiting = this.sent.filter(({ place }) => place.channel === channel);
		const found = waiting.findLast(({ text }) => wordsOf(text) === words) ?? waiting.at(-1);
		if (!found) return;
		// What went there before has been refused.
		const end = this.sent.indexOf(found);
		this.sent = this.sent.filter(({ place }, at) => at > end || !isSamePlace(place, found.place));
		// On a slow line the player has typed on behind it.
		const draft = this.draftAt(found.place);
		if (draft.startsWith(found.text)) {
			const key = keyOf(found.place);
			const returned = this.returned.get(key) ?? "";
			this.returned.set(key, returned + found.text);
			this.keepDraft(found.place, returned + draft);
		}
		return found.place;
	},
}));
