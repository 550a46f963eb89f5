/** A lent hero has at most so many times the power of the borrower's strongest. */
export const MOST_LENT = 1.2;
