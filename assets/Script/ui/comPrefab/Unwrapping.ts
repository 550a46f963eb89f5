import { Tap } from "../../core/Tap";

/** What prizes come in. Each has its skeleton in uispine/unpacking/. */
export type Wrapping = "gift" | "parcel" | "sack" | "wood" | "azure" | "violet" | "gold";

const CHESTS = ["wood", "azure", "violet"] as const;
/** Where chests stand in a row, there are two of each. */
export const chestAt = (place: number) => CHESTS[Math.min(CHESTS.length - 1, place >> 1)];

let opened: { wrapping: Wrapping; tap: Tap } | undefined;

/** The prizes that this tap asks for come out of what the player has tapped. */
export function unwrap(wrapping: Wrapping, request: () => void) {
	opened = Tap.current && { wrapping, tap: Tap.current };
	request();
}

/** What the prizes that have just come were in, if the player has opened something. It says so once. */
export function takeWrapping() {
	const last = opened;
	opened = undefined;
	return last && (last.tap === Tap.current || last.tap.isPending) ? last.wrapping : undefined;
}
