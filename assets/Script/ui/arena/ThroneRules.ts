// The thrones' number codes, for client and server.

/** What a challenger may add to the guards' evolutions. */
export const EVOLUTIONS = [1, 5, 10];

/** Which throne the player holds, seen from one of them. */
export const Holding = { none: 0, this: 1, another: 2 } as const;

/** The rank in the league that the lowest thrones ask for. */
export const LOWEST_RANK = 100;

/** The id of the title that a throne gives. */
export const titleOf = (throne: number) => (throne === 1 ? 7001 : throne <= 3 ? 7002 : 7003);

export const isRankEnough = (rank: number, needRank: number) => rank >= 1 && rank <= needRank;
