import { store } from "../core/Store";
import type { ScreenName } from "./Screens";

/** What the player has not asked for. */
export interface News {
	/** A newer one of its kind takes its place. */
	kind: string;
	screen: ScreenName;
	show(): void;
	/** Once it does not hold any more, nobody needs to hear of it. */
	holds(): boolean;
	/** It comes before the notices of what the fight has brought. */
	isResult?: boolean;
	/** It has been closed before it could be read. */
	isRepeated?: boolean;
}

/** It outlives a reconnect, but not the login of another account. */
export const NewsData = store(() => ({
	/** The oldest first. */
	waiting: [] as News[],
	/** The one that shows or is loading, since `toldAt`. */
	told: undefined as News | undefined,
	toldAt: 0,

	add(news: News) {
		this.waiting = [...this.waiting.filter(({ kind }) => kind !== news.kind), news];
		this.changed.emit();
	},
}));
