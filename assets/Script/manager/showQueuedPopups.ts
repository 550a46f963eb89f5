import { EditBox, Input, Timer } from "#engine";
import { Tap } from "../core/Tap";
import { Ticker } from "../core/ticker/Ticker";
import { ScreenStack } from "../ui/component/ScreenStack";
import { PopupQueue } from "./PopupQueue";
import { Screens } from "./Screens";

/** In milliseconds: by then the screen stands to which the last window leads back, and so does what came with the news. */
const REST = 1000;

const wait = () => Ticker.timer.once(REST, PopupQueue, showNext);
const stillRelevant = () => PopupQueue.waiting.filter(({ isRelevant }) => isRelevant());

function showNext() {
	if (PopupQueue.current || !ScreenStack.canShowPopup) return;
	// A pop-up would take the list or the word from under the player's fingers, or come before what he has asked for.
	if (Input.isHeld || EditBox.isAnyEdited || Tap.isAnyPending) return wait();
	const relevant = stillRelevant();
	const next = relevant.find(({ isResult }) => isResult) ?? relevant.at(0);
	Object.assign(PopupQueue, {
		current: next,
		waiting: relevant.filter((one) => one !== next),
		shownAt: Timer.currentTime,
	});
	next?.show();
}

/** What could not be loaded, or had to give way before it was read, comes again. */
function requeueUnread() {
	const { waiting, current, shownAt } = PopupQueue;
	if (current && Screens.isGone(current.screen)) {
		const { readAt = -Infinity, closedAt = -Infinity } = Screens.peek(current.screen) ?? {};
		const isClosed = closedAt >= shownAt;
		// Who closes it at once again has recognised it.
		const isKnown = readAt >= shownAt || (isClosed && current.isRepeated);
		if (!isKnown) waiting.unshift({ ...current, isRepeated: current.isRepeated || isClosed });
		PopupQueue.current = undefined;
	}
	// A result would hold again after the next fight.
	PopupQueue.waiting = stillRelevant();
	if (PopupQueue.waiting.length > 0) wait();
}

/** What comes unasked shows one by one, whenever the player is free. */
export function showQueuedPopups() {
	for (const { changed } of [PopupQueue, ScreenStack]) changed.watch(requeueUnread);
}
