// The champion league's number codes, for client and server.

/** The places in the list of dots. The first four are the tabs. */
export const LeagueDot = { challenge: 0, ranking: 1, daily: 2, season: 3, records: 4 } as const;

export const PrizeKind = { daily: 1, season: 2 } as const;
/** The hour of the day at which the daily prizes are sent. */
export const DAILY_PRIZE_HOUR = 21;

/** A record's `result`. */
export const FightResult = { attackLost: 0, attackWon: 1, defenceLost: 2, defenceWon: 3 } as const;
