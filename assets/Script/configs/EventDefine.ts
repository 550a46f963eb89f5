// Numbers in the messages about the game's events, such as the festival. The client and the server share them.

export const PrayerAction = { pray: 1, choose: 2 } as const;
export const ChestState = { inProgress: 1, ready: 2, claimed: 3, missed: 4 } as const;
/** The kinds of rewards that `CG_ABS_ND_DRUM_GET` can claim. */
export const CarnivalKind = { drum: 1, firecracker: 2, box: 3 } as const;
export const LinkAction = { choose: 1, claim: 2 } as const;
