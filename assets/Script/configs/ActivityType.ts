/** Which fund a `TEQUAN_ZSJIJIN` request means: the welfare's, or the unlimited summon. */
export const FundKind = { level: 1, scrolls: 2 } as const;

/** What a goal of the open-server event counts. */
export const ReachKind = { diamonds: 1, summons: 2 } as const;

/** The boards of the open-server event. */
export const RaceType = { rechargeToday: 1, recharge: 2, summonsToday: 3, summons: 4 } as const;

/** The task lists of the work pass. */
export const WorkTaskKind = { daily: 1, weekly: 2 } as const;
