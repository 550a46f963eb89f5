// Codes in the events' messages that client and server both read.

export const PrayerDeed = { pray: 1, choose: 2 } as const;
export const ChestState = { underWay: 1, ready: 2, claimed: 3, missed: 4 } as const;
/** What a claim of the festival is for. */
export const CarnivalKind = { drum: 1, firecracker: 2, box: 3 } as const;
