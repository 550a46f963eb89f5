// Numbers of the champion league. The server imports them, too.

/** Indexes in the server's list of red dots. The first four belong to the tabs. */
export const LeagueDot = { challenge: 0, ranking: 1, daily: 2, season: 3, records: 4 } as const;

export const PrizeKind = { daily: 1, season: 2 } as const;
/** The hour of the day at which the daily prizes are sent. */
export const DAILY_PRIZE_HOUR = 21;

/** The values of `result` in a fight's record. */
export const FightResult = { attackLost: 0, attackWon: 1, defenceLost: 2, defenceWon: 3 } as const;
