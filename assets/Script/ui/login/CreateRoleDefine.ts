/** The answers to the name of a new role. */
export const Naming = { done: 0, invalid: 1, taken: 2 } as const;
