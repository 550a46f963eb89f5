// Codes in the events' messages that client and server both read.

export const PrayerAction = { pray: 1, choose: 2 } as const;
export const ChestState = { inProgress: 1, ready: 2, claimed: 3, missed: 4 } as const;
/** The kinds of rewards that a player can claim in the festival. */
export const CarnivalKind = { drum: 1, firecracker: 2, box: 3 } as const;
export const LinkAction = { choose: 1, claim: 2 } as const;

/** Several pages of the cycle event share one message, so the id of a step also contains its page. */
export const stepId = (panel: number, place: number) => 100 * panel + place;
export const panelOfStep = (id: number) => Math.floor(id / 100);
