import { EditBox, Input, Timer } from "#engine";
import { Tap } from "../core/Tap";
import { Ticker } from "../core/ticker/Ticker";
import { Sight } from "../ui/component/Sight";
import { NewsData } from "./NewsData";
import { Screens } from "./Screens";

/** In milliseconds: by then the screen stands to which the last window leads back, and so does what came with the news. */
const REST = 1000;

const wait = () => Ticker.timer.once(REST, NewsData, tellNext);
const stillTrue = () => NewsData.waiting.filter(({ holds }) => holds());

function tellNext() {
	if (NewsData.told || !Sight.isFree) return;
	// A pop-up would take the list or the word from under the player's fingers, or come before what he has asked for.
	if (Input.isHeld || EditBox.isAnyEdited || Tap.isAnyUnderWay) return wait();
	const news = stillTrue();
	const told = news.find(({ isResult }) => isResult) ?? news.at(0);
	Object.assign(NewsData, { told, waiting: news.filter((one) => one !== told), toldAt: Timer.currentTime });
	told?.show();
}

/** What could not be loaded, or had to give way before it was read, comes again. */
function follow() {
	const { waiting, told, toldAt } = NewsData;
	if (told && Screens.isGone(told.screen)) {
		const { readAt = -Infinity, closedAt = -Infinity } = Screens.peek(told.screen) ?? {};
		const isClosed = closedAt >= toldAt;
		// Who closes it at once again has recognised it.
		const isKnown = readAt >= toldAt || (isClosed && told.isRepeated);
		if (!isKnown) waiting.unshift({ ...told, isRepeated: told.isRepeated || isClosed });
		NewsData.told = undefined;
	}
	// A result would hold again after the next fight.
	NewsData.waiting = stillTrue();
	if (NewsData.waiting.length > 0) wait();
}

/** What comes unasked shows one by one, whenever the player is free. */
export function tellNews() {
	for (const { changed } of [NewsData, Sight]) changed.watch(follow);
}
