import { assign, EditBox, Input, Timer } from "#engine";
import { Tap } from "../core/Tap";
import { Ticker } from "../core/ticker/Ticker";
import { ScreenStack } from "../ui/component/ScreenStack";
import { PopupQueue } from "./PopupQueue";
import { Screens } from "./Screens";

/**
 * In milliseconds: the pause before each queued pop-up. It lets other screens open first, such as the one to which the
 * player returns.
 */
const REST = 1000;

// In milliseconds. A pop-up counts as read if it was visible for at least `READING_TIME`, or for `GLANCE` if the player
// has closed it.
const READING_TIME = 1000;
const GLANCE = 500;

const wait = () => Ticker.timer.once(REST, PopupQueue, showNext);
const stillRelevant = () => PopupQueue.waiting.filter(({ isRelevant }) => isRelevant());

function showNext() {
	if (PopupQueue.current || !ScreenStack.canShowPopup) return;
	// Don't interrupt the player while he touches the screen, types, or waits for something that he has requested.
	if (Input.isHeld || EditBox.isAnyEdited || Tap.isAnyPending) return wait();
	const relevant = stillRelevant();
	const next = relevant.find(({ isResult }) => isResult) ?? relevant.at(0);
	assign(PopupQueue, {
		current: next,
		waiting: relevant.filter((one) => one !== next),
		shownAt: Timer.currentTime,
	});
	next?.show();
}

/** Queues the last pop-up again if it couldn't be loaded or was closed before the player could read it. */
function requeueUnread() {
	const { waiting, current, shownAt } = PopupQueue;
	if (current && Screens.isGone(current.screen)) {
		const visit = Screens.peek(current.screen)?.lastVisit;
		const wasVisible = !!visit && visit.end >= shownAt;
		const isClosed = wasVisible && visit.isClosed;
		const isRead = wasVisible && visit.end - visit.start >= (isClosed ? GLANCE : READING_TIME);
		// Don't show a pop-up a third time if the player has closed it quickly twice: he knows what it is.
		const isKnown = isRead || (isClosed && current.isRepeated);
		if (!isKnown) waiting.unshift({ ...current, isRepeated: current.isRepeated || isClosed });
		PopupQueue.current = undefined;
	}
	// Drop what isn't relevant now. The result of a fight would become relevant again after the next fight.
	PopupQueue.waiting = stillRelevant();
	if (PopupQueue.waiting.length > 0) wait();
}

/** Shows the queued pop-ups one by one, whenever the player isn't busy. */
export function showQueuedPopups() {
	for (const { changed } of [PopupQueue, ScreenStack]) changed.watch(requeueUnread);
}
