export interface Goal {
	isReached: boolean;
	isClaimed: boolean;
}

const placeOf = ({ isReached, isClaimed }: Goal) => (isClaimed ? 2 : isReached ? 0 : 1);

/** For `sort`: what can be claimed, what is open, what has been claimed. */
export const claimableFirst = (a: Goal, b: Goal) => placeOf(a) - placeOf(b);
