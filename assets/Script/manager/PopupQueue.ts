import { store } from "../core/Store";
import type { ScreenName } from "./Screens";

/** What the player has not asked for. */
export interface QueuedPopup {
	/** A newer one of its kind takes its place. */
	kind: string;
	screen: ScreenName;
	show(): void;
	/** Once it does not hold any more, nobody needs to hear of it. */
	isRelevant(): boolean;
	/** It comes before the notices of what the fight has brought. */
	isResult?: boolean;
	/** It has been closed before it could be read. */
	isRepeated?: boolean;
}

/** It outlives a reconnect, but not the login of another account. */
export const PopupQueue = store(() => ({
	/** The oldest first. */
	waiting: [] as QueuedPopup[],
	/** The one that shows or is loading, since `shownAt`. */
	current: undefined as QueuedPopup | undefined,
	shownAt: 0,

	add(popup: QueuedPopup) {
		this.waiting = [...this.waiting.filter(({ kind }) => kind !== popup.kind), popup];
		this.changed.emit();
	},
}));
