export interface Goal {
	isReached: boolean;
	isClaimed: boolean;
}

export const canClaim = ({ isReached, isClaimed }: Goal) => isReached && !isClaimed;

const placeOf = ({ isReached, isClaimed }: Goal) => (isClaimed ? 2 : isReached ? 0 : 1);

/**
 * For `sort`: first the goals whose reward can be claimed, then those that aren't reached yet, then those whose
 * reward has been claimed.
 */
export const claimableFirst = (a: Goal, b: Goal) => placeOf(a) - placeOf(b);

/**
 * Converts the state of a goal that the server sends: 0 is not reached, 1 is reached, 2 means that the reward has
 * been claimed. If `progress` and `need` are given, the goal is also reached when `progress` is `need` or more.
 */
export const goalOf = (state: number, progress = state, need = 1): Goal => ({
	isReached: state === 1 || state === 2 || progress >= need,
	isClaimed: state === 2,
});

/**
 * Returns how far a progress bar with reward boxes is filled, from 0 to 1. The boxes are at equal distances, so each
 * one gets the same share of the bar, however many points it needs.
 */
export function barFill(points: number, needs: readonly number[]) {
	const shares = needs.map((need, i) =>
		Math.min(1, Math.max(0, (points - (needs[i - 1] ?? 0)) / (need - (needs[i - 1] ?? 0)))),
	);
	return shares.reduce((sum, share) => sum + share / needs.length, 0);
}

/** Returns the angle, in degrees, of a box that shakes because it can be opened. `time` is in milliseconds. */
export const rattle = (time: number) => 9 * Math.sin(time / 90) * Math.max(0, Math.sin(time / 450));
