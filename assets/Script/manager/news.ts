import { Timer } from "#engine/time";
import { Ticker } from "../core/ticker/Ticker";
import { Sight } from "../ui/component/Sight";
import { NewsData } from "./NewsData";
import { Screens } from "./Screens";

/** In milliseconds: by then the screen stands to which the last window leads back, and so does what came with the news. */
const REST = 1000;

function tellNext() {
	const { waiting, told } = NewsData;
	if (told || !Sight.isFree) return;
	let next = waiting.shift();
	while (next && !next.holds()) next = waiting.shift();
	if (!next) return;
	Object.assign(NewsData, { told: next, toldAt: Timer.currentTime });
	next.show();
}

/** What could not be loaded, or had to give way before it was read, comes again. */
function follow() {
	const { waiting, told, toldAt } = NewsData;
	if (told && Screens.isGone(told.screen)) {
		const readAt = Screens.peek(told.screen)?.readAt ?? -Infinity;
		if (readAt < toldAt) waiting.unshift(told);
		NewsData.told = undefined;
	}
	if (waiting.length > 0) Ticker.timer.once(REST, NewsData, tellNext);
}

/** What comes unasked shows one by one, whenever the player is free. */
export function tellNews() {
	for (const { changed } of [NewsData, Sight]) changed.watch(follow);
}
