import { FrameBudget } from "../time/FrameBudget";

/**
 * How many tasks are posted at once. In the first `milliseconds` after a frame, each of them continues some work; later,
 * only the first one does. If they were posted one at a time, a device without idle time between its frames would run
 * only one in each frame.
 */
const ROUND = { tasks: 8, milliseconds: 8 };

const waiting: (() => void)[] = [];
let channel: MessageChannel | undefined;
let posted = 0;

const hasTime = () => FrameBudget.sinceFrame < ROUND.milliseconds;

function postRound() {
	channel ??= new MessageChannel();
	channel.port1.onmessage = runNext;
	for (; posted < ROUND.tasks; posted++) channel.port2.postMessage(0);
}

function runNext() {
	const isFirst = posted-- === ROUND.tasks;
	if (isFirst || hasTime()) waiting.shift()?.();
	if (posted === 0 && waiting.length > 0) postRound();
}

/**
 * Await it between two pieces of work, so that frames can run in between. The work continues in a new task, or at once
 * if the last frame has only just ended, because a new task often runs only after the next frame. The tasks are
 * messages, because a timeout can take a second in a hidden tab.
 */
export function yieldToMain() {
	return new Promise<void>((next) => {
		if (hasTime()) return next();
		waiting.push(next);
		if (posted === 0) postRound();
	});
}
