/** A lent hero has at most so many times the power of the borrower's strongest. */
export const MAX_LENT = 1.2;
/** In the trial. */
export const HIRES_A_DAY = 3;
export const TOO_STRONG = "超出拥有英雄120%战力的支援英雄不能选择";
