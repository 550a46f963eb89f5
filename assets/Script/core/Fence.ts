import { Timer } from "#engine/time";

/** In milliseconds. What has no answer after so long is lost. */
export const LOST = 15_000;

/** A line that has told nothing for so long is asked whether it still lives. */
const SILENCE = 5000;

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
	/** So many answered in a row, with none left out. */
	kept: 0,
	/** So many prove the server reliable: some answer one a login, or one now and then. */
	proof: 2,
	/** Heart beats sent and answered. */
	beats: 0,
	beaten: 0,
	/** With the last answer, none seemed to be left out. */
	isBeating: false,
	heardAt: Timer.now(),
});

let line = newLine();

const isLost = (fence?: { sentAt: number }) => !!fence && Timer.now() > fence.sentAt + LOST;

/** A whole line is judged by so many times the proof, and each fence left out raises that by as much. */
const CERTAIN = 5;

/** The latest fence that asks whether a silent line still lives. */
const silentFence = () => line.fences.findLast(({ sentAt }) => sentAt >= line.heardAt + SILENCE);

function forgetLost() {
	if (!isLost(line.fences[0])) return;
	line.fences = line.fences.filter((fence) => !isLost(fence));
	line.kept = Math.min(line.kept, 1);
	line.proof *= CERTAIN;
}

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

	/** Else any message counts as the answer. */
	get isReliable() {
		return line.kept >= line.proof && !isLost(line.fences[0]);
	},

	/** What the server tells now, it tells with so many questions in mind. */
	get known() {
		return Fence.isReliable ? (line.fences[0]?.behind ?? asked) : asked;
	},

	/** Its answer may still come. */
	mayBeAnswered: ({ number, askedAt }: Question) => number > line.answered && Timer.now() < askedAt + LOST,

	isOpen: (question: Question) => question.number > line.passed && Fence.mayBeAnswered(question),

	/** Something has been asked since the last one, or the line has been silent for long. */
	get isDue() {
		// One of them may be left out.
		const isSilent = Timer.now() >= Math.max(line.heardAt + SILENCE, (silentFence()?.sentAt ?? 0) + SILENCE / 2);
		// Until they prove reliable, they are tried singly.
		const mayBeSent = Fence.isReliable || (line.kept > 0 && line.fences.every(isLost));
		return mayBeSent && (asked > line.fenced || isSilent);
	},

	/** It has been silent for so long, though this server answers whatever is sent to find that out. */
	get isLineDead() {
		// What was still open long before the silence has been left out.
		const isKept = line.fences.every(({ sentAt }) => sentAt > line.heardAt - SILENCE);
		const wouldAnswer = line.isBeating || (line.kept >= CERTAIN * line.proof && isKept && !!silentFence());
		return wouldAnswer && Timer.now() >= line.heardAt + LOST;
	},

	sent() {
		forgetLost();
		line.fences.push({ behind: asked, sentAt: Timer.now() });
		line.fenced = asked;
	},

	/** Some come unasked. One wait that ends early then is no matter. */
	answered() {
		if (line.fences.length > 0) line.kept++;
		forgetLost();
		const fence = line.fences.shift();
		if (fence) line.answered = Math.max(line.answered, fence.behind);
	},

	beat() {
		line.beats++;
	},

	beaten() {
		if (line.beaten < line.beats) line.beaten++;
		// A slow server answers when the next one is under way already.
		const mayBeOpen = line.beaten > 3 ? 1 : 0;
		line.isBeating = line.beaten > 1 && line.beats - line.beaten <= mayBeOpen;
	},

	heard() {
		line.heardAt = Timer.now();
	},

	/** So many questions seem to be over. */
	pass(questions: number) {
		line.passed = Math.max(line.passed, questions);
	},

	/** The page has rested, so its silence proves nothing. */
	woke() {
		line.heardAt = Timer.now();
		for (const fence of line.fences) fence.sentAt = line.heardAt;
	},

	/** For another line. */
	reset() {
		line = newLine();
	},
};
