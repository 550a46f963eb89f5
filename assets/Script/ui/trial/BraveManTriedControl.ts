import { store } from "../../core/Store";

/** The brave trial. */
export const BraveManTriedControl = store(() => ({
	/** The highest difficulty that the player has beaten. */
	maxDiff: 0,
}));
