// Numbers and rules of the thrones. The server imports some of them.

/** The challenger chooses one of these numbers of evolutions. Each evolution makes the throne's guards stronger. */
export const EVOLUTIONS = [1, 5, 10];

/** The values of `isKing`: the player holds no throne, this one, or another one. */
export const Holding = { none: 0, this: 1, another: 2 } as const;

/**
 * The worst league rank with which a player can still challenge some of the thrones. The best thrones need a better
 * rank.
 */
export const LOWEST_RANK = 100;

/** The id of the title that a throne gives. */
export const titleOf = (throne: number) => (throne === 1 ? 7001 : throne <= 3 ? 7002 : 7003);

export const isRankEnough = (rank: number, needRank: number) => rank >= 1 && rank <= needRank;
