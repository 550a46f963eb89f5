export interface Goal {
	isReached: boolean;
	isClaimed: boolean;
}

const placeOf = ({ isReached, isClaimed }: Goal) => (isClaimed ? 2 : isReached ? 0 : 1);

/** For `sort`: what can be claimed, what is open, what has been claimed. */
export const claimableFirst = (a: Goal, b: Goal) => placeOf(a) - placeOf(b);

/** From the server's state: 0 not yet, 1 to be claimed, 2 claimed. */
export const goalOf = (state: number): Goal => ({ isReached: state > 0, isClaimed: state === 2 });
