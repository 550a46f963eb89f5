/** A borrowed hero may have at most this many times the power of the player's strongest hero. */
export const MAX_LENT = 1.2;
/** The number of heroes that a player can hire each day. Applies only to the trial. */
export const HIRES_A_DAY = 3;
export const TOO_STRONG = "超出拥有英雄120%战力的支援英雄不能选择";
