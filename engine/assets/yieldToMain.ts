/** Tasks are posted by rounds. One at a time, a device whose frames leave no gap would get only one done a frame. */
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
 * What follows runs in a task of its own, and a frame that falls due waits for one short round of these, not for all.
 * A time-out would take a second in a hidden tab.
 */
export function yieldToMain() {
	return new Promise<void>((next) => {
		waiting.push(next);
		if (posted === 0) postRound();
	});
}
