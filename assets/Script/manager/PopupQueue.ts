import { store } from "../core/Store";
import type { ScreenName } from "./Screens";

/** A pop-up that the player hasn't requested. */
export interface QueuedPopup {
	/** A newer pop-up of the same kind replaces it. */
	kind: string;
	screen: ScreenName;
	show(): void;
	/** Returns false when it need not be shown any more. */
	isRelevant(): boolean;
	/** Whether it is the result of a fight. Results are shown before all other pop-ups. */
	isResult?: boolean;
	/** Whether it is shown again because it was closed before the player could read it. */
	isRepeated?: boolean;
}

/** The pop-ups that wait to be shown. They survive a reconnect, but not the login of another account. */
export const PopupQueue = store(() => ({
	/** The oldest first. */
	waiting: [] as QueuedPopup[],
	/** The pop-up that has been loading or visible since `shownAt`. */
	current: undefined as QueuedPopup | undefined,
	shownAt: 0,

	add(popup: QueuedPopup) {
		this.waiting = [...this.waiting.filter(({ kind }) => kind !== popup.kind), popup];
		this.changed.emit();
	},
}));
