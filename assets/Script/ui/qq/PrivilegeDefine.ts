/**
 * The second value of requests such as `CG_QQ_TEQUAN_CHECK_DOT`: the gifts of the game hall, or those of blue-diamond
 * members.
 */
export const Privilege = { hall: 1, member: 2 } as const;

export const GiftState = { notYet: 0, ready: 1, taken: 2 } as const;
