// What a shop's `refreshType` means.

export const REFRESHABLE = [1, 2, 7];
export const RESTOCKED_WHEN_SOLD_OUT = [6, 7];
/** Its button says "reset". */
export const RESET = 7;
