const waiting: (() => void)[] = [];
let channel: MessageChannel | undefined;

function openChannel() {
	const opened = new MessageChannel();
	opened.port1.onmessage = () => {
		waiting.shift()?.();
		if (waiting.length > 0) opened.port2.postMessage(0);
	};
	return opened;
}

/**
 * What follows runs alone in a task. Only one is posted at a time, so a frame that falls due waits for one piece of
 * work and not for all. A time-out would take a second in a hidden tab.
 */
export function ownTask() {
	return new Promise<void>((next) => {
		channel ??= openChannel();
		if (waiting.push(next) === 1) channel.port2.postMessage(0);
	});
}
