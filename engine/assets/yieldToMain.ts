/**
 * How many tasks are posted at once, and how long they may take in total. If they were posted one at a time, a device
 * without idle time between its frames would run only one in each frame.
 */
const ROUND = { tasks: 8, milliseconds: 8 };

const waiting: (() => void)[] = [];
let channel: MessageChannel | undefined;
let posted = 0;
let began = 0;

function postRound() {
	channel ??= new MessageChannel();
	channel.port1.onmessage = runNext;
	for (; posted < ROUND.tasks; posted++) channel.port2.postMessage(0);
}

function runNext() {
	const isFirst = posted-- === ROUND.tasks;
	if (isFirst) began = performance.now();
	if (isFirst || performance.now() - began < ROUND.milliseconds) waiting.shift()?.();
	if (posted === 0 && waiting.length > 0) postRound();
}

/**
 * Await it to continue in a new task, so that frames can run in between. It uses messages, because a timeout can take a
 * second in a hidden tab.
 */
export function yieldToMain() {
	return new Promise<void>((next) => {
		waiting.push(next);
		if (posted === 0) postRound();
	});
}
