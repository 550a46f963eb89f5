import { Timer } from "#engine/time";

/** In milliseconds. What has no answer after so long is lost. */
export const LOST = 15_000;

/** A request that somebody waits for. */
export interface Question {
	number: number;
	askedAt: number;
}

/** How many questions there have been, over all lines. */
let asked = 0;

const newLine = () => ({
	/** So many questions, from the first, are over; and so many seem to be, where fences prove nothing. */
	answered: asked,
	passed: asked,
	/** Under way, the oldest first. Each stands behind so many questions. */
	fences: [] as { behind: number; sentAt: number }[],
	/** So many questions have one behind them. */
	fenced: asked,
	/** The server has answered one. */
	isKept: false,
	heardAt: Timer.now(),
});

let line = newLine();

const isLost = (fence?: { sentAt: number }) => !!fence && Timer.now() > fence.sentAt + LOST;

/** Else any message counts as the answer. */
const isReliable = () => line.isKept && !isLost(line.fences[0]);

/**
 * No message names the request that it answers, but the server answers in order. So a fence, the small request
 * `CG_UNION_WAR_TIME`, goes out behind what has been asked: once it is answered, so is all before it, granted, refused
 * or dropped. The first is one that the town sends anyway. It shows whether this server answers them.
 */
export const Fence = {
	ask(): Question {
		return { number: ++asked, askedAt: Timer.now() };
	},

	get asked() {
		return asked;
	},

	/** What the server tells now, it tells with so many questions in mind. */
	get known() {
		const fence = line.isKept ? line.fences.find((one) => !isLost(one)) : undefined;
		return fence?.behind ?? asked;
	},

	/** Its answer may still come. */
	mayBeAnswered: ({ number, askedAt }: Question) => number > line.answered && Timer.now() < askedAt + LOST,

	isOpen: (question: Question) => question.number > line.passed && Fence.mayBeAnswered(question),

	/** Something has been asked since the last one, or the line has been silent for long. */
	get isDue() {
		const isSilent = line.fences.length === 0 && Timer.now() >= line.heardAt + LOST / 2;
		// After one that is lost they are tried singly, until the server answers again.
		const mayBeSent = isReliable() || (line.isKept && isLost(line.fences.at(-1)));
		return mayBeSent && (asked > line.fenced || isSilent);
	},

	get isLineDead() {
		return line.isKept && line.fences.length > 0 && Timer.now() >= line.heardAt + LOST;
	},

	sent() {
		line.fences.push({ behind: asked, sentAt: Timer.now() });
		line.fenced = asked;
	},

	/** Some come unasked. One wait that ends early then is no matter. */
	answered() {
		line.isKept ||= line.fences.length > 0;
		const [fence, ...later] = line.fences.filter((one) => !isLost(one));
		line.fences = later;
		if (fence) line.answered = Math.max(line.answered, fence.behind);
	},

	/** Reads a message. */
	heard(read: () => void) {
		const before = asked;
		line.heardAt = Timer.now();
		read();
		if (!isReliable()) line.passed = before;
	},

	/** The page has rested, so its silence proves nothing. */
	woke() {
		line.heardAt = Timer.now();
	},

	/** For another line. */
	reset() {
		line = newLine();
	},
};
