import { Tap } from "../../core/Tap";

/** The wrappings for prizes. Each has a skeleton in uispine/unpacking/. */
export type Wrapping = "gift" | "parcel" | "sack" | "wood" | "azure" | "violet" | "gold";

const CHESTS = ["wood", "azure", "violet"] as const;
/**
 * Returns the kind of chest for a place in a row of chests, counted from 0. The first two are of the first kind, the
 * next two of the second, and all others of the third.
 */
export const chestAt = (place: number) => CHESTS[Math.min(CHESTS.length - 1, place >> 1)];

let opened: { wrapping: Wrapping; tap: Tap } | undefined;

/** Sends a request for prizes. They will be shown coming out of this wrapping. */
export function unwrap(wrapping: Wrapping, request: () => void) {
	opened = Tap.current && { wrapping, tap: Tap.current };
	request();
}

/**
 * Returns the wrapping of the prizes that have just arrived, if the player has opened one. A second call returns
 * nothing.
 */
export function takeWrapping() {
	const last = opened;
	opened = undefined;
	return last && (last.tap === Tap.current || last.tap.isPending) ? last.wrapping : undefined;
}
