export interface Goal {
	isReached: boolean;
	isClaimed: boolean;
}

const placeOf = ({ isReached, isClaimed }: Goal) => (isClaimed ? 2 : isReached ? 0 : 1);

/** For `sort`: what can be claimed, what is open, what has been claimed. */
export const claimableFirst = (a: Goal, b: Goal) => placeOf(a) - placeOf(b);

/** From the server's state: 0 not yet, 1 to be claimed, 2 claimed. */
export const goalOf = (state: number): Goal => ({ isReached: state > 0, isClaimed: state === 2 });

/** The boxes stand evenly, however far apart their needs are: each has the same share of the bar before it. */
export function barFill(points: number, needs: readonly number[]) {
	const shares = needs.map((need, i) =>
		Math.min(1, Math.max(0, (points - (needs[i - 1] ?? 0)) / (need - (needs[i - 1] ?? 0)))),
	);
	return shares.reduce((sum, share) => sum + share / needs.length, 0);
}

/** The angle of a box that waits to be opened, at a time in milliseconds. */
export const rattle = (time: number) => 9 * Math.sin(time / 90) * Math.max(0, Math.sin(time / 450));
